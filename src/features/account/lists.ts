/** The signed-in user stands in several places of the state. Handlers pass their draft, and every copy follows. */
import type { AnswerTo } from '@/backend';
import { meIn } from '@/state/household';
import { answerIn } from '@/state/shared';
import type { State } from '@/store';

type Saved<K extends 'mutation/account' | 'mutation/profile-update'> = NonNullable<AnswerTo<K>['me_update']>;
/** What the backend answers when the names or the professional profile were saved. */
export type SavedUser = Saved<'mutation/account'> | Saved<'mutation/profile-update'>;

/** The fields that are not given stay. So does the `id`: the profile's answer has the uuid in its place. */
export function changeUser(db: State, { id: _, ...fields }: SavedUser): void {
  for (const copy of [meIn(db), answerIn(db, 'account')?.data?.me]) if (copy) Object.assign(copy, fields);
  const user = db.store.auth?.user;
  if (!user) return;
  user.firstName = fields.firstName ?? undefined;
  user.lastName = fields.lastName ?? undefined;
}
