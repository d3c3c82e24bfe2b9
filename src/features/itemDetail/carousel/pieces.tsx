/*
 * Draws what the carousel shows: one slide, the dots below it, and the pin that marks the primary
 * picture. Each piece is stateless and gets its slide or position through props, so the code that
 * renders them holds the current index and handles the taps.
 */
import { StyleSheet, View } from 'react-native';
import { AddCard, Picture, RemoteImage, Touchable } from '@/ui';
import { isPhoto, type Slide } from './slides';

/**
 * Both kinds of slide use this height, so the carousel keeps its size when the user reaches the
 * slide for adding.
 */
export const slideHeight = 250;

/**
 * A picture without a media type counts as a photo and gets the blurred background; one of type
 * `image/svg+xml` does not.
 */
export const CarouselSlide = ({ slide, onAdd }: { slide: Slide; onAdd: () => void }) =>
  slide === 'add' ? (
    <View style={styles.addSlide}>
      <AddCard size="large" label="Add Image" accessibilityLabel="asset-image-carousel-add" onPress={onAdd} />
    </View>
  ) : (
    <RemoteImage source={slide.url} width="100%" height={slideHeight} hasBlurredBackground={isPhoto(slide)} />
  );

/**
 * No dot is filled if `index` lies outside 0 to `count` - 1.
 */
export const CarouselDots = ({ count, index }: { count: number; index: number }) => (
  <View style={styles.dots}>
    {Array.from({ length: count }, (_, dot) => (
      <View key={dot} style={[styles.dot, dot === index && styles.currentDot]} />
    ))}
  </View>
);

/**
 * Makes the shown picture the item's primary one. Renders nothing if the slide has no picture, or only a
 * placeholder.
 */
export function PrimaryPictureButton({ slide, onPress }: { slide: Slide | undefined; onPress: () => void }) {
  // The check for 'add' must come before any property is read, as that slide is a plain string.
  if (!slide || slide === 'add' || slide.isPlaceholder) return null;
  return (
    <Touchable
      accessibilityLabel="asset-image-pushpin"
      accessibilityState={{ selected: slide.isPrimary === true }}
      onPress={slide.isPrimary ? undefined : onPress}
      hitSlop={10}
      style={styles.pushpin}
    >
      {slide.isPrimary ? (
        <Picture name="pushpin-pinned" accessibilityLabel="asset-image-pushpin-active-icon" />
      ) : (
        <Picture name="pushpin" accessibilityLabel="asset-image-pushpin-inactive-icon" />
      )}
    </Touchable>
  );
}

const styles = StyleSheet.create({
  addSlide: { height: slideHeight, alignItems: 'center', justifyContent: 'center' },
  dots: {
    position: 'absolute',
    left: 0,
    right: 0,
    bottom: 0,
    height: 10,
    flexDirection: 'row',
    justifyContent: 'center',
    gap: 10,
  },
  dot: { width: 10, height: 10, borderRadius: 5, borderWidth: 1, borderColor: '#9B9B9B' },
  currentDot: { backgroundColor: '#9B9B9B' },
  pushpin: { position: 'absolute', top: 10, right: 10 },
});
