import type { ComponentType } from 'react';
import { Gallery } from './Gallery';

/**
 * Returns the gallery of previews if the page's address contains `?stories`. Otherwise the gallery's code
 * does not even run, because the bundler (Metro) delays each import until its first use.
 */
export const askedGallery = (): ComponentType | undefined =>
  new URLSearchParams(location.search).has('stories') ? Gallery : undefined;
