/** Counts what is in the user's homes, for the warnings before a home or the account is deleted. */
import { RequestFailure, runQuery } from '@/backend';
import type { Id } from '@/lib/ids';
import { isExampleGroup } from '@/state/places';

export interface HomeCounts {
  groups: number;
  items: number;
  providers: number;
  /** Photos, videos, documents, notes and receipts. */
  files: number;
}

const fileCounts = ['imagesCount', 'videosCount', 'documentsCount', 'notesCount', 'receiptsCount'] as const;
type WithFiles = Partial<Record<(typeof fileCounts)[number], number | null>>;

export interface CountedHome extends WithFiles {
  assetGroups?:
    | readonly (WithFiles & { name?: string | null; assets?: readonly WithFiles[] | null })[]
    | null;
  serviceProviders?: readonly unknown[] | null;
}

/** Leaves out the group of example items, with everything in it: the user did not create it. */
export function recordCountsOf(homes: readonly CountedHome[]): HomeCounts {
  const groups = homes.flatMap(home => home.assetGroups ?? []).filter(group => !isExampleGroup(group));
  const items = groups.flatMap(group => group.assets ?? []);
  const places: WithFiles[] = [...homes, ...groups, ...items];
  return {
    groups: groups.length,
    items: items.length,
    providers: homes.flatMap(home => home.serviceProviders ?? []).length,
    files: places
      .flatMap(place => fileCounts.map(kind => place[kind] ?? 0))
      .reduce((sum, count) => sum + count, 0),
  };
}

/**
 * Asks the backend for the total counts of these homes. Undefined if any home could not be counted: a number
 * that is too low would mislead the user.
 */
export async function fetchRecordCounts(propertyIds: readonly Id[]): Promise<HomeCounts | undefined> {
  try {
    const homes = await Promise.all(propertyIds.map(fetchCounted));
    return homes.every(home => home !== undefined) ? recordCountsOf(homes) : undefined;
  } catch (error) {
    if (error instanceof RequestFailure) return undefined;
    throw error;
  }
}

async function fetchCounted(id: Id): Promise<CountedHome | undefined> {
  const [contents, providers] = await Promise.all([
    runQuery('query/property-content-count', { id }),
    runQuery('query/service-providers-count', { selectedPropertyId: id }),
  ]);
  if (!contents.property || !providers.property) return undefined;
  return { ...contents.property, serviceProviders: providers.property.serviceProviders };
}
