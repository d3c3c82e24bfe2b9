import type { ComponentType } from 'react';

/** Phone builds do not contain the gallery of previews. In browsers, it can replace the app. */
export const askedGallery = (): ComponentType | undefined => undefined;
