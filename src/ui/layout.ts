import type { StyleProp, ViewStyle } from 'react-native';

/** Where a control stands. How it looks is its own business: it has kinds for that. */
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
