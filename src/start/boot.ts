import type { StorePart } from '@/store';

declare module '@/store' {
  interface Events {
    /** The first event of every launch, handled before any other. */
    init: [];
  }
}
declare module '@/state' {
  interface SessionState {
    /** What the device last said: "active", "background" ... */
    appState?: string;
    /** After a longer absence: screens fetch again what they show. */
    contentOutdated?: boolean;
  }
}

export const bootPart: StorePart = {
  events: {
    init: ({ db, newId }) => {
      Object.assign(db.session, { online: true, id: newId(), appState: 'active', contentOutdated: false });
    },
  },
};
