/** Where an item can move to. */
import type { AnswerTo } from '@/backend';
import type { Uuid } from '@/lib/ids';

type MoveAnswer = AnswerTo<'query/change-parent-screen-query'>;
type MovePropertyAnswer = NonNullable<
  NonNullable<NonNullable<MoveAnswer['me']>['propertyRights']>[number]['property']
>;
/** A group with its items, of any of the user's homes. */
export type MoveGroup = NonNullable<MovePropertyAnswer['assetGroups']>[number];
/** A home with the uuids of its groups. */
export type MoveProperty = Omit<MovePropertyAnswer, 'assetGroups'> & { assetGroups: Uuid[] };

declare module '@/store' {
  interface State {
    /** Where an item can move to, over all homes of the user. Kept when it cannot be loaded again. */
    moveTargets?: { properties: MoveProperty[]; groupsByUuid: Partial<Record<Uuid, MoveGroup>> };
  }
}
