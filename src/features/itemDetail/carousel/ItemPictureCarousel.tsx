/*
 * Shows the item's pictures as a carousel with arrows, dots and buttons for magnifying and for
 * choosing the primary picture. The list of slides is derived from the item on each render, while
 * the current index is reported back by the carousel. Two things move it without a swipe: an item
 * with just a placeholder jumps to the last slide, and a request for the label jumps to that
 * photo. Both wait on timers that are cleared when the component goes away.
 */
import { type RefObject, useEffect, useEffectEvent, useRef, useState } from 'react';
import { ActivityIndicator, StyleSheet, useWindowDimensions, View } from 'react-native';
import { Carousel, type CarouselRef } from 'react-native-reanimated-carousel';
import type { Item } from '@/backend';
import { logClickEvent } from '@/device/analytics';
import { placeOfItem } from '@/features/items/names';
import type { Uuid } from '@/lib/ids';
import { navigateToRoute } from '@/routes';
import { dispatch } from '@/store';
import { borderedBoxStyle, colors, Picture, Touchable } from '@/ui';
import { CarouselDots, CarouselSlide, PrimaryPictureButton, slideHeight } from './pieces';
import { labelPhotoOf, type Slide, slidesOf } from './slides';

interface ItemPictureCarouselProps {
  /**
   * Separate from the item, so that a picture can be added even if the item could not be loaded.
   */
  id: Uuid;
  /** Absent until the item is loaded, and if it could not be loaded. */
  item: Item | undefined;
  isLoading: boolean;
  isExample: boolean;
  /** Goes up each time the user asks for the photo of the product's label. The carousel then shows it. */
  labelRequests: number;
}

/** A carousel of the item's pictures. On its last slide the user can add a picture. */
export const ItemPictureCarousel = ({ isLoading, ...props }: ItemPictureCarouselProps) =>
  isLoading ? (
    <View style={styles.carousel}>
      <View style={[styles.frame, styles.loading]}>
        <ActivityIndicator size="large" color={colors.loading} />
      </View>
    </View>
  ) : (
    <Slides {...props} />
  );

/**
 * Mounted only when loading is over, so each load starts again at the first slide and with a new
 * starting count of label requests.
 */
function Slides({ id, item, isExample, labelRequests }: Omit<ItemPictureCarouselProps, 'isLoading'>) {
  const pictures = item ? slidesOf(item) : [];
  // Without an item there is no "add" slide either, and the list is empty.
  const slides: Slide[] = isExample || !item ? pictures : [...pictures, 'add'];
  const [index, setIndex] = useState(0);
  // Undefined if the list is empty or has become shorter than the index. The buttons below check
  // for that.
  const shown = slides[index];
  const carousel = useRef<CarouselRef>(null);
  // The margin on both sides is taken off: a window 390 wide gives slides of 360.
  const width = useWindowDimensions().width - 2 * margin;

  const hasOnlyPlaceholder = item?.primaryImage?.level === 'default';
  // An effect event sees the latest slides without being a dependency, so a changed list does not
  // start the timer again.
  const showLast = useEffectEvent(() =>
    carousel.current?.scrollTo({ index: slides.length - 1, animated: false }),
  );
  // Runs when the item turns out to have just a placeholder, not on each render. The jump is
  // delayed by 400 ms and dropped if the condition changes before that.
  useEffect(() => {
    if (!hasOnlyPlaceholder) return;
    const timer = setTimeout(() => showLast(), 400);
    return () => clearTimeout(timer);
  }, [hasOnlyPlaceholder]);
  useLabelRequests(labelRequests, item, pictures, carousel);

  const add = () => {
    logClickEvent('asset-image-carousel-add-button-clicked');
    navigateToRoute('files-edit', {
      addCategory: 'photos',
      place: placeOfItem({ ...item, uuid: id }),
    });
  };
  // Does nothing on the "add" slide, which has no picture that could become the primary one.
  const pin = () => {
    if (item && shown && shown !== 'add')
      dispatch(['on-set-asset-primary-image', { assetUuid: item.uuid, contentId: shown.id }]);
  };
  return (
    <View style={styles.carousel}>
      <View style={styles.frame}>
        <Carousel
          ref={carousel}
          data={slides}
          renderItem={({ item: slide }) => <CarouselSlide slide={slide} onAdd={add} />}
          loop={slides.length > 1}
          scrollEnabled={slides.length > 1}
          itemSize={width}
          onSnapToItem={setIndex}
          onConfigurePanGesture={gesture => {
            // Vertical swipes scroll the page, not the carousel.
            gesture.activeOffsetX([-10, 10]).failOffsetY([-10, 10]);
            gesture.config.touchAction = 'pan-y';
          }}
          style={{ width, height: slideHeight }}
        />
        {slides.length > 1 && (
          <>
            <Arrow to="left" onPress={() => carousel.current?.prev()} />
            <Arrow to="right" onPress={() => carousel.current?.next()} />
          </>
        )}
        {!isExample && <PrimaryPictureButton slide={shown} onPress={pin} />}
        {shown && shown !== 'add' && !shown.isPlaceholder && (
          <Touchable
            accessibilityLabel="asset-image-carousel-magnify"
            onPress={() => {
              logClickEvent('asset-image-carousel-magnify-button-clicked');
              view(shown.url);
            }}
            hitSlop={10}
            style={styles.magnifier}
          >
            <Picture name="magnifier-black" size={22} />
          </Touchable>
        )}
      </View>
      <CarouselDots count={slides.length} index={index} />
    </View>
  );
}

