import type { Me } from '@/backend';
import { answerIn } from '@/state/generic';
import type { State } from '@/store';

/** The signed-in user's own record; undefined until the initial data are there. Handlers pass their draft to change it. */
export const meIn = (state: State): Me | null | undefined => answerIn(state, 'initial-data')?.data?.me;
