/*
 * Collects a title and a text and saves them as a shared note for an item's place. The item named
 * in the route is loaded first, and its place is handed to the form. The text passes through
 * dataUriOf, so a note can use the same createNoteOrLink that the link form calls with a web
 * address.
 */
import { useState } from 'react';
import { placeOfItem } from '@/features/items/names';
import { WithItem } from '@/features/items/WithItem';
import { explainIfPlaceDeleted } from '@/features/properties/explainIfDeleted';
import { dataUriOf } from '@/lib/uri';
import { useRouteParams } from '@/routes';
import type { Place } from '@/state/places';
import { checkOnlineOrWarn } from '@/state/showRequestFailure';
import { useSave } from '@/state/useSave';
import { useVisit } from '@/state/visit';
import { TextField } from '@/ui';
import { createNoteOrLink } from '../forms/createFiles';
import { FormPage } from '../forms/FormPage';
import { FieldBox, IntroText, useCloseShareForm } from './pieces';

/** Shares a note with other users who own the same product. */
export function ShareNoteWithProductOwnersScreen() {
  const { item } = useRouteParams('add-user-content-note');
  return <WithItem uuid={item}>{loaded => <NoteForm place={placeOfItem(loaded)} />}</WithItem>;
}

function NoteForm({ place }: { place: Place }) {
  const { editorId } = useRouteParams('add-user-content-note');
  const [title, setTitle] = useState('');
  const [body, setBody] = useState('');
  // Stays true from the first press on. A blank form therefore shows no errors at first, but
  // afterwards they follow the typing: an error goes with the first visible character and returns
  // if the field is emptied.
  const [wasSubmitted, setSubmitted] = useState(false);
  const visit = useVisit();
  const { isSaving, save } = useSave('The note was not added.');
  const closeForm = useCloseShareForm();

  function submit() {
    // Set before the checks, so that a press on a blank form brings up the errors even though
    // submit then stops.
    setSubmitted(true);
    // The fields come first because || stops at the first true part: the connection is checked
    // only when both have text.
    if (!title.trim() || !body.trim() || !checkOnlineOrWarn()) return;
    save(async () => {
      await explainIfPlaceDeleted(
        place,
        createNoteOrLink(place, { category: 'note', title, share: true }, dataUriOf(body), visit, editorId),
      );
      // Reached only if the await above succeeds; otherwise the form stays open.
      closeForm();
    }, `The note "${title}" was not added.`);
  }

  return (
    <FormPage
      place={place}
      button={{
        content: isSaving ? 'ADDING NOTE...' : 'ADD',
        accessibilityLabel: 'add-link-user-content',
        disabled: isSaving,
        onPress: submit,
      }}
    >
      <IntroText text="Write a note or tip that’s worth sharing with other users." />
      <FieldBox>
        <TextField
          label="TITLE"
          accessibilityLabel="user-content-link"
          description="Give you note a title"
          onChangeText={setTitle}
          error={wasSubmitted && !title.trim() ? 'Title is required' : undefined}
        />
        <TextField
          label="BODY"
          accessibilityLabel="user-content-link"
          onChangeText={setBody}
          error={wasSubmitted && !body.trim() ? 'Body text is required' : undefined}
        />
      </FieldBox>
    </FormPage>
  );
}
