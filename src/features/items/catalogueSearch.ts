/** Names of the catalogue that resemble what is being typed. A keyboard adds a blank to a suggested word. */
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
/** What things are: "Dishwasher". */
export const searchItemKinds = (term: string) => searchNames(term, 'Tag');

export async function searchModels(manufacturerName: string, modelNumber: string) {
  const { searchModels: models } = await runQuery(
    'query/search-models',
    trimmed({ manufacturerName, modelNumber }),
  );
  return distinct(models?.map(model => model?.number));
}
