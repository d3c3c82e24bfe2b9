/*
 * Shows the files that a form holds as a column of previews, with one button below that acts on
 * the whole list, since `onRemove` receives no file. Documents and videos get an icon, and other
 * files are drawn from their `uri`.
 */
import { Image, StyleSheet, useWindowDimensions, View } from 'react-native';
import type { PickedFile } from '@/device/pictures';
import { fitImageInSquare } from '@/lib/fitImageInSquare';
import { formWidthStyle, Picture, SecondaryButton } from '@/ui';
import { isDocument } from './useAttachments';

interface PreviewsProps {
  files: readonly PickedFile[];
  onRemove: () => void;
  /** While the files are being uploaded, the user cannot remove them. */
  isSaving: boolean;
}

/** The files that a form is about to send. */
export const Previews = ({ files, onRemove, isSaving }: PreviewsProps) => (
  <View style={styles.previews}>
    {files.map(file => (
      <Preview key={file.uri} file={file} />
    ))}
    <SecondaryButton content="REMOVE" disabled={isSaving} onPress={onRemove} style={styles.remove} />
  </View>
);

function Preview({ file }: { file: PickedFile }) {
  // The width follows the window up to the form's maximum, less 68: a window of 400 below that
  // maximum gives 332.
  const width = Math.min(useWindowDimensions().width, formWidthStyle.maxWidth) - 68;
  if (isDocument(file)) return <Picture name="pdf" />;
  if (file.type === 'video') return <Picture name="file-video" />;
  // An image from a `uri` has no size of its own in the layout, so without a fitted size it gets a
  // square.
  const size = fitImageInSquare(file, width) ?? { width, height: width };
  return <Image source={{ uri: file.uri }} resizeMode="contain" style={size} />;
}

const styles = StyleSheet.create({
  previews: { alignItems: 'center', gap: 10 },
  remove: { alignSelf: 'flex-end', width: 120 },
});
