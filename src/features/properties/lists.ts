/**
 * The state holds several copies of a home. These functions find all of them, to compare, change or remove
 * them. `db` is an event handler's draft of the state.
 */
import type { ListedProperty } from '@/backend';
import type { AnyId } from '@/lib/ids';
import { isEqual } from '@/lib/isEqual';
import { homesOf } from '@/state/household';
import { answerIn } from '@/state/shared';
import type { AnyEvent, State } from '@/store';

/** Some fields of a home, such as those that were changed. Only `id` is always there. */
export type HomeFields = Partial<ListedProperty> & { id: AnyId };

const copiesOf = (db: State, id: AnyId) =>
  [
    ...homesOf(answerIn(db, 'properties')?.data?.me),
    ...(db.outline?.properties ?? []),
    db.store.selectedProperty,
    db.session.comingProperty,
  ].flatMap(copy => (copy?.id === id ? [copy] : []));

/** Fields that `fields` does not contain stay as they are. */
export function changeHome(db: State, fields: HomeFields): void {
  for (const copy of copiesOf(db, fields.id)) Object.assign(copy, fields);
}

/**
 * Compares `latest`, the homes in a new answer, with the loaded copies. If another member has changed a
 * home's name or address, returns the events that update all copies of that home.
 */
export const homeRenameEvents = (
  state: State,
  latest: readonly Pick<ListedProperty, 'id' | 'nickname' | 'address'>[],
): AnyEvent[] =>
  latest.flatMap(({ id, nickname, address }) => {
    const isOld = copiesOf(state, id).some(
      copy => copy.nickname !== nickname || !isEqual(copy.address, address),
    );
    const propertyData = { id, nickname, address };
    return isOld ? [['handle-create-update-property', { propertyData, isUpdate: true }]] : [];
  });

export function removeHome(db: State, id: AnyId): void {
  const outline = db.outline?.properties.find(home => home.id === id);
  for (const room of outline?.assetGroups ?? []) {
    delete answerIn(db, ['asset-group', room])?.data;
    for (const { uuid } of db.outline?.groupsByUuid[room]?.assets ?? [])
      delete answerIn(db, ['asset', uuid])?.data;
  }
  const me = answerIn(db, 'properties')?.data?.me;
  if (me?.propertyRights) me.propertyRights = me.propertyRights.filter(right => right.property?.id !== id);
  const searched = answerIn(db, 'all-content-for-properties')?.data?.me;
  if (searched?.propertyRights && outline)
    searched.propertyRights = searched.propertyRights.filter(({ property }) => property?.id !== outline.uuid);
  if (db.outline) db.outline.properties = db.outline.properties.filter(home => home.id !== id);
  if (db.store.selectedProperty?.id === id) db.store.selectedProperty = null;
  if (db.session.comingProperty?.id === id) db.session.comingProperty = null;
}
