/*
 * Draws the top part of a file's screen and opens the file. `previewOf` picks one of four layouts
 * from the file's category and media type, or none. Taps on the preview go through `open`, which
 * sends images and videos to the viewer and PDFs and web pages to `openLink`. The VIEW button
 * calls `openLink` directly.
 */
import { StyleSheet, View } from 'react-native';
import type { AnyFile } from '@/backend';
import { dispatch } from '@/store';
import { absoluteFillStyle, colors, Picture, RemoteImage, Text, Touchable } from '@/ui';
import { documentOpener } from '../openers';
import { effectiveMediaType, isOfType, previewOf } from './rules';

/**
 * `documentOpener` can return nothing for a file. The message then tells the user why the tap
 * opened no page.
 */
function openLink(file: AnyFile): void {
  const openPage = documentOpener(file, { content: file });
  if (openPage) openPage();
  else dispatch(['modal', 'This link cannot be opened.']);
}

/**
 * The order of the tests relies on the effective media type. A video stored as `application/mp4`
 * counts as `video`, so it takes the first branch and reaches the viewer with the corrected type
 * instead of being opened as a document.
 */
function open(file: AnyFile): void {
  // The viewer shows `imageLink`, normally a small copy for cards. So put the link to the full file there.
  if (isOfType(file, 'image', 'video'))
    dispatch([
      'show-content',
      { ...file, mediaType: effectiveMediaType(file), imageLink: file.link || file.imageLink },
    ]);
  else if (isOfType(file, 'application', 'text/html')) openLink(file);
}

/** Shows a photo, a still of a video, a link or an icon for a PDF. A tap opens the file itself. */
export function Preview({ file, isEditing }: { file: AnyFile; isEditing: boolean }) {
  // A video that has a `shareStatus` gives `link` here, not `video`, so it appears as text with a
  // VIEW button.
  const kind = previewOf(file);
  // While the user edits the file, the form has a field for the link.
  if (kind === 'link') return isEditing ? null : <LinkPreview file={file} />;
  // An accessible element in React Native can merge its children into one for screen readers.
  // `accessible={false}` keeps the VIEW button inside reachable on its own.
  if (kind === 'pdf')
    return (
      <Touchable onPress={() => open(file)} disabled={isEditing} accessible={false} style={styles.pdf}>
        <Picture name="pdf" />
        <ViewButton file={file} />
      </Touchable>
    );
  if (!kind) return null;
  // A product's picture is only for looking at: it takes no tap and so shows no icon either.
  const opens = !isEditing && file.category !== 'product';
  return (
    <Touchable
      accessibilityLabel="files-detail-preview"
      spokenLabel={kind === 'image' ? 'Enlarge the photo' : 'Play the video'}
      disabled={!opens}
      onPress={() => open(file)}
    >
      {kind === 'image' ? <Photo file={file} /> : <Still file={file} />}
      {opens && (
        <View style={kind === 'image' ? styles.magnifier : styles.play}>
          <Picture name={kind === 'image' ? 'button-magnifying-glass' : 'button-video-overlay'} />
        </View>
      )}
    </Touchable>
  );
}

/**
 * Tries the full file first and the smaller copies after it. `||` also skips an empty string,
 * which `??` would keep.
 */
const Photo = ({ file }: { file: AnyFile }) => (
  <RemoteImage source={file.link || file.imageLink || file.thumbnailLink || ''} width="100%" height={250} />
);

function Still({ file }: { file: AnyFile }) {
  // Leaves out `link`, unlike `Photo`, because for a video it leads to the video and not to a
  // picture. Without a source, the filled box keeps the same height.
  const source = file.thumbnailLink || file.imageLink;
  return (
    <View style={[styles.still, !source && styles.withoutStill]}>
      {source ? <RemoteImage source={source} width="100%" height={240} /> : null}
    </View>
  );
}

const LinkPreview = ({ file }: { file: AnyFile }) => (
  <View style={styles.link}>
    <Text
      size={20}
      numberOfLines={3}
      onPress={file.category === 'product' ? undefined : () => open(file)}
      style={styles.address}
    >
      {file.link}
    </Text>
    <ViewButton file={file} />
  </View>
);

/**
 * Skips the type check in `open`, so even a video shown as a link goes to `documentOpener` here,
 * not to the viewer.
 */
const ViewButton = ({ file }: { file: AnyFile }) => (
  <Touchable onPress={() => openLink(file)} style={styles.view}>
    <Text size={14} color={colors.secondaryText}>
      VIEW
    </Text>
  </Touchable>
);

/**
 * Without `as const`, TypeScript would widen the values to `string`, which the style types do not
 * accept.
 */
const centred = { alignItems: 'center', justifyContent: 'center' } as const;
/**
 * In `play`, `top: 12` must follow the spread to replace its `top`. It equals the top margin of
 * `still`, so the icon is centred on the still itself: 12 + 240 / 2 = 132 from the top of the
 * touchable area.
 */
const styles = StyleSheet.create({
  pdf: { ...centred, height: 120, flexDirection: 'row', gap: 30, backgroundColor: colors.ground },
  still: { height: 240, marginHorizontal: 12, marginTop: 12 },
  withoutStill: { borderRadius: 3, backgroundColor: colors.fill },
  play: { ...absoluteFillStyle, ...centred, top: 12, opacity: 0.5 },
  magnifier: {
    position: 'absolute',
    right: 18,
    bottom: 24,
    padding: 12,
    borderRadius: 30,
    backgroundColor: 'rgba(255,255,255,0.7)',
    opacity: 0.5,
  },
  link: { flexDirection: 'row', alignItems: 'center', gap: 15, padding: 15, backgroundColor: colors.ground },
  address: { flex: 1, minWidth: 0 },
  view: {
    ...centred,
    width: 120,
    paddingVertical: 8,
    borderWidth: 2,
    borderColor: colors.outline,
    borderRadius: 4,
  },
});
