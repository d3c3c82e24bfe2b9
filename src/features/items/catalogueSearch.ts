/**
 * Searches the backend's product catalogue for brands, kinds of item and models that match the text being
 * typed. The text is trimmed, since phone keyboards add a space after a suggested word.
 */
import { runQuery } from '@/backend';
import { trimmed } from '@/lib/text';

type MaybeName = string | null | undefined;
const distinct = (names: readonly MaybeName[] | null | undefined) => [
  ...new Set((names ?? []).filter((name): name is string => !!name)),
];

async function searchNames(term: string, type: 'Manufacturer' | 'Tag') {
  const { search } = await runQuery('query/entity-search-query', { term: term.trim(), type });
  return distinct(search?.map(result => result?.value));
}
export const searchBrands = (term: string) => searchNames(term, 'Manufacturer');
/** Searches for kinds of item, such as "Dishwasher". */
export const searchItemKinds = (term: string) => searchNames(term, 'Tag');

export async function searchModels(manufacturerName: string, modelNumber: string) {
  const { searchModels: models } = await runQuery(
    'query/search-models',
    trimmed({ manufacturerName, modelNumber }),
  );
  return distinct(models?.map(model => model?.number));
}
