/*
 * Draws progress as thin horizontal bars. The bars for known and unknown progress share one track,
 * which centres the fill and clips what sticks out, so they grow alike from the middle. The upload
 * bar fills from the left instead, and shares its row of labels with the indicator for uploads
 * without a known progress.
 */
import { StyleSheet, View, type ViewStyle } from 'react-native';
import Animated, { type CSSAnimationKeyframes, type CSSAnimationProperties } from 'react-native-reanimated';
import { LoadingBar } from './LoadingBar';
import { Text } from './Text';
import { colors, isSmallScreen } from './theme';

/** Grows from the middle outwards: `fillWidth` is its length to each side, in points. */
export const ProgressBar = ({ fillWidth, error }: { fillWidth: number; error?: boolean }) => (
  <View style={styles.track} role="progressbar">
    <View style={[styles.fill, { width: 2 * fillWidth }, error && styles.failed]} />
  </View>
);

/** Looks like a `ProgressBar` that grows and shrinks endlessly. */
export const IndeterminateProgressBar = () => (
  <View style={styles.track} role="progressbar">
    <Animated.View style={[styles.fill, swelling]} />
  </View>
);

/**
 * Full widths in points, not lengths to each side: 400 here matches a `fillWidth` of 200. It
 * starts and ends at 0, so the loop repeats without a jump.
 */
const swell: CSSAnimationKeyframes = {
  '0%': { width: 0 },
  '37.5%': { width: 400 },
  '62.5%': { width: 100 },
  '81.25%': { width: 200 },
  '100%': { width: 0 },
};
/**
 * With 1.6 s for a round, the widest point comes after 0.6 s (37.5%).
 */
const swelling: CSSAnimationProperties = {
  animationName: swell,
  animationDuration: '1.6s',
  animationTimingFunction: 'ease-in-out',
  animationIterationCount: 'infinite',
};

interface UploadProgressBarProps {
  /** From 0 to 1. */
  progress: number;
  labelLeft?: string;
  labelRight?: string;
}
/**
 * Both labels are rendered even without a text: the empty left one keeps `labelRight` at the right
 * end.
 */
export const UploadProgressBar = ({ progress, labelLeft, labelRight }: UploadProgressBarProps) => (
  <View>
    <View style={styles.uploadTrack} role="progressbar">
      <View style={[styles.uploaded, { width: percent(progress) }]} />
    </View>
    <View style={styles.labels}>
      <Label text={labelLeft} />
      <Label text={labelRight} />
    </View>
  </View>
);
/**
 * Turns 0.25 into "25%". Nothing is clamped here, but the track clips a fill wider than 100%.
 */
const percent = (part: number): ViewStyle['width'] => `${part * 100}%`;

export const UploadingIndicator = () => (
  <View>
    <LoadingBar />
    <View style={styles.labels}>
      <Label text="UPLOADING" />
    </View>
  </View>
);

const Label = ({ text }: { text?: string }) => (
  <Text kind="bodyLightText" size={isSmallScreen ? 12 : 16} color={colors.secondaryText}>
    {text}
  </Text>
);

const styles = StyleSheet.create({
  track: { height: 2, overflow: 'hidden', alignItems: 'center', backgroundColor: colors.fill },
  fill: { height: 2, flexShrink: 0, backgroundColor: colors.link },
  failed: { backgroundColor: colors.error },
  uploadTrack: {
    height: 6,
    borderRadius: 4,
    borderWidth: 1,
    borderColor: colors.fill,
    overflow: 'hidden',
    backgroundColor: colors.ground,
  },
  uploaded: { height: '100%', backgroundColor: colors.link },
  labels: { flexDirection: 'row', justifyContent: 'space-between', paddingTop: 6 },
});
