/** Suggestions while the user types: towns, brands, kinds of items, models. */
import { graphql } from '../graphql';
import { EntityIdFields } from './fragments';

/**
 * Turns a zip code into its town and state. The zip code is a string, so leading zeros survive:
 * "02134" stays five characters.
 */
export const ZipLookupQuery = graphql(`
  query ZipLookupQuery($zipcode: String!) {
    lookupZipcode(zipcode: $zipcode) {
      city
      state
    }
  }
`);

/**
 * `$type` is a single value that the query wraps in a list, so one request searches one type, and
 * a second type needs a second request. `transcriptionAvailable` is present only if the entity is
 * a `Tag`.
 */
export const EntitySearchQuery = graphql(`
  query EntitySearchQuery($term: String!, $type: SearchInputType!) {
    search(term: $term, types: [$type]) {
      value
      entity {
        id
        ... on Tag {
          id
          transcriptionAvailable
        }
      }
    }
  }
`);

/**
 * Only `$term` is required. An optional variable that is left out also leaves out its argument,
 * whereas null is sent as an explicit null.
 */
export const TagSearchQuery = graphql(`
  query TagSearchQuery($term: String!, $transcriptionAvailable: Boolean, $linkable: Boolean, $limit: Int, $minScore: Float) {
    searchTags(
      term: $term
      transcriptionAvailable: $transcriptionAvailable
      linkable: $linkable
      limit: $limit
      minScore: $minScore
    ) {
      id
      uuid
      name
    }
  }
`);

/**
 * The model number is required even if `$uuid` or `$manufacturerName` narrows the search.
 */
export const ModelSearchQuery = graphql(`
  query ModelSearchQuery($uuid: UUID, $manufacturerName: String, $modelNumber: String!, $limit: Int, $minScore: Float) {
    searchModels(
      uuid: $uuid
      manufacturerName: $manufacturerName
      modelNumber: $modelNumber
      limit: $limit
      minScore: $minScore
    ) {
      id
      uuid
      number
    }
  }
`);

/** Only checks whether a record exists. */
export const ExistenceQuery = graphql(`
  query ExistenceQuery($uuid: UUID!, $typeName: String!) {
    entity: lookupEntity(uuid: $uuid, typeName: $typeName) {
      uuid
    }
  }
`);

/**
 * Despite its name, `$id` takes the uuid. The type condition is needed to read `name` from the
 * general result of `lookupEntity`.
 */
export const TagQuery = graphql(
  `
    query TagQuery($id: UUID!) {
      entity: lookupEntity(typeName: "Tag", uuid: $id) {
        ... on Tag {
          ...EntityIdFields
          name
        }
      }
    }
  `,
  [EntityIdFields],
);
