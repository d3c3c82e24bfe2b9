/*
 * Shows a form for a title and a text, and stores them as a shared note on an item. The screen
 * loads the item from the route and gives its place to the form. A note takes the same path as a
 * link: the body is encoded as a data URI and passed to `addLink`, so no file is uploaded. The
 * form closes after that call succeeds.
 */
import { useState } from 'react';
import { placeOfItem } from '@/features/items/names';
import { WithItem } from '@/features/items/WithItem';
import { explainLossOfPlace } from '@/features/properties/explainLoss';
import { dataUriOf } from '@/lib/uri';
import { useRouteParams } from '@/routes';
import type { Place } from '@/state/places';
import { checkOnline } from '@/state/tellFailure';
import { useSave } from '@/state/useSave';
import { useVisit } from '@/state/visit';
import { TextField } from '@/ui';
import { addLink } from '../forms/createFiles';
import { FormPage } from '../forms/FormPage';
import { FieldBox, Intro, useCloseForm } from './pieces';

/** Offers a note to other owners of such an item. */
export function NoteFormScreen() {
  const { item } = useRouteParams('add-user-content-note');
  return <WithItem uuid={item}>{loaded => <NoteForm place={placeOfItem(loaded)} />}</WithItem>;
}

function NoteForm({ place }: { place: Place }) {
  const { editor } = useRouteParams('add-user-content-note');
  const [title, setTitle] = useState('');
  const [body, setBody] = useState('');
  // Holds back the messages for empty fields until the first attempt to submit.
  const [wasSubmitted, setSubmitted] = useState(false);
  const visit = useVisit();
  const { isSaving, save } = useSave('The note was not added.');
  const closeForm = useCloseForm();

  function submit() {
    setSubmitted(true);
    // The connection is checked last, so a user with an incomplete form sees the field errors
    // first. A title or body of spaces counts as empty.
    if (!title.trim() || !body.trim() || !checkOnline()) return;
    save(async () => {
      // The data URI stands where a link's address would go. Title and body are passed on
      // untrimmed.
      await explainLossOfPlace(
        place,
        addLink(place, { category: 'note', title, share: true }, dataUriOf(body), visit, editor),
      );
      // Skipped if the call above throws, so that the text is not lost with the form.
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
      <Intro text="Write a note or tip that’s worth sharing with other users." />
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
