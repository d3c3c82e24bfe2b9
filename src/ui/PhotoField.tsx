import { StyleSheet, useWindowDimensions, View } from 'react-native';
import type { PickedFile } from '@/device/pictures';
import { fitImageInSquare } from '@/lib/fitImageInSquare';
import type { LayoutStyle } from './layout';
import { Picture } from './Picture';
import type { PictureName } from './pictures';
import { RemoteImage } from './RemoteImage';
import { Text } from './Text';
import { Touchable } from './Touchable';
import { colors, formWidthStyle, photoBoxStyle } from './theme';

interface PhotoFieldProps {
  photo: PickedFile | undefined;
  /** The text in the empty box. Above the text is `picture`, or else a camera icon. */
  text: string;
  picture?: PictureName;
  accessibilityLabel: string;
  /** Read by the screen reader on phones, in place of the text. */
  spokenLabel?: string;
  onAdd: () => void;
  onRemove: () => void;
  style?: LayoutStyle;
}

/** A form's box for one photo. To replace the photo, the user removes it and adds another. */
export function PhotoField({
  photo,
  text,
  picture,
  accessibilityLabel,
  spokenLabel,
  onAdd,
  onRemove,
  style,
}: PhotoFieldProps) {
  const { width } = useWindowDimensions();
  if (!photo) {
    return (
      <Touchable
        accessibilityLabel={accessibilityLabel}
        spokenLabel={spokenLabel}
        onPress={onAdd}
        style={[styles.box, style]}
      >
        {picture ? <Picture name={picture} /> : <Picture name="photo-video-black" style={styles.faint} />}
        <Text kind="photoBoxTitleText">{text}</Text>
      </Touchable>
    );
  }
  const room = Math.min(width, formWidthStyle.maxWidth) - 68;
  const size = fitImageInSquare(photo, room) ?? { width: 240, height: 240 };
  return (
    <View style={[styles.box, style]}>
      <RemoteImage source={photo.uri} {...size} />
      <Touchable onPress={onRemove} style={styles.remove}>
        <Text kind="probaSemiboldText">REMOVE</Text>
      </Touchable>
    </View>
  );
}

const styles = StyleSheet.create({
  box: { ...photoBoxStyle, alignItems: 'center', gap: 10 },
  faint: { opacity: 0.5 },
  remove: {
    width: 120,
    padding: 10,
    alignSelf: 'flex-end',
    alignItems: 'center',
    borderWidth: 2,
    borderColor: colors.outline,
    borderRadius: 4,
  },
});
