import { LinearGradient } from 'expo-linear-gradient';
import type { ViewProps } from 'react-native';
import { editionGradient } from './theme';

/**
 * A background in the edition's colours, from the upper left to the lower right. Mirrored, it goes from the
 * lower left to the upper right.
 */
export const EditionGradient = ({ isMirrored, ...props }: ViewProps & { isMirrored?: boolean }) => (
  <LinearGradient
    {...props}
    colors={editionGradient}
    start={{ x: 0, y: isMirrored ? 1 : 0 }}
    end={{ x: 1, y: isMirrored ? 0 : 1 }}
  />
);
