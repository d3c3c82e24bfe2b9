import { lowerCaseOrEmpty } from '@/lib/text';
import { type GroupKind, groupWordLists, vagueGroupKinds } from './groupKinds';
import { type SuggestedItems, suggestedItemsByGroup } from './kinds';

// In the order in which they are tried: the longest word says most ("half bath" before "bath").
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

/** The kind of group that a freely chosen name means. Remembered by name: every card asks at each render. */
export function groupKindOfName(name: string | null | undefined): GroupKind | undefined {
  const key = lowerCaseOrEmpty(name);
  if (!known.has(key)) known.set(key, words.find(({ pattern }) => pattern.test(key))?.kind);
  return known.get(key);
}

/** Key of the group's picture. Libraries have none of their own. */
export const groupPictureKey = (name: string | null | undefined) => {
  const kind = groupKindOfName(name);
  return kind && kind !== 'group/library' ? kind : 'group/not-found';
};

/** By tag uuid; undefined for a group that nothing is suggested for. */
export function suggestedItemsForGroupName(name: string | null | undefined): SuggestedItems | undefined {
  const kind = groupKindOfName(name);
  return kind && (suggestedItemsByGroup as Partial<Record<GroupKind, SuggestedItems>>)[kind];
}
