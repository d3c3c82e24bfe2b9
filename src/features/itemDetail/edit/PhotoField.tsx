/*
 * Shows a box that asks for a photo, or the picked photo with a button to remove it. The field
 * keeps no state: `photo` alone decides which of the two appears, so the owner must update it
 * after `onAdd` and `onRemove`.
 */
import { StyleSheet, useWindowDimensions, View } from 'react-native';
import type { PickedFile } from '@/device/pictures';
import { fitImageToScreenWidth } from '@/lib/fitImageToScreenWidth';
import { Picture, photoBoxStyle, RemoteImage, Text, Touchable } from '@/ui';

interface PhotoFieldProps {
  photo: PickedFile | undefined;
  /** What is wanted is a photo of the product's label. */
  isOfLabel: boolean;
  onAdd: () => void;
  onRemove: () => void;
}

export function PhotoField({ photo, isOfLabel, onAdd, onRemove }: PhotoFieldProps) {
  const { width } = useWindowDimensions();
  if (!photo) {
    return (
      <Touchable accessibilityLabel="add-item-button-add-photo" onPress={onAdd} style={styles.box}>
        {isOfLabel ? (
          <Picture name="nameplate-fixme" />
        ) : (
          <Picture name="photo-video-black" style={styles.faint} />
        )}
        <Text kind="photoBoxTitleText">{isOfLabel ? 'Product Label Photo' : 'Add a Photo'}</Text>
      </Touchable>
    );
  }
  // On a window 390 wide, the photo gets a width of 322 to fit into. If no size can be worked out
  // for it, it is shown as a square of 322 by 322.
  const size = fitImageToScreenWidth(photo, width - 68) ?? { width: width - 68, height: width - 68 };
  return (
    <View style={styles.box}>
      <RemoteImage source={photo.uri} {...size} />
      <Touchable onPress={onRemove} style={styles.remove}>
        <Text kind="probaSemiboldText">REMOVE</Text>
      </Touchable>
    </View>
  );
}

/**
 * `alignSelf` moves the REMOVE button to the end of the box, although the box centres its other
 * content.
 */
const styles = StyleSheet.create({
  box: { ...photoBoxStyle, marginHorizontal: 15, alignItems: 'center', gap: 10 },
  faint: { opacity: 0.5 },
  remove: {
    width: 120,
    padding: 10,
    alignSelf: 'flex-end',
    alignItems: 'center',
    borderWidth: 2,
    borderColor: '#CCCCCC',
    borderRadius: 4,
  },
});
