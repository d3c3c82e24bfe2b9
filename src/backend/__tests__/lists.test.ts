/*
 * Tests that `fillLists` uses a document to tell which null fields in an answer are lists, and
 * turns those into empty arrays. The answers are plain objects, passed in with the query, mutation
 * or fragment that describes them.
 */
import { AllContentForProperties, PropertyAccessCreate } from '../documents';
import { PropertyBaseFragment } from '../documents/properties';
import { fillLists } from '../lists';

test('a null list becomes an empty one, however deep it stands, and nothing else changes', () => {
  // `nickname` and `model` are null too, but stay null because they are no lists.
  const group = { name: 'Attic', assets: [{ nickname: null, tasks: null, recalls: [], model: null }] };
  const home = {
    serviceProviders: null,
    contents: null,
    assetGroups: [group, { name: 'Cellar', assets: null }],
  };
  const answer = { me: { propertyRights: [{ property: home }, { property: null }] } };
  expect(fillLists(AllContentForProperties, answer).me.propertyRights).toEqual([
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

test('what a mutation has made is no list, also where a list has the same name', () => {
  // The same field name occurs twice: the outer one holds a single record and stays null, the one
  // inside `property` becomes [].
  const answer = { propertyAccess_create: { propertyAccess: null, property: { propertyAccess: null } } };
  expect(fillLists(PropertyAccessCreate, answer)).toEqual({
    propertyAccess_create: { propertyAccess: null, property: { propertyAccess: [] } },
  });
});

test('a part of an answer that was stored is filled by its fragment', () => {
  expect(fillLists(PropertyBaseFragment, { id: '1', tasks: null, contents: [] })).toEqual({
    id: '1',
    tasks: [],
    contents: [],
  });
});
