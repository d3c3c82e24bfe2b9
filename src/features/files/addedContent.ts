/**
 * Who waits in a form until a file or task is added is led to it: the home, or the group's screen, opens its section
 * and scrolls there. Who has left the form sooner stays where they are.
 */
import type { Uuid } from '@/lib/ids';
import type { Place } from '@/state/places';
import { dispatch, type StorePart } from '@/store';
import type { SectionKey } from './sectionRows';

interface AddedContent {
  section: SectionKey;
  /** Absent for what was added to the home itself. */
  groupUuid?: Uuid;
}

declare module '@/state' {
  interface SessionState {
    addedContent?: AddedContent | null;
  }
}
declare module '@/store' {
  interface Events {
    /** Null once it was shown. */
    'content-added': [AddedContent | null];
  }
  interface Subs {
    'content-added': () => AddedContent | null | undefined;
  }
}

/** For a form that is still on top when its answer comes, and has the list of that place below it. */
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
