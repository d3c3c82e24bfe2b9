/*
 * Runs one form for all kinds of files that the user can add. `fileFormSettings` turns the route's
 * category into the settings that decide which fields appear and what is required.
 * `useAttachments` holds the picked files, title and description, `useFilePlace` holds the target,
 * and a note's body stays in this component. `submit` checks the connection, the required fields
 * and the place in this order, then creates the note or uploads the files, and closes the screen
 * once that has succeeded.
 */
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { offers } from '@/config';
import { type PickedFile, pickPhotoOrVideo, pickPhotosAndVideos } from '@/device/pictures';
import { explainIfTargetDeleted } from '@/features/properties/explainIfDeleted';
import { dataUriOf } from '@/lib/uri';
import { useCloseScreen, useIfOnTop, useRouteParams } from '@/routes';
import { checkOnlineOrWarn } from '@/state/showRequestFailure';
import { useSave } from '@/state/useSave';
import { useVisit } from '@/state/visit';
import { colors, Picture, photoBoxStyle, Text, TextField, Touchable, useFormFields } from '@/ui';
import { revealAddedContent } from '../addedContent';
import { defaultTitle, type FieldErrors, fileFormSettings, missingFieldErrors } from './categories';
import { createNoteOrLink, type NewContent, uploadAndCreateFiles } from './createFiles';
import { FileSourceSheet } from './FileSourceSheet';
import { FormPage } from './FormPage';
import { PlaceField } from './PlaceField';
import { Previews } from './Previews';
import { useAttachments } from './useAttachments';
import { useFilePlace } from './useFilePlace';

/**
 * Chosen once, when the module loads, so the setting cannot change while the app runs.
 */
const gallery = offers.severalPhotos ? pickPhotosAndVideos : pickPhotoOrVideo;

