/**
 * Holds the texts and category for each kind of link and picks one by route type; a type other
 * than 'videos' or 'parts', or none, gives page.
 */
const video = {
  header: 'ADD VIDEO TUTORIAL',
  intro: 'Add a link to Youtube or Vimeo.',
  category: 'video',
} as const;
const part = {
  header: 'ADD A PART OR ACCESSORY',
  intro: 'Add a link to a part or accessory.',
  category: 'product',
} as const;
const page = {
  header: 'ADD A TUTORIAL, TIP OR NOTE',
  intro: 'Add a link to Youtube or Vimeo, to a photo or PDF document, or any other webpage.',
  category: 'document',
} as const;

export const linkKindOf = (type: string | undefined) =>
  type === 'videos' ? video : type === 'parts' ? part : page;
