/**
 * The state holds several copies of the signed-in user. `changeUser` updates all of them. Event handlers pass
 * their draft of the state to it.
 */
import type { AnswerTo } from '@/backend';
import { meIn } from '@/state/household';
import { answerIn } from '@/state/shared';
import type { State } from '@/store';

type Saved<K extends 'mutation/account' | 'mutation/profile-update'> = NonNullable<AnswerTo<K>['me_update']>;
/** The backend's answer after the user's names or professional profile were saved. */
export type SavedUser = Saved<'mutation/account'> | Saved<'mutation/profile-update'>;

/**
 * Copies the saved fields to every copy of the user. The `id` is left out, because the backend sometimes
 * returns the uuid in that field.
 */
export function changeUser(db: State, { id: _, ...fields }: SavedUser): void {
  for (const copy of [meIn(db), answerIn(db, 'account')?.data?.me]) if (copy) Object.assign(copy, fields);
  const user = db.store.auth?.user;
  if (!user) return;
  user.firstName = fields.firstName ?? undefined;
  user.lastName = fields.lastName ?? undefined;
}
