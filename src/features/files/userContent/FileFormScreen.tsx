/*
 * Shows a form that attaches a file to an item and marks it as shared. The screen loads the item
 * named in the route and passes its place to the form. `useAttachments` holds the chosen files and
 * the title, and the source sheet feeds files into it. Submitting checks the connection, then the
 * fields, and only then saves; the form closes once the files have been added.
 */
import { useState } from 'react';
import { Platform, StyleSheet, View } from 'react-native';
import { pickImageFromLibrary, pickImagesFromCameraRoll } from '@/device/pictures';
import { placeOfItem } from '@/features/items/names';
import { WithItem } from '@/features/items/WithItem';
import { explainLossOfPlace } from '@/features/properties/explainLoss';
import { useRouteParams } from '@/routes';
import type { Place } from '@/state/places';
import { checkOnline } from '@/state/tellFailure';
import { useSave } from '@/state/useSave';
import { AddCard, colors, Text, TextField } from '@/ui';
import { addFiles } from '../forms/createFiles';
import { FormPage } from '../forms/FormPage';
import { Previews } from '../forms/Previews';
import { SourceSheet } from '../forms/SourceSheet';
import { useAttachments } from '../forms/useAttachments';
import { Intro, LearnMore, useCloseForm } from './pieces';

/**
 * Android uses the camera roll picker, limited to a single image; other platforms use the image
 * library.
 */
const gallery = () =>
  Platform.OS === 'android'
    ? pickImagesFromCameraRoll({ mediaType: 'image', maxSelectedAssets: 1 })
    : pickImageFromLibrary();

/** Offers a photo, a video or a PDF to other owners of such an item. */
export function FileFormScreen() {
  const { item } = useRouteParams('add-user-content-file');
  return <WithItem uuid={item}>{loaded => <FileForm place={placeOfItem(loaded)} />}</WithItem>;
}

/**
 * Mounted with the place of an item that is already loaded, so it needs no loading state of its
 * own.
 */
function FileForm({ place }: { place: Place }) {
  const { editor } = useRouteParams('add-user-content-file');
  const { files, pick, remove, title, setTitle } = useAttachments('shared', place);
  // Stays true after the first attempt, so that errors appear only then and disappear as each
  // field is filled in.
  const [wasSubmitted, setSubmitted] = useState(false);
  const [isSheetOpen, setSheetOpen] = useState(false);
  const { isSaving, save } = useSave('The file was not added.');
  const closeForm = useCloseForm();
  const hasFile = files.length > 0;
  const lacksFile = wasSubmitted && !hasFile;

  function submit() {
    // Comes before `setSubmitted`, so an attempt without a connection does not mark the fields as
    // wrong.
    if (!checkOnline()) return;
    setSubmitted(true);
    // A title of spaces counts as missing. The title itself is sent as typed, without trimming.
    if (!hasFile || !title?.trim()) return;
    save(async () => {
      // The callback supplies the details of a file: its category is its type, or 'document' if it
      // has none.
      await explainLossOfPlace(
        place,
        addFiles({ form: 'shared', place, files, title, editor }, ({ type }) => ({
          category: type ?? 'document',
          title,
          share: true,
        })),
      );
      // Reached only if adding succeeds. If the awaited call throws, the form stays open with its
      // file and title.
      closeForm();
    }, `The file "${title}" was not added to ${place.name}.`);
  }

  // A chosen file replaces the add card, so another can be picked only after removal, which clears
  // the whole selection. While saving, the button is disabled to prevent a second submission.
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
      <Intro
        text={
          'Upload a photo, video, or PDF document. \n\nYou can also add files from other apps such as Dropbox, Google Drive, Photos, etc.'
        }
      />
      <LearnMore size={17} />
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
        <SourceSheet
          place={place}
          gallery={gallery}
          extra="pdf"
          pick={pick}
          onClose={() => setSheetOpen(false)}
        />
      )}
    </FormPage>
  );
}

/**
 * The box always has a border, normally in its background colour. `wrong` changes only the colour,
 * so the layout does not jump when the error appears.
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
