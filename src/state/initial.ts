import type { State } from '@/store';

/** The state at launch, before the stored values are restored. */
export const initialState = (): State => ({
  session: { online: true, id: '', toggled: {} },
  store: {},
  keystore: {},
  data: { queries: {}, mutations: {} },
  forms: {},
});
