import type { ComponentType } from 'react';
import { Gallery } from './Gallery';

/** Without `?stories` the gallery is not named, so none of its modules runs. */
export const askedGallery = (): ComponentType | undefined =>
  new URLSearchParams(location.search).has('stories') ? Gallery : undefined;
