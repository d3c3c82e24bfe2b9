/** What the search can find, and which texts it looks through. */
import type { AnyFile, ItemCard, TimelineTask } from '@/backend';
import type { Uuid } from '@/lib/ids';
import { fullName, normalizeText } from '@/lib/text';
import { decodeUriAfterComma } from '@/lib/uri';
import type { SearchResultHome } from '@/state/searchResults';

type Provider = NonNullable<SearchResultHome['serviceProviders']>[number];

export type Hit = {
  /** Unique among the hits. */
  id: string;
  /** The texts of this record that can match a search. They are normalized, and separated by line breaks. */
  text: string;
} & (
  | { kind: 'item'; item: ItemCard }
  | { kind: 'file'; file: AnyFile }
  | { kind: 'provider'; provider: Provider; home: Uuid }
  | { kind: 'task'; task: TimelineTask }
);

/**
 * Joins the texts with line breaks. Otherwise a phrase could match where one text ends and the next begins.
 */
const textOf = (...texts: (string | null | undefined)[]) => texts.map(normalizeText).join('\n');

/**
 * Caches the hits of each list, and works them out again only if the list changes. A household can have tens
 * of thousands of records.
 */
function preparedOnce<T, A extends unknown[]>(prepare: (list: readonly T[], ...more: A) => Hit[]) {
  const known = new WeakMap<readonly T[], Hit[]>();
  return (list: readonly T[] | null | undefined, ...more: A): Hit[] => {
    if (!list) return [];
    const hits = known.get(list) ?? prepare(list, ...more);
    known.set(list, hits);
    return hits;
  };
}

const itemsOfGroup = preparedOnce((items: readonly ItemCard[]) =>
  items.map(item => {
    const { id, nickname, serialNumber, modelNumber, tagName, manufacturerName, tag } = item;
    const text = textOf(nickname, serialNumber, modelNumber, tagName, manufacturerName, tag?.name);
    return { kind: 'item', id, item, text };
  }),
);
export const itemHits = (groups: SearchResultHome['assetGroups'] | undefined) =>
  (groups ?? []).flatMap(({ assets }) => itemsOfGroup(assets));

export const fileHits = preparedOnce((files: readonly AnyFile[]) =>
  files
    .filter(({ parent }) => !parent?.sample)
    .map(file => {
      const { id, title, description, link, category } = file;
      const text = textOf(title, description, category === 'note' ? decodeUriAfterComma(link) : link);
      return { kind: 'file', id, file, text };
    }),
);

const providerHits = preparedOnce((providers: readonly Provider[], home: Uuid) =>
  providers.map(provider => {
    const { id, email, companyName, professionName, note, website } = provider;
    const text = textOf(email, companyName, professionName, note, website, fullName(provider));
    return { kind: 'provider', id, provider, home, text };
  }),
);

const taskHits = preparedOnce((tasks: readonly TimelineTask[]) =>
  tasks.map(task => ({ kind: 'task', id: task.uuid, task, text: textOf(task.title, task.description) })),
);

/** The items of all these homes, then their files, providers and tasks. */
export const hitsOfHomes = (homes: readonly SearchResultHome[]): Hit[] =>
  ([] as Hit[]).concat(
    ...homes.map(home => itemHits(home.assetGroups)),
    ...homes.map(home => fileHits(home.contents)),
    ...homes.map(home => providerHits(home.serviceProviders, home.id)),
    ...homes.map(home => taskHits(home.timeline)),
  );

function filterByWords(hits: readonly Hit[], words: string[], limit: number): Hit[] {
  const found: Hit[] = [];
  for (const hit of hits) {
    if (found.length === limit) break;
    if (words.every(word => hit.text.includes(word))) found.push(hit);
  }
  return found;
}

/**
 * First looks for the whole phrase. If no hit contains it, looks for hits that contain each of its words, for
 * example one word in the brand and one in the model. An empty search returns all hits, even more than
 * `limit`.
 */
export function filterHits(
  hits: readonly Hit[],
  typed: string,
  limit = Number.POSITIVE_INFINITY,
): readonly Hit[] {
  const phrase = normalizeText(typed);
  if (!phrase) return hits;
  const found = filterByWords(hits, [phrase], limit);
  return found.length ? found : filterByWords(hits, phrase.split(' '), limit);
}
