import type { State } from '@/store';

/** The state of a launch before anything was restored. */
export const initialState = (): State => ({
  session: { online: true, id: '', toggled: {} },
  store: {},
  keystore: {},
  data: { queries: {}, mutations: {} },
  forms: {},
});
