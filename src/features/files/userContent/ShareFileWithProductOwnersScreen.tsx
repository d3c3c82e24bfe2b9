/*
 * Lets the user pick a file, give it a title and add it to an item with sharing turned on. The
 * route names the item; once it is loaded, its place goes to the form and from there to each step
 * that picks, uploads or reports. Files and title live in `useAttachments`, while the form itself
 * tracks only whether the sheet is open and whether submission was tried. Uploading and creating
 * happen inside `save`, and the form closes afterwards.
 */
import { useState } from 'react';
import { Platform, StyleSheet, View } from 'react-native';
import { pickPhotoOrVideo, pickPhotosAndVideos } from '@/device/pictures';
import { placeOfItem } from '@/features/items/names';
import { WithItem } from '@/features/items/WithItem';
import { explainIfPlaceDeleted } from '@/features/properties/explainIfDeleted';
import { useRouteParams } from '@/routes';
import type { Place } from '@/state/places';
import { checkOnlineOrWarn } from '@/state/showRequestFailure';
import { useSave } from '@/state/useSave';
import { AddCard, colors, Text, TextField } from '@/ui';
import { uploadAndCreateFiles } from '../forms/createFiles';
import { FileSourceSheet } from '../forms/FileSourceSheet';
import { FormPage } from '../forms/FormPage';
import { Previews } from '../forms/Previews';
import { useAttachments } from '../forms/useAttachments';
import { IntroText, ShareWithOwnersHelpLink, useCloseShareForm } from './pieces';

/**
 * Only the Android picker takes options here: images, and at most one of them.
 */
const gallery = () =>
  Platform.OS === 'android'
    ? pickPhotosAndVideos({ mediaType: 'image', maxSelectedAssets: 1 })
    : pickPhotoOrVideo();

/** Shares a photo, a video or a PDF with other users who own the same product. */
export function ShareFileWithProductOwnersScreen() {
  const { item } = useRouteParams('add-user-content-file');
  return <WithItem uuid={item}>{loaded => <FileForm place={placeOfItem(loaded)} />}</WithItem>;
}

function FileForm({ place }: { place: Place }) {
  // Read from the same route as the item and handed unchanged to `uploadAndCreateFiles`.
  const { editorId } = useRouteParams('add-user-content-file');
  // The title can be undefined, hence the optional chaining wherever it is trimmed.
  const { files, pick, remove, title, setTitle } = useAttachments('shared', place);
  const [wasSubmitted, setSubmitted] = useState(false);
  const [isSheetOpen, setSheetOpen] = useState(false);
  const { isSaving, save } = useSave('The file was not added.');
  const closeForm = useCloseShareForm();
  const hasFile = files.length > 0;
  // Derived on every render, so the red border and the message vanish as soon as a file is picked.
  const lacksFile = wasSubmitted && !hasFile;

  function submit() {
    // Stops before anything is marked as submitted: a user without a connection sees no errors on
    // the fields.
    if (!checkOnlineOrWarn()) return;
    setSubmitted(true);
    // `setSubmitted` has already run, so this silent return still makes the messages for the
    // missing fields appear.
    if (!hasFile || !title?.trim()) return;
    // The second argument of `save` names the file and the place, unlike the general message given
    // to `useSave`.
    save(async () => {
      // Receives the promise of the running upload together with the place. Each file's `type`
      // becomes its category; a file without a type is filed as 'document'.
      await explainIfPlaceDeleted(
        place,
        uploadAndCreateFiles({ form: 'shared', place, files, title, editorId }, ({ type }) => ({
          category: type ?? 'document',
          title,
          share: true,
        })),
      );
      // Must stay after the await: closing earlier would discard the user's input before the
      // outcome is known.
      closeForm();
    }, `The file "${title}" was not added to ${place.name}.`);
  }

  // The sheet is mounted only while open. Removing passes the full list of files, which brings
  // back the add card.
  return (
    <FormPage
      place={place}
      button={{
        content: isSaving ? 'ADDING...' : 'ADD',
        accessibilityLabel: 'add-link-user-content',
        disabled: isSaving,
        onPress: submit,
      }}
    >
      <IntroText
        text={
          'Upload a photo, video, or PDF document. \n\nYou can also add files from other apps such as Dropbox, Google Drive, Photos, etc.'
        }
      />
      <ShareWithOwnersHelpLink size={17} />
      <View style={[styles.box, lacksFile && styles.wrong]}>
        {hasFile ? (
          <Previews files={files} isSaving={isSaving} onRemove={() => remove(files)} />
        ) : (
          <AddCard
            size="row"
            label="FILE"
            accessibilityLabel="asset-add-user-content-file"
            onPress={() => setSheetOpen(true)}
          />
        )}
      </View>
      {lacksFile && (
        <Text size={12} color={colors.error} accessibilityLiveRegion="polite" style={styles.error}>
          File is required
        </Text>
      )}
      <TextField
        label="TITLE"
        accessibilityLabel="files-edit-input-title"
        value={title}
        onChangeText={setTitle}
        error={wasSubmitted && !title?.trim() ? 'Title is required' : undefined}
        autoCapitalize="none"
        returnKeyType="done"
      />
      {isSheetOpen && (
        <FileSourceSheet
          place={place}
          pickFromGallery={gallery}
          extra="pdf"
          pick={pick}
          onClose={() => setSheetOpen(false)}
        />
      )}
    </FormPage>
  );
}

/**
 * `wrong` follows `box` in the style array and overrides just the border colour, so the box keeps
 * its size.
 */
const styles = StyleSheet.create({
  box: {
    marginTop: 6,
    padding: 15,
    borderWidth: 1,
    borderColor: colors.surface,
    backgroundColor: colors.surface,
  },
  wrong: { borderColor: colors.error },
  error: { marginTop: 6, marginLeft: 20 },
});
