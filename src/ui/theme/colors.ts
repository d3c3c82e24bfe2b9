import { byEdition, editionAccentColor, editionGradient, editionPrimaryColor } from '@/config';

/** Colours by purpose. One-off colours stay with the component that uses them. */
export const colors = {
  /** Text, icons, dark buttons and panels. */
  ink: '#20262D',
  /** Cards, panels and sheets; text on dark surfaces. */
  surface: '#FFFFFF',
  /** Labels, section captions, hints, placeholders. */
  secondaryText: '#8F9296',
  /** Backgrounds of screens and sections, and the empty part of progress bars. */
  ground: '#F6F6F6',
  /** Input boxes, photo boxes, option lists, count bubbles. */
  fill: '#EAEAEA',
  /** Borders, dividers, the underline of a field at rest. */
  hairline: '#E2E2E2',
  /** Outlines of boxes and list rows, dashed placeholders. */
  outline: '#CCCCCC',
  /** Progress, the underline of a focused field, text to tap. */
  link: '#2B97DF',
  error: '#D7311F',
  /** Spinners, dark banners, and the text of coloured banners. */
  black: '#000000',
  /** Numbers in count bubbles. */
  count: '#161616',
  /** Text and outlines on a dark background, such as `ink`. */
  onInk: '#F8F8F8',
  /** The dot at the chosen option of a list, and the large titles of some pages. */
  teal: '#2BBCB5',
  /** The background of a banner that asks the user to do something. */
  warningGround: '#FFE14C',
  /** The background of a banner about something that is still in progress. */
  pendingGround: '#9FE6EC',
  /** Colours for a status, from good to bad. */
  good: '#A6E867',
  attention: '#FEB63F',
  alarm: '#EB712F',
  /** Loading bars, and some spinners. The two editions of the app differ here. */
  loading: byEdition({ abodely: '#2B97DF', rendo: '#F5B12E' }),

  /** Text and dots that stand out, such as an overdue date. The two editions of the app differ here. */
  primary: editionPrimaryColor,
  /** Switches that are on, and large titles. The two editions of the app differ here. */
  accent: editionAccentColor,
} as const;

/** Four colours, from the upper left to the lower right. */
export { editionGradient };
