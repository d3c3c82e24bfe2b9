import { editionAccentColor, editionGradient, editionPrimaryColor } from '@/config';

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
  shadow: '#000000',
  /** Numbers in count bubbles. */
  count: '#161616',
  /** Text and outlines on ink. */
  onInk: '#F8F8F8',
  /** The dot that marks the chosen option of a list. */
  selectedDot: '#2BBCB5',

  /** The edition's own: highlighted texts and active marks. */
  primary: editionPrimaryColor,
  /** The edition's own: links, switched-on tracks, large titles. */
  accent: editionAccentColor,
} as const;

/** Four colours, from the upper left to the lower right. */
export { editionGradient };
