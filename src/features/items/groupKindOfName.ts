import { lowerCaseOrEmpty } from '@/lib/text';
import { type GroupKind, groupWordLists, vagueGroupKinds } from './groupKinds';
import { type SuggestedItems, suggestedItemsByGroup } from './kinds';

// The words in the order in which they are tried: vague kinds last, longer words first
// ("half bath" before "bath").
const words = (Object.keys(groupWordLists) as GroupKind[])
  .flatMap(kind =>
    groupWordLists[kind].map(word => ({
      kind,
      length: word.length,
      vague: vagueGroupKinds.includes(kind),
      pattern: new RegExp(`\\b${word}s?\\b`),
    })),
  )
  .sort((a, b) => Number(a.vague) - Number(b.vague) || b.length - a.length);

const known = new Map<string, GroupKind | undefined>();

/**
 * Guesses the kind of a group from the name that the user gave it. Cached by name, since every card calls
 * this at each render.
 */
export function groupKindOfName(name: string | null | undefined): GroupKind | undefined {
  const key = lowerCaseOrEmpty(name);
  if (!known.has(key)) known.set(key, words.find(({ pattern }) => pattern.test(key))?.kind);
  return known.get(key);
}

/**
 * The key of the group's picture. The app has no picture for a library, so a library gets the picture for
 * unknown kinds of group.
 */
export const groupPictureKey = (name: string | null | undefined) => {
  const kind = groupKindOfName(name);
  return kind && kind !== 'group/library' ? kind : 'group/not-found';
};

/** The items that the app suggests for a group, by tag uuid. Undefined if it suggests none. */
export function suggestedItemsForGroupName(name: string | null | undefined): SuggestedItems | undefined {
  const kind = groupKindOfName(name);
  return kind && (suggestedItemsByGroup as Partial<Record<GroupKind, SuggestedItems>>)[kind];
}
