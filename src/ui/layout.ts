import type { StyleProp, ViewStyle } from 'react-native';

/**
 * The styles that a component accepts from outside: only its position and size. For its look it has props,
 * such as `kind`.
 */
export type LayoutStyle = StyleProp<
  Pick<
    ViewStyle,
    | 'margin'
    | 'marginTop'
    | 'marginBottom'
    | 'marginLeft'
    | 'marginRight'
    | 'marginHorizontal'
    | 'marginVertical'
    | 'flex'
    | 'flexGrow'
    | 'flexShrink'
    | 'flexBasis'
    | 'alignSelf'
    | 'width'
    | 'minWidth'
    | 'maxWidth'
    | 'position'
    | 'top'
    | 'right'
    | 'bottom'
    | 'left'
    | 'zIndex'
  >
>;
