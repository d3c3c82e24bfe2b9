/**
 * The backend may send null for an empty list. This module replaces these nulls by empty lists as soon as an
 * answer arrives, so that no other code has to handle them.
 */
import { ApolloLink } from '@apollo/client/link';
import type { DocumentNode, SelectionSetNode } from 'graphql';
import { map } from 'rxjs';
import type { introspection } from './schema-types';

type Types = introspection['types'];
type ListIn<Fields> = {
  [F in keyof Fields]: Fields[F] extends { type: { kind: 'LIST' } } ? F : never;
}[keyof Fields];
type ListField = {
  [N in keyof Types]: Types[N] extends { fields: infer Fields } ? ListIn<Fields> : never;
}[keyof Types];

/** The names of all fields that are lists. The compiler checks them against the schema. */
const lists: Record<ListField, true> = {
  additionalLinks: true,
  aliases: true,
  apps: true,
  assetGroups: true,
  assets: true,
  completionHistory: true,
  contents: true,
  images: true,
  nameplateLocatorHelp: true,
  notification_read: true,
  notifications: true,
  pills: true,
  products: true,
  propertyAccess: true,
  propertyRights: true,
  propertyShareRequests: true,
  questions: true,
  recalls: true,
  rendoPromoData: true,
  results: true,
  retailLinks: true,
  search: true,
  searchModels: true,
  searchTags: true,
  serviceProviders: true,
  sponsors: true,
  suggestedAssets: true,
  tags: true,
  tasks: true,
  timeline: true,
  videos: true,
};

/** The fields of an answer that are lists (`isList`), or that have lists further down (`inside`). */
type Lists = Map<string, { isList: boolean; inside?: Lists }>;

const listsOf = new WeakMap<DocumentNode, { found?: Lists }>();

function listsIn(document: DocumentNode): Lists | undefined {
  const known = listsOf.get(document);
  if (known) return known.found;
  const fragments = new Map(
    document.definitions.flatMap(one => (one.kind === 'FragmentDefinition' ? [[one.name.value, one]] : [])),
  );
  function collect(selected: SelectionSetNode, listsByName: Lists, depth: number): Lists | undefined {
    for (const selection of selected.selections) {
      if (selection.kind === 'FragmentSpread') {
        const fragment = fragments.get(selection.name.value);
        if (fragment) collect(fragment.selectionSet, listsByName, depth);
      } else if (selection.kind === 'InlineFragment') collect(selection.selectionSet, listsByName, depth);
      else {
        const name = (selection.alias ?? selection.name).value;
        const earlier = listsByName.get(name);
        const isList = depth >= 0 && selection.name.value in lists;
        const inside =
          selection.selectionSet && collect(selection.selectionSet, earlier?.inside ?? new Map(), depth + 1);
        if (isList || inside) listsByName.set(name, { isList, inside });
      }
    }
    return listsByName.size > 0 ? listsByName : undefined;
  }
  const [main] = document.definitions;
  const isMutation = main?.kind === 'OperationDefinition' && main.operation === 'mutation';
  // In a home, `propertyAccess` is a list. But at the second level of a mutation's answer, the field of this
  // name is a single record. So -2 excludes the top two levels of a mutation's answer.
  const found = main && 'selectionSet' in main && collect(main.selectionSet, new Map(), isMutation ? -2 : 0);
  const entry = { found: found || undefined };
  listsOf.set(document, entry);
  return entry.found;
}

/** There can be thousands of items, so this uses `forEach`. On phones, `for...of` is much slower. */
function fill(value: unknown, inside: Lists): void {
  if (Array.isArray(value)) value.forEach(one => void fill(one, inside));
  else if (value) {
    const fields = value as Record<string, unknown>;
    inside.forEach(({ isList, inside: deeper }, name) => {
      if (isList && fields[name] === null) fields[name] = [];
      else if (deeper) fill(fields[name], deeper);
    });
  }
}

/**
 * Replaces null lists by empty lists. This changes `data` itself, not a copy. `document` is the query,
 * mutation or fragment that selected the data.
 */
export function replaceNullLists<T>(document: DocumentNode, data: T): T {
  const inside = listsIn(document);
  if (inside) fill(data, inside);
  return data;
}

export const nullListsLink = new ApolloLink((operation, forward) =>
  forward(operation).pipe(
    map(result => {
      replaceNullLists(operation.query, 'data' in result ? result.data : undefined);
      return result;
    }),
  ),
);
