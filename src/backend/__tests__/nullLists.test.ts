/*
 * Checks `replaceNullLists` with plain answer objects and the document that describes each. The
 * null alone does not show whether a field is a list, so the function needs a query, mutation or
 * fragment beside the data.
 */
import { AllContentForProperties, PropertyAccessCreate } from '../documents';
import { PropertyBaseFragment } from '../documents/properties';
import { replaceNullLists } from '../nullLists';

test('null lists become empty lists at any depth, and nothing else changes', () => {
  const group = { name: 'Attic', assets: [{ nickname: null, tasks: null, recalls: [], model: null }] };
  const home = {
    serviceProviders: null,
    contents: null,
    assetGroups: [group, { name: 'Cellar', assets: null }],
  };
  // The second right has a null `property`, a single record: it must stay null, and the walk must
  // not fail on it.
  const answer = { me: { propertyRights: [{ property: home }, { property: null }] } };
  expect(replaceNullLists(AllContentForProperties, answer).me.propertyRights).toEqual([
    {
      property: {
        serviceProviders: [],
        contents: [],
        assetGroups: [
          { name: 'Attic', assets: [{ nickname: null, tasks: [], recalls: [], model: null }] },
          { name: 'Cellar', assets: [] },
        ],
      },
    },
    { property: null },
  ]);
});

test("a mutation's single record stays null even if a list has the same name", () => {
  const answer = { propertyAccess_create: { propertyAccess: null, property: { propertyAccess: null } } };
  expect(replaceNullLists(PropertyAccessCreate, answer)).toEqual({
    propertyAccess_create: { propertyAccess: null, property: { propertyAccess: [] } },
  });
});

test('a stored part of an answer gets its empty lists from its fragment', () => {
  // No query surrounds this data, so the fragment alone has to show that `tasks` is a list.
  expect(replaceNullLists(PropertyBaseFragment, { id: '1', tasks: null, contents: [] })).toEqual({
    id: '1',
    tasks: [],
    contents: [],
  });
});