/** Adds photos, videos, receipts, documents or a note to a home, a group or an item. */
export function AddFilesScreen() {
  const params = useRouteParams('files-edit');
  const kind = fileFormSettings(params.addCategory);
  const isNote = kind.category === 'note';
  // The form for photos and videos has no fixed category, because each picked file brings its own
  // type. It goes by the name `photo` instead.
  const form = kind.category ?? 'photo';
  const attachments = useAttachments(form, params.place);
  const { failed, files, pick, remove, title, setTitle, description, setDescription } = attachments;
  // Must come after `useAttachments`, which supplies the place of a failed attempt.
  const { home, place, choices, choose, onPlaceDeleted } = useFilePlace(params.place, failed?.place);
  const [body, setBody] = useState('');
  const [wasSubmitted, setSubmitted] = useState(false);
  const [isSheetOpen, setSheetOpen] = useState(false);
  // The key `text` serves both the description and a note's body, since the form never shows the
  // two together.
  const { fields } = useFormFields<'title' | 'text'>();
  const closeScreen = useCloseScreen();
  const ifOnTop = useIfOnTop();
  const visit = useVisit();
  const { isSaving, save } = useSave(
    isNote
      ? 'The note was not saved.'
      : files.length > 1
        ? 'Not all files were added.'
        : 'The file was not added.',
  );

  // `missing` is always current, while `errors` stays empty until an incomplete form was
  // submitted. `submit` must therefore test `missing`; with `errors`, the first attempt would
  // always pass.
  const missing = missingFieldErrors(kind, { files, title, body });
  const errors: FieldErrors = wasSubmitted ? missing : {};

  // Without a fixed category, a picked video gives `video`, and a call without a file gives
  // `image`. A title of only spaces is trimmed to an empty text, so `||` replaces it with the
  // default title.
  const contentOf = (file?: PickedFile): NewContent => ({
    category: kind.category ?? file?.type ?? 'image',
    title: title?.trim() || defaultTitle(kind),
    description,
  });
  function submit() {
    if (!checkOnlineOrWarn()) return;
    const isComplete = Object.keys(missing).length === 0;
    // A complete form sets this back to false. If `remove` then takes files off the list during
    // the upload, the form does not show an error for the missing files.
    setSubmitted(!isComplete);
    if (!isComplete || !place) return;
    // Uses the same title that will be saved, so a message about an untitled file names it by the
    // default title.
    const name = `"${contentOf().title}"`;
    save(
      async () => {
        // The result is not awaited here. It is passed on while still pending, so that
        // `explainIfTargetDeleted` can deal with a failure caused by a deleted place.
        const adding = isNote
          ? createNoteOrLink(place, contentOf(), dataUriOf(body), visit, params.editorId)
          : uploadAndCreateFiles(
              { form, place, files, title, description, editorId: params.editorId },
              contentOf,
              remove,
            );
        // If this throws, the steps below are skipped and the form stays open with the user's
        // entries.
        await explainIfTargetDeleted(place, home, adding, visit, onPlaceDeleted);
        // Compares the objects themselves: the new content is revealed only if the place is still
        // the one that the screen was opened with, since the list below belongs to that place.
        // This has to come before `closeScreen`, because afterwards this screen would no longer be
        // on top.
        if (params.isListedBelow && place === params.place)
          ifOnTop(() => revealAddedContent(params.addCategory, place));
        closeScreen();
      },
      isNote
        ? `The note ${name} was not saved.`
        : files.length > 1
          ? `Not all files were added to ${place.name}.`
          : `The file ${name} was not added to ${place.name}.`,
    );
  }

  const [idle, busy] = isNote ? ['DONE', 'ADDING NOTE...'] : ['ADD', 'UPLOADING FILE...'];
  // The title and description fields show for no file or one file and disappear from two files on.
  // The keyboard can submit from the description only if the route passed a place; otherwise the
  // user may still have to choose one further down.
  return (
    <FormPage
      place={place}
      button={{
        content: isSaving ? busy : idle,
        accessibilityLabel: 'files-edit-button-upload',
        disabled: isSaving || !place,
        onPress: submit,
      }}
    >
      {kind.hint && (
        <>
          <Text kind="sectionLabelText">UPLOAD FILE</Text>
          {files.length > 0 ? (
            <View style={photoBoxStyle}>
              <Previews files={files} isSaving={isSaving} onRemove={() => remove(files)} />
            </View>
          ) : (
            <EmptyBox hint={kind.hint} error={errors.files} onPress={() => setSheetOpen(true)} />
          )}
        </>
      )}
      {files.length <= 1 && (
        <TextField
          {...fields.propsOf('title', 'text')}
          label="Title"
          accessibilityLabel="files-edit-input-title"
          value={title}
          onChangeText={setTitle}
          optional={!isNote}
          error={errors.title}
          autoCapitalize="none"
        />
      )}
      {files.length <= 1 && !isNote && (
        <TextField
          {...fields.propsOf('text')}
          label="Description"
          accessibilityLabel="files-edit-description"
          value={description}
          onChangeText={setDescription}
          optional
          returnKeyType={params.place ? 'done' : 'next'}
          onSubmitEditing={params.place && submit}
        />
      )}
      {isNote && (
        <TextField
          {...fields.propsOf('text')}
          label="Body"
          accessibilityLabel="files-edit-body"
          onChangeText={setBody}
          error={errors.body}
          multiline
        />
      )}
      {(place || choices.length > 0) && <PlaceField place={place} choices={choices} onChoose={choose} />}
      {isSheetOpen && (
        <FileSourceSheet
          place={place}
          pickFromGallery={gallery}
          extra={kind.extra}
          pick={pick}
          onClose={() => setSheetOpen(false)}
        />
      )}
    </FormPage>
  );
}

/**
 * The polite live region lets Android's screen reader announce the error when it appears, without
 * interrupting what is being read.
 */
const EmptyBox = ({ hint, error, onPress }: { hint: string; error?: string; onPress: () => void }) => (
  <>
    <Touchable
      accessibilityLabel="files-edit-button-add-photo"
      onPress={onPress}
      style={[photoBoxStyle, styles.empty, error !== undefined && styles.wrong]}
    >
      <Picture name="add-black" size={30} tint={colors.secondaryText} />
      <Text kind="photoBoxTitleText">{hint}</Text>
    </Touchable>
    {error && (
      <Text size={12} color={colors.error} accessibilityLiveRegion="polite">
        {error}
      </Text>
    )}
  </>
);

/**
 * `wrong` has to stay last in the style array of `EmptyBox`, because later styles win and it
 * replaces the border of `photoBoxStyle`.
 */
const styles = StyleSheet.create({
  empty: { minHeight: 120, alignItems: 'center', justifyContent: 'center', gap: 10 },
  wrong: { borderStyle: 'solid', borderColor: colors.error },
});
