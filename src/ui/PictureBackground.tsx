import type { ReactNode } from 'react';
import { ImageBackground, type StyleProp, StyleSheet, type ViewStyle } from 'react-native';
import { labelProps } from './labelProps';
import { type PictureName, pictureSource } from './pictures';

interface PictureBackgroundProps {
  name: PictureName;
  accessibilityLabel?: string;
  style?: StyleProp<ViewStyle>;
  children?: ReactNode;
}

/** A view with a picture as its background. The picture is cropped to fill the view. */
export const PictureBackground = ({ name, accessibilityLabel, ...props }: PictureBackgroundProps) => (
  <ImageBackground
    source={pictureSource(name)}
    resizeMode="cover"
    imageStyle={styles.picture}
    {...labelProps(accessibilityLabel)}
    {...props}
  />
);

const styles = StyleSheet.create({
  // Browsers would otherwise show the picture at its original size.
  picture: { width: '100%', height: '100%' },
});
