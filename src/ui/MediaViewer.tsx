/*
 * Opens one piece of media in an overlay and picks the photo or video view by the start of its
 * media type. Both views size themselves from the window, so they follow a rotation. A tap on a
 * photo toggles the header with the back button, while a video keeps it shown. The back button and
 * `useBackOrEscape` share the same `onClose`.
 */
import { useEventListener } from 'expo';
import { useVideoPlayer, VideoView } from 'expo-video';
import { useEffect, useState } from 'react';
import { StyleSheet, useWindowDimensions, View } from 'react-native';
import Animated, { FadeIn, FadeOut } from 'react-native-reanimated';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { ResumableZoom } from 'react-native-zoom-toolkit';
import { captureException } from '@/device/crash';
import type { ViewedContent } from '@/state/shared';
import { Overlay } from './overlay/Overlay';
import { useBackOrEscape } from './overlay/useBackOrEscape';
import { useDialogProps } from './overlay/useDialogProps';
import { Picture } from './Picture';
import { RemoteImage } from './RemoteImage';
import { Text } from './Text';
import { Touchable } from './Touchable';
import { absoluteFillStyle, colors } from './theme';
import { useDoubleTapGuard } from './useDoubleTapGuard';
import { useFreeOrientation } from './useFreeOrientation';

interface MediaViewerProps {
  content: ViewedContent;
  onClose: () => void;
}

/** Shows a photo or a video on the whole screen. Phones may be rotated while it is open. */
export const MediaViewer = (props: MediaViewerProps) => (
  <Overlay onClose={props.onClose}>
    <OpenViewer {...props} />
  </Overlay>
);

/**
 * Runs inside `Overlay`, so its hooks are active only while the viewer is mounted. The header is
 * rendered last and therefore lies over the media.
 */
function OpenViewer({ content: { mediaType, imageLink, link }, onClose }: MediaViewerProps) {
  const [isHeaderShown, setHeaderShown] = useState(true);
  useFreeOrientation();
  useBackOrEscape(onClose);
  // `imageLink` is preferred, and a missing or empty one falls back to `link`. A video uses `link`
  // alone.
  const photo = mediaType?.startsWith('image') && (imageLink || link);
  const dialog = useDialogProps(photo ? 'Photo' : 'Video');
  const guard = useDoubleTapGuard();
  return (
    <Animated.View
      entering={FadeIn.duration(200)}
      exiting={FadeOut.duration(150)}
      style={styles.page}
      {...dialog}
    >
      {photo && (
        <View {...guard}>
          <Photo source={photo} onTap={() => setHeaderShown(!isHeaderShown)} />
        </View>
      )}
      {mediaType?.startsWith('video') && link && <Video source={link} />}
      {isHeaderShown && <Header onClose={onClose} />}
    </Animated.View>
  );
}

function Header({ onClose }: { onClose: () => void }) {
  const { top } = useSafeAreaInsets();
  return (
    <View style={[styles.header, { paddingTop: top }]}>
      <Touchable accessibilityLabel="nav-back-button" onPress={onClose} style={styles.back}>
        <Picture name="nav-back-light" tint={colors.surface} />
      </Touchable>
    </View>
  );
}

function Photo({ source, onTap }: { source: string; onTap: () => void }) {
  // Turning a 390 by 844 window changes both the image's size and the key below, to "844x390".
  const { width, height } = useWindowDimensions();
  return (
    // Rotating the screen changes the key. This resets the zoom, so that the whole photo shows.
    <ResumableZoom key={`${width}x${height}`} onTap={onTap}>
      <RemoteImage source={source} width={width} height={height} />
    </ResumableZoom>
  );
}

function Video({ source }: { source: string }) {
  const { width, height } = useWindowDimensions();
  // A new source creates a new player. The effect depends on the player, so it starts that one
  // too.
  const player = useVideoPlayer(source);
  // In browsers, a player cannot start before its view is mounted.
  useEffect(() => player.play(), [player]);
  const [hasFailed, setFailed] = useState(false);
  // Set on every status change, so a player that leaves the error state gets its view back. Errors
  // are also reported.
  useEventListener(player, 'statusChange', ({ status, error }) => {
    setFailed(status === 'error');
    if (error) captureException(error);
  });
  // This return has to stay below all the hooks, since React needs the same hooks to run in each
  // render.
  if (hasFailed)
    return (
      <Text
        size={17}
        color={colors.surface}
        align="center"
        accessibilityLiveRegion="polite"
        style={styles.failure}
      >
        This video cannot be played.
      </Text>
    );
  // The page centres the video, so the 128 points are split into 64 above and 64 below. A window
  // 800 high leaves 672 for the video.
  return <VideoView player={player} contentFit="contain" style={{ width, height: height - 128 }} />;
}

const styles = StyleSheet.create({
  page: {
    ...absoluteFillStyle,
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: colors.black,
  },
  failure: { margin: 30 },
  header: { position: 'absolute', top: 0, left: 0, right: 0, backgroundColor: 'rgba(0,0,0,0.4)' },
  back: { padding: 12 },
});
