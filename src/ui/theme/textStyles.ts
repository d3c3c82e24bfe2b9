import type { TextStyle } from 'react-native';
import { byEdition } from '@/config';
import { colors } from './colors';
import { fonts } from './fonts';

const style = (fontFamily: string, fontSize = 15) => ({ fontFamily, fontSize, color: colors.ink });

/**
 * The text styles of the design. The design had three typefaces, which are still in the names ("proba",
 * "body", "display"). Figtree replaces all of them.
 */
const baseStyles = {
  probaLightText: style(fonts.light, 14),
  probaRegularText: style(fonts.regular),
  probaMediumText: style(fonts.medium),
  probaMediumItalicText: style(fonts.mediumItalic, 17),
  probaSemiboldText: style(fonts.semibold),
  probaBoldText: style(fonts.bold),
  bodyLightText: style(fonts.light),
  bodyRegularText: style(fonts.regular),
  bodyMediumText: style(fonts.medium),
  bodySemiboldText: style(fonts.semibold),
  displayLightText: style(fonts.light),
  displaySemiboldText: style(fonts.semibold),
};

export const textStyles = {
  ...baseStyles,
  /** For the headings of sections, mostly in capitals. */
  sectionLabelText: {
    ...baseStyles.probaSemiboldText,
    fontSize: 13,
    color: colors.secondaryText,
    letterSpacing: 1,
  },
  /** For the text below the picture of a tall card. Narrow letter spacing fits most names into one line. */
  cardCaptionText: {
    ...baseStyles.probaMediumText,
    fontSize: 14,
    letterSpacing: -0.2,
    paddingHorizontal: 2,
    textAlign: 'center',
  },
  photoBoxTitleText: {
    ...baseStyles.probaBoldText,
    color: colors.secondaryText,
    fontSize: 14,
    textAlign: 'center',
  },
  /** The number in a grey circle, which has the `countBubbleStyle`. */
  countBubbleText: { ...baseStyles.probaRegularText, fontSize: 11, color: colors.count },
} satisfies Record<string, TextStyle>;

export type TextKind = keyof typeof textStyles;

/**
 * For white text on `editionGradient`. In the Rendo edition of the app, the gradient is so light that the
 * text needs a shadow.
 */
export const onGradientTextStyle: TextStyle = {
  color: colors.surface,
  ...byEdition<TextStyle>({
    abodely: {},
    rendo: {
      textShadowColor: 'rgba(130, 60, 0, 0.55)',
      textShadowOffset: { width: 0, height: 1 },
      textShadowRadius: 10,
    },
  }),
};
