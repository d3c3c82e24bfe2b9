/**
 * Shows the user the file or task that a form has just added. When the form closes, the user is back on the
 * screen of a home or group. This screen opens the section with the new file or task, and scrolls to it.
 */
import type { Uuid } from '@/lib/ids';
import type { Place } from '@/state/places';
import { dispatch, type StorePart } from '@/store';
import type { SectionKey } from './sectionRows';

interface AddedContent {
  section: SectionKey;
  /** Absent if the file or task was added to the home itself, not to a group. */
  groupUuid?: Uuid;
}

declare module '@/state' {
  interface SessionState {
    addedContent?: AddedContent | null;
  }
}
declare module '@/store' {
  interface Events {
    /** null: the new content has been shown, or the user has left the screen. */
    'content-added': [AddedContent | null];
  }
  interface Subs {
    'content-added': () => AddedContent | null | undefined;
  }
}

/**
 * Makes the screen below the form open `section` and scroll to it. Call this only while the form is the top
 * screen, and only if the screen below shows this place.
 */
export const revealAddedContent = (section: string | undefined, { kind, uuid }: Place): void =>
  dispatch([
    'content-added',
    { section: section as SectionKey, groupUuid: kind === 'group' ? uuid : undefined },
  ]);

export const addedContentEvents = {
  'content-added': ({ db }, added) => {
    db.session.addedContent = added;
  },
} satisfies StorePart['events'];

export const addedContentSubs = {
  'content-added': state => state.session.addedContent,
} satisfies StorePart['subs'];
