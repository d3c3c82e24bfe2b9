import { tagNamed, tagsSuggestedFor } from './catalogue';
import { groupsOf, nextSortOrder, placeAt, removeGroup } from './household';
import { Refusal } from './refusal';
import { findAuthorized } from './rights';
import { type Account, db, type Group, type Home } from './store';
import { nameUuid } from './store/nameUuid';

export function createGroup(home: Home, name: string): Group {
  return db.groups.add({
    home: home.uuid,
    name,
    sortOrder: nextSortOrder(db.groups.where('home', home.uuid)),
    sample: false,
    ignoredTags: [],
  });
}

const groupName = (name: string) => {
  if (!name.trim()) throw new Refusal(400, 'Please enter a name.');
  return name.trim();
};

export const addGroup = (account: Account, homeId: string, name: string) =>
  createGroup(findAuthorized(account, db.homes, homeId, 'change'), groupName(name));

export function updateGroup(account: Account, id: string, name: string, sortOrder?: number | null): Group {
  const group = findAuthorized(account, db.groups, id, 'change');
  const renamed = db.groups.change(group, { name: groupName(name) });
  const home = db.homes.get(group.home);
  if (home && typeof sortOrder === 'number') placeAt(db.groups, groupsOf(home), renamed, sortOrder);
  return renamed;
}

export function deleteGroup(account: Account, id: string): Group {
  const group = findAuthorized(account, db.groups, id, 'change');
  removeGroup(group);
  return group;
}

/**
 * Suggests items that usually belong in a group of this name. Leaves out the kinds of items that the group
 * already has, and those that the user has dismissed.
 */
export function suggestionsFor(group: Group) {
  // An item that is still being identified has no tag yet, so its kind is found by `tagName`.
  const present = new Set(
    db.items.where('group', group.uuid).map(({ tag, tagName }) => tag ?? tagNamed(tagName)?.uuid),
  );
  return tagsSuggestedFor(group.name)
    .filter(tag => !present.has(tag.uuid) && !group.ignoredTags.includes(tag.uuid))
    .map(tag => ({ uuid: nameUuid(`${group.uuid} ${tag.uuid}`), nickname: tag.name, parent: group, tag }));
}

export function ignoreSuggestion(account: Account, groupId: string, suggestionUuid: string): Group {
  const group = findAuthorized(account, db.groups, groupId, 'change');
  const suggestion = suggestionsFor(group).find(({ uuid }) => uuid === suggestionUuid);
  return suggestion
    ? db.groups.change(group, { ignoredTags: [...group.ignoredTags, suggestion.tag.uuid] })
    : group;
}
