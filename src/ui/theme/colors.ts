import { byEdition, editionAccentColor, editionGradient, editionPrimaryColor } from '@/config';

/** Colours by purpose. One-off colours stay with the component that uses them. */
export const colors = {
  /** Text, icons, dark buttons and panels. */
  ink: '#20262D',
  /** Cards, panels and sheets; text on dark surfaces. */
  surface: '#FFFFFF',
  /** Labels, section captions, hints, placeholders. */
  secondaryText: '#8F9296',
  /** Grounds of screens and sections; the empty part of progress bars. */
  ground: '#F6F6F6',
  /** Input boxes, photo boxes, option lists, count bubbles, tracks. */
  fill: '#EAEAEA',
  /** Borders, dividers, the underline of a field at rest. */
  hairline: '#E2E2E2',
  /** Outlines of boxes and list rows, dashed placeholders. */
  outline: '#CCCCCC',
  /** Progress, the underline of a focused field, text to tap. */
  link: '#2B97DF',
  error: '#D7311F',
  /** Spinners, and text on the colours of banners. */
  black: '#000000',
  /** Numbers in count bubbles. */
  count: '#161616',
  /** Text and outlines on ink. */
  onInk: '#F8F8F8',
  /** The dot at the chosen option of a list, and the large titles of pages that explain. */
  teal: '#2BBCB5',
  /** The ground of a banner that asks for something. */
  warningGround: '#FFE14C',
  /** The ground of a banner that tells of something under way. */
  pendingGround: '#9FE6EC',
  /** Marks of how things stand, from good to bad. */
  good: '#A6E867',
  attention: '#FEB63F',
  alarm: '#EB712F',
  /** The edition's own: what shows that something is loading. */
  loading: byEdition({ abodely: '#2B97DF', rendo: '#F5B12E' }),

  /** The edition's own: highlighted texts and active marks. */
  primary: editionPrimaryColor,
  /** The edition's own: links, switched-on tracks, large titles. */
  accent: editionAccentColor,
} as const;

/** Four colours, from the upper left to the lower right. */
export { editionGradient };
