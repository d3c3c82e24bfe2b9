/*
 * Collects a title and a web address and saves them as a shared entry for an item's place. The
 * route gives the item and an optional type; the item is loaded first, then its place and the type
 * go to the form. The type decides the intro text and the category through linkKindOf. Pressing
 * the button runs submit, which checks the connection, then the fields, then creates the entry and
 * closes the form.
 */
import { useState } from 'react';
import { buildAppName } from '@/config';
import { placeOfItem } from '@/features/items/names';
import { WithItem } from '@/features/items/WithItem';
import { explainIfPlaceDeleted } from '@/features/properties/explainIfDeleted';
import { ensureHttpsPrefix, stripTextBeforeUrl } from '@/lib/uri';
import { useRouteParams } from '@/routes';
import type { Place } from '@/state/places';
import { checkOnlineOrWarn } from '@/state/showRequestFailure';
import { useSave } from '@/state/useSave';
import { useVisit } from '@/state/visit';
import { Text, TextField } from '@/ui';
import { createNoteOrLink } from '../forms/createFiles';
import { FormPage } from '../forms/FormPage';
import { linkKindOf } from './linkKinds';
import { FieldBox, IntroText, useCloseShareForm } from './pieces';

/** Shares a link to a video, a part or any web page with other users who own the same product. */
export function ShareLinkWithProductOwnersScreen() {
  const { item, type } = useRouteParams('add-user-content-link');
  return <WithItem uuid={item}>{loaded => <LinkForm place={placeOfItem(loaded)} type={type} />}</WithItem>;
}

function LinkForm({ place, type }: { place: Place; type?: string }) {
  const { editorId } = useRouteParams('add-user-content-link');
  const { intro, category } = linkKindOf(type);
  const [title, setTitle] = useState('');
  const [link, setLink] = useState('');
  // Names the one field that has an error, so the two messages are not shown together. Typing does
  // not clear it: the message stays until submit next gets past the connection check.
  const [missing, setMissing] = useState<'link' | 'title'>();
  const visit = useVisit();
  const { isSaving, save } = useSave('The link was not added.');
  const closeForm = useCloseShareForm();

  function submit() {
    if (!checkOnlineOrWarn()) return;
    const address = link.trim();
    // The link is tested before the title, so with both blank only "Link is required" appears. A
    // link of two spaces trims to an empty string and counts as missing. With both filled in,
    // undefined clears an earlier error.
    setMissing(!address ? 'link' : !title.trim() ? 'title' : undefined);
    // The state set above can't be read before the next render, so the test is repeated on the
    // values themselves.
    if (!address || !title.trim()) return;
    save(async () => {
      await explainIfPlaceDeleted(
        place,
        createNoteOrLink(
          place,
          { category, title, share: true },
          ensureHttpsPrefix(stripTextBeforeUrl(address)),
          visit,
          editorId,
        ),
      );
      // Comes after the await, so a rejection that reaches it skips the closing and the user's
      // text stays in the form.
      closeForm();
    }, `The link "${title}" was not added.`);
  }

  return (
    <FormPage
      place={place}
      button={{
        content: isSaving ? 'ADDING LINK...' : 'ADD',
        accessibilityLabel: 'add-link-user-content',
        disabled: isSaving,
        onPress: submit,
      }}
    >
      <IntroText text={intro} />
      <FieldBox>
        <TextField
          label="Title"
          accessibilityLabel="edit-file-input-title"
          onChangeText={setTitle}
          error={missing === 'title' ? 'Title is required' : undefined}
        />
        <TextField
          label="LINK"
          accessibilityLabel="user-content-link"
          placeholder="http://"
          description="Enter the URL of the item you want to share"
          inputMode="url"
          autoCapitalize="none"
          autoCorrect={false}
          onChangeText={setLink}
          error={missing === 'link' ? 'Link is required' : undefined}
        />
      </FieldBox>
      <Text kind="probaLightText">
        Only add things in this section that you intend to share with other users. Anything added here is
        reviewed before being shared. If it is deemed inappropriate to share it will stay visible in your
        account only.{'\n\n'}Note: {buildAppName} supports specific retailers. For this reason, not all
        additions can be shared with other users.
      </Text>
    </FormPage>
  );
}
