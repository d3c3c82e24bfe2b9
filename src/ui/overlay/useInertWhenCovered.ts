import type { Ref } from 'react';
import type { View } from 'react-native';

/** Does nothing on phones, where covered controls cannot be reached anyway. */
export const useInertWhenCovered = (_isCovered: boolean): Ref<View> | undefined => undefined;
