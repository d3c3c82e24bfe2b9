/**
 * Which section a file that is being added will stand in. The home, or the group's screen, opens that
 * section when the file is there and scrolls to it.
 */
import type { Uuid } from '@/lib/ids';
import type { StorePart } from '@/store';
import type { SectionKey } from './sectionRows';

export interface AddingContent {
  section: SectionKey;
  /** Absent for a file of the home itself. */
  groupUuid?: Uuid;
}

declare module '@/state' {
  interface SessionState {
    addingContent?: AddingContent | null;
  }
}
declare module '@/store' {
  interface Events {
    /** The user starts to add a file or task; null once it was shown. */
    'adding-content': [AddingContent | null];
  }
  interface Subs {
    'adding-content': () => AddingContent | null | undefined;
  }
}

export const addingEvents = {
  'adding-content': ({ db }, adding) => {
    db.session.addingContent = adding;
  },
} satisfies StorePart['events'];

export const addingSubs = {
  'adding-content': state => state.session.addingContent,
} satisfies StorePart['subs'];
