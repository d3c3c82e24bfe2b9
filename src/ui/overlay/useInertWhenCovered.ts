import type { Ref } from 'react';
import type { View } from 'react-native';

/** On phones nothing covered can be reached anyway. */
export const useInertWhenCovered = (_isCovered: boolean): Ref<View> | undefined => undefined;
