import type { ReactNode } from 'react';
import { buttonStories } from './buttons';
import { cardStories } from './cards';
import { chromeStories } from './chrome';
import { fieldStories } from './fields';
import { movableCardStories } from './movableCards';
import { overlayStories } from './overlays';
import { photoStories } from './photos';
import { pictureStories } from './pictures';
import { screenStories } from './screens';
import { sectionStories } from './sections';

/** Renders one component or screen with sample data, ready to be tried out. */
export type Story = () => ReactNode;

/** Previews for developers, by name. In the browser: `?stories` lists them, `?stories=Buttons` opens one. */
export const stories: Record<string, Story> = {
  ...screenStories,
  ...pictureStories,
  ...cardStories,
  ...movableCardStories,
  ...sectionStories,
  ...buttonStories,
  ...fieldStories,
  ...overlayStories,
  ...chromeStories,
  ...photoStories,
};
