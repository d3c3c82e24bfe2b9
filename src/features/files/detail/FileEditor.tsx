/*
 * Shows the form for a file's link, title, text and place, with buttons to update or delete it.
 * The values and the requests live in `useFileEditor`, while this component holds only the
 * question that is being asked. Deleting, and leaving with unsaved changes, go through a prompt
 * first. Updating starts at once.
 */
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import type { AnyFile } from '@/backend';
import { assetDisplayName } from '@/features/items/names';
import { ReadOnlyHomeNotice } from '@/features/properties/ReadOnlyHomeNotice';
import { navigateToRoute } from '@/routes';
import type { Place } from '@/state/places';
import { useSub } from '@/store';
import {
  borderBottomStyle,
  ClosablePromptModal,
  colors,
  IconButton,
  Picture,
  PrimaryButton,
  SecondaryButton,
  Text,
  TextField,
  Touchable,
  useFormFields,
} from '@/ui';
import { previewOf } from './rules';
import { useFileEditor } from './useFileEditor';

interface FileEditorProps {
  file: AnyFile;
  place: Place;
  /**
   * Shows the row that opens the choice of another place.
   */
  canMove: boolean;
  onDone: () => void;
}

/** The form that edits, moves or deletes a file. */
export function FileEditor({ file, place, canMove, onDone }: FileEditorProps) {
  // `place` is where the file was when the form was opened, and the notice about a read-only home
  // is about that place. `target` is the one shown under ADDED TO.
  const { field, target, isChanged, update, isUpdating, remove, isDeleting } = useFileEditor(
    file,
    place,
    onDone,
  );
  // undefined means that no prompt is open. The value is also the key into `questionsOf`, so a new
  // kind of question needs an entry there.
  const [question, setQuestion] = useState<'delete' | 'discard'>();
  // 'text' is the large field at the bottom. It edits `link` for a note, whose body is kept there,
  // and `description` for other files. Only the description is optional.
  const { fields } = useFormFields<'link' | 'title' | 'text'>();
  // Blocks all three buttons during either request, so an update and a deletion cannot be started
  // together, nor the form be left with its edit button.
  const isBusy = isUpdating || isDeleting;
  // Only a file that previews as a link gets a separate link field. The `link` of a note is edited
  // as its body instead.
  const isLink = previewOf(file) === 'link';

  return (
    <>
      <ReadOnlyHomeNotice place={place} />
      <View style={styles.form}>
        {isLink && (
          <TextField
            {...field('link')}
            {...fields.propsOf('link', 'text')}
            label="Link"
            accessibilityLabel="edit-file-input-link"
            inputMode="url"
            autoCapitalize="none"
            autoCorrect={false}
          />
        )}
        <View style={styles.titleRow}>
          <TextField
            {...field('title')}
            {...fields.propsOf('title', 'text')}
            label="Title"
            accessibilityLabel="edit-file-input-title"
            containerStyle={styles.wide}
          />
          <IconButton
            icon="edit"
            accessibilityLabel="files-end-edit-button"
            disabled={isBusy}
            onPress={() => (isChanged ? setQuestion('discard') : onDone())}
            style={styles.endEdit}
          />
        </View>
        <TextField
          {...fields.propsOf('text')}
          accessibilityLabel="edit-file-input-description"
          multiline
          {...(file.category === 'note'
            ? { ...field('link'), label: 'Body' }
            : {
                ...field('description'),
                label: 'Description',
                optional: true,
                submitBehavior: 'blurAndSubmit',
              })}
        />
        {canMove && <AddedTo place={target} />}
        <View style={styles.buttons}>
          <PrimaryButton
            content={isUpdating ? 'UPDATING...' : 'UPDATE'}
            accessibilityLabel="files-update-button"
            disabled={isBusy}
            onPress={update}
          />
          <SecondaryButton
            content={isDeleting ? 'DELETING...' : 'DELETE'}
            accessibilityLabel="files-delete-button"
            isWhite
            disabled={isBusy}
            onPress={() => setQuestion('delete')}
          />
        </View>
      </View>
      {question && (
        <ClosablePromptModal
          {...questionsOf(file)[question]}
          onClose={() => setQuestion(undefined)}
          onSubmit={() => {
            // Closes the prompt before acting, so the form with its DELETING... button is visible
            // during the request. `question` keeps its value until the next render, so the check
            // below still sees the answered question.
            setQuestion(undefined);
            if (question === 'delete') remove();
            else onDone();
          }}
        />
      )}
    </>
  );
}

/**
 * `as const` keeps 'danger' as a literal type instead of widening it to string.
 */
const questionsOf = ({ category }: AnyFile) =>
  ({
    delete: {
      title: `Are you sure you want to delete this ${category === 'note' ? 'note' : 'file'}?`,
      submitText: 'DELETE',
      submitKind: 'danger',
    },
    discard: { title: 'Are you sure you want to discard unsaved changes?', submitText: 'DISCARD' },
  }) as const;

/**
 * The name comes from the item's record if `surroundings` has one for this uuid, else from the
 * place, else it is 'item', so the row always has a text to tap.
 */
function AddedTo({ place }: { place: Place }) {
  const item = useSub('surroundings', place.uuid)?.item;
  return (
    <View style={styles.addedTo}>
      <Text size={12} color={colors.secondaryText}>
        ADDED TO
      </Text>
      <Touchable
        accessibilityLabel="files-added-to"
        onPress={() => navigateToRoute('add-to', { chosen: place.uuid, showHierarchy: true })}
        style={styles.placeRow}
      >
        <Text style={styles.wide}>{assetDisplayName(item) || place.name || 'item'}</Text>
        <Picture name="arrow-right" />
      </Touchable>
    </View>
  );
}

/**
 * The negative margin of `endEdit` cancels the form's padding of 15, so the icon button reaches
 * the edge of the screen area while the fields stay inset.
 */
const styles = StyleSheet.create({
  form: { paddingHorizontal: 15 },
  titleRow: { flexDirection: 'row', alignItems: 'flex-start' },
  wide: { flex: 1 },
  endEdit: { marginRight: -15 },
  addedTo: { marginTop: 18 },
  placeRow: { ...borderBottomStyle, minHeight: 44, flexDirection: 'row', alignItems: 'center' },
  buttons: { marginTop: 30, gap: 15 },
});
