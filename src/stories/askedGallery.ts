import type { ComponentType } from 'react';

/** The gallery of previews, when it is to show in place of the app. Phones' builds do not hold it. */
export const askedGallery = (): ComponentType | undefined => undefined;
