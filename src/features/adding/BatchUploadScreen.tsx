/*
 * Collects up to ten photos for one home and sends them together. The photos are kept in the store
 * under the home's id: `addImages` dispatches what the user picked, the subscription brings it
 * back for display, and the submit button dispatches the home, not the photos. Leaving the screen
 * clears them.
 */
import { useEffect } from 'react';
import { Image, ScrollView, StyleSheet, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { pickPhotosAndVideos } from '@/device/pictures';
import { ReadOnlyHomeNotice } from '@/features/properties/ReadOnlyHomeNotice';
import { useHomeOfForm } from '@/features/properties/useHomeOfForm';
import { pickFiles } from '@/state/pickFiles';
import { useFlag } from '@/state/shared';
import { dispatch, useSub } from '@/store';
import { AddCard, colors, formWidthStyle, PrimaryButton, Text, UploadingIndicator } from '@/ui';

/**
 * Used for the count on the screen, for the Add card and for the number that the picker allows.
 */
const LIMIT = 10;

/** Adds many items at once, each from a photo of its label that is on the phone already. */
export function BatchUploadScreen() {
  const home = useHomeOfForm();
  const id = home?.id;
  const images = useSub('batch-uploader-payloads', id) ?? [];
  const sending = useFlag('batchUploadInProgress');
  // The flag is kept per home, so an upload for another home does not block this one.
  const isSending = id !== undefined && sending?.[id] === true;
  // False until the home is known, because the photos are stored under its id.
  const takesMore = id !== undefined && !isSending && images.length < LIMIT;
  const { bottom } = useSafeAreaInsets();

  // Does nothing on start and returns only a cleanup. React runs it when the screen unmounts and
  // also when `id` changes, in which case it still holds the old id and clears the photos of the
  // previous home.
  useEffect(() => {
    if (id) return () => dispatch(['clear-batch-loader-images', id]);
  }, [id]);

  const addImages = async () => {
    if (!id) return;
    // The remaining room: with 7 photos already there, the picker allows 3.
    const maxSelectedAssets = LIMIT - images.length;
    const files = await pickFiles(() => pickPhotosAndVideos({ mediaType: 'image', maxSelectedAssets }));
    // One dispatch per photo, in the order in which `pickFiles` returned them.
    for (const image of files) dispatch(['add-batch-loader-image', id, image]);
  };

  return (
    <View style={styles.page}>
      <ReadOnlyHomeNotice place={home} />
      <Text size={12} color={colors.secondaryText} align="center" style={styles.count}>
        {`${images.length} of ${LIMIT} images selected`}
      </Text>
      <ScrollView contentContainerStyle={styles.images}>
        {images.map(({ uri }) => (
          <Image key={uri} source={{ uri }} resizeMode="contain" style={styles.image} />
        ))}
        <AddCard
          size="small"
          label="ADD IMAGE"
          accessibilityLabel="batch-uploader-add-image"
          tone={takesMore ? 'outlined' : 'quiet'}
          disabled={!takesMore}
          onPress={addImages}
          style={styles.add}
        />
      </ScrollView>
      <View style={[styles.panel, { paddingBottom: Math.max(15, bottom) }]}>
        {isSending && <UploadingIndicator />}
        <PrimaryButton
          content="SUBMIT ALL IMAGES"
          accessibilityLabel="batch-uploader-execute-uploads"
          disabled={isSending || images.length === 0}
          onPress={() => home && dispatch(['send-batch-loader-upload', home])}
        />
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: colors.ground },
  count: { margin: 15 },
  images: { ...formWidthStyle, gap: 15, paddingHorizontal: 15, paddingBottom: 15 },
  image: { height: 140 },
  add: { alignSelf: 'center' },
  panel: { ...formWidthStyle, gap: 15, padding: 15, backgroundColor: colors.surface },
});
