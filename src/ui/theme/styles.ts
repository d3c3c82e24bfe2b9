import { Platform, type ViewStyle } from 'react-native';
import { colors } from './colors';
import { defaultTileWidth } from './metrics';

const viewStyles = <T extends Record<string, ViewStyle>>(styles: T) => styles;

/** A shadow. Android calculates it from the elevation, the other platforms use the other three values. */
const raised = (elevation: number, offset: number, opacity: number, radius: number): ViewStyle =>
  Platform.OS === 'android'
    ? { elevation }
    : { boxShadow: `0 ${offset}px ${radius * 1.5}px rgba(0, 0, 0, ${opacity})` };

export const {
  borderBottomStyle,
  borderTopStyle,
  borderedBoxStyle,
  sectionDividerStyle,
  absoluteFillStyle,
  paddedFillStyle,
  formWidthStyle,
  listRowStyle,
  compactListRowStyle,
  photoBoxStyle,
  countBubbleStyle,
} = viewStyles({
  borderBottomStyle: { borderBottomWidth: 1, borderColor: colors.hairline },
  borderTopStyle: { borderTopWidth: 1, borderColor: colors.hairline },
  borderedBoxStyle: { borderWidth: 1, borderColor: colors.hairline, borderRadius: 3 },
  sectionDividerStyle: {
    borderTopWidth: 1,
    borderColor: colors.hairline,
    flex: 1,
    flexDirection: 'row',
    marginHorizontal: 15,
  },
  absoluteFillStyle: { position: 'absolute', left: 0, top: 0, right: 0, bottom: 0 },
  paddedFillStyle: { flex: 1, padding: 15 },
  /** On tablets, a form is a column in the middle, and little wider than on a phone. */
  formWidthStyle: { width: '100%', maxWidth: 500, alignSelf: 'center' },
  listRowStyle: {
    flexDirection: 'row',
    flex: 1,
    justifyContent: 'space-between',
    alignItems: 'center',
    paddingHorizontal: 15,
    paddingBottom: 15,
    paddingTop: 4,
  },
  compactListRowStyle: {
    flexDirection: 'row',
    flex: 1,
    justifyContent: 'space-between',
    alignItems: 'center',
    paddingVertical: 10,
    paddingHorizontal: 15,
  },
  /** The dashed box where the user adds photos or files to a form. */
  photoBoxStyle: {
    backgroundColor: colors.fill,
    padding: 18,
    borderWidth: 1,
    borderStyle: 'dashed',
    borderColor: colors.outline,
    marginVertical: 12,
  },
  countBubbleStyle: {
    width: 28,
    height: 28,
    borderRadius: 14,
    backgroundColor: colors.fill,
    marginHorizontal: 4,
    marginVertical: 10,
    alignItems: 'center',
    justifyContent: 'center',
  },
});

export const shadowCardStyle: ViewStyle = {
  backgroundColor: colors.surface,
  borderRadius: 3,
  ...raised(5, 1, 0.15, 3),
};
export const tallCardStyle: ViewStyle = { ...shadowCardStyle, height: 138, alignItems: 'center' };
/** Three of these cards fit in a row. */
export const tileCardStyle: ViewStyle = { ...tallCardStyle, width: defaultTileWidth };
/** A card as wide as the list that it is in, such as a task or a spare part. */
export const rowCardStyle: ViewStyle = {
  ...shadowCardStyle,
  height: 60,
  alignItems: 'flex-start',
  flex: 1,
};
export const raisedShadowStyle: ViewStyle = raised(8, 1, 0.15, 3);