const view = (imageLink: string) =>
  dispatch(['show-content', { category: 'image', mediaType: 'image', imageLink }]);

/**
 * Each time the user asks for the photo of the product's label, scrolls to the photo and
 * then opens it in full size.
 */
function useLabelRequests(
  requests: number,
  item: Item | undefined,
  pictures: readonly Slide[],
  carousel: RefObject<CarouselRef | null>,
) {
  // The count at mounting, which never changes afterwards. Requests made before that are not
  // repeated: mounted with 2, the hook stays quiet until the count is 3.
  const [before] = useState(requests);
  const label = item && labelPhotoOf(item);
  const snap = useEffectEvent(() => {
    // Searches the pictures without the "add" slide. That slide comes last, so the positions are
    // the same as in the carousel. A label that is not among them gives -1 and no scrolling.
    const index = pictures.findIndex(slide => slide !== 'add' && slide.id === label?.id);
    if (index >= 0) carousel.current?.scrollTo({ index, animated: false });
  });
  const magnify = useEffectEvent(() => {
    // Does not depend on the scrolling: a label with a link is opened even if it has no slide.
    if (label?.link) view(label.link);
  });
  useEffect(() => {
    if (requests === before) return;
    // Scrolls after half a second and opens the photo after a full one, so the carousel is already
    // in place behind it. A new request within that time clears both timers and starts over.
    const timers = [setTimeout(() => snap(), 500), setTimeout(() => magnify(), 1000)];
    return () => timers.forEach(clearTimeout);
  }, [requests, before]);
}

/**
 * The strip is as high as the frame, but `box-none` lets touches beside the button through to the
 * carousel. The computed key pins the strip to the left or the right edge.
 */
const Arrow = ({ to, onPress }: { to: 'left' | 'right'; onPress: () => void }) => (
  <View pointerEvents="box-none" style={[styles.edge, { [to]: 0 }]}>
    <Touchable accessibilityLabel={`asset-image-carousel-arrow-${to}`} onPress={onPress} style={styles.arrow}>
      <View style={styles.arrowGround}>
        <Picture name={`arrow-${to}-icon`} size={20} />
      </View>
    </Touchable>
  </View>
);

/**
 * Must stay above the styles, which read it while the module loads. The slide width depends on it
 * too.
 */
const margin = 15;
const styles = StyleSheet.create({
  carousel: { margin, marginTop: 30, paddingBottom: 20 },
  frame: { ...borderedBoxStyle, overflow: 'hidden' },
  // As high as a slide with the border of its frame.
  loading: { height: slideHeight + 2, alignItems: 'center', justifyContent: 'center' },
  edge: { position: 'absolute', top: 0, bottom: 0, justifyContent: 'center' },
  arrow: { padding: 15 },
  // Visible on white and on dark pictures.
  arrowGround: { padding: 5, borderRadius: 15, backgroundColor: 'rgba(32, 38, 45, 0.4)' },
  magnifier: {
    position: 'absolute',
    right: 6,
    bottom: 6,
    padding: 5,
    borderRadius: 16,
    backgroundColor: 'rgba(255, 255, 255, 0.8)',
  },
});
