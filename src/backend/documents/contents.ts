/** Files, links and notes. */
import { graphql } from '../graphql';
import { AssetFields, AssetGroupNameFields } from './assetFields';
import { Address, EntityIdFields, TimelineTaskFields } from './fragments';

/**
 * `parent` can be of several types, and the inline fragments add fields by type. A group brings
 * its name, an item brings only `sample`, and a home brings nothing beyond `EntityIdFields`. Code
 * that reads `parent.name` must therefore expect it to be absent.
 */
const ContentFields = graphql(
  `
    fragment ContentFields on Content {
      ...EntityIdFields
      title
      description
      link
      category
      curated
      mediaType
      createdAt
      parent {
        ...EntityIdFields
        ... on AssetGroup {
          ...AssetGroupNameFields
        }
        ... on Asset {
          sample
        }
      }
    }
  `,
  [EntityIdFields, AssetGroupNameFields],
);

/**
 * Without `$category` or `$curated`, that filter is not sent at all. If the uuid belongs to
 * something other than a `Property`, the inline fragment does not match and `entity` arrives
 * without these fields.
 */
export const AllContents = graphql(
  `
    query AllContents($curated: Boolean, $id: UUID!, $category: ContentCategory) {
      entity: lookupEntity(typeName: "Property", uuid: $id) {
        ... on Property {
          ...EntityIdFields
          contents(recursive: true, category: $category, curated: $curated) {
            ...ContentFields
          }
        }
      }
    }
  `,
  [EntityIdFields, ContentFields],
);

/**
 * Items arrive nested in their groups, and both have a uuid in `id`. Take the plain id of an item
 * from `assetId`.
 */
export const AllAssets = graphql(
  `
    query AllAssets($id: UUID!) {
      entity: lookupEntity(typeName: "Property", uuid: $id) {
        ... on Property {
          ...EntityIdFields
          assetGroups {
            ...AssetGroupNameFields
            assets {
              ...persistence_queries__asset_fields
            }
          }
        }
      }
    }
  `,
  [EntityIdFields, AssetGroupNameFields, AssetFields],
);

/** Everything in a home that the search covers. */
const SearchedPropertyFields = graphql(
  `
    fragment SearchedPropertyFields on Property {
      ...EntityIdFields
      serviceProviders {
        id
        uuid
        firstName
        lastName
        professionName
        companyName
        email
        website
        note
      }
      timeline(includeNullDueDate: true) {
        ...TimelineTaskFields
      }
      contents(recursive: true, curated: false) {
        ...ContentFields
      }
      assetGroups {
        ...AssetGroupNameFields
        assets {
          ...persistence_queries__asset_fields
        }
      }
    }
  `,
  [EntityIdFields, TimelineTaskFields, ContentFields, AssetGroupNameFields, AssetFields],
);

/**
 * The operation name is `AllAssets`, as in the documents before and after this one. Code that
 * picks queries by operation name cannot tell the three apart, so refer to the constant instead.
 */
export const AllContentForProperty = graphql(
  `
    query AllAssets($id: UUID!) {
      entity: lookupEntity(typeName: "Property", uuid: $id) {
        ...SearchedPropertyFields
      }
    }
  `,
  [SearchedPropertyFields],
);

/**
 * There is no variable, because the query starts at `me` and follows the property rights to each
 * home. Each `property` has the same shape as `entity` in `AllContentForProperty`, so the same
 * code can read both.
 */
export const AllContentForProperties = graphql(
  `
    query AllAssets {
      me {
        ...EntityIdFields
        propertyRights {
          ...EntityIdFields
          property {
            ...SearchedPropertyFields
          }
        }
      }
    }
  `,
  [EntityIdFields, SearchedPropertyFields],
);

/**
 * The thumbnail has the same size, 220 by 188, as in the answers to `ContentCreate` and
 * `ContentUpdate`.
 */
export const ContentQuery = graphql(
  `
    query ContentQuery($id: UUID!) {
      entity: lookupEntity(typeName: "Content", uuid: $id) {
        ... on Content {
          ...ContentFields
          thumbnailLink: imageLink(dimensions: {width: 220, height: 188})
        }
      }
    }
  `,
  [ContentFields],
);

/**
 * The files of a home, a group or an item. If `ContentCreate` gets no answer, the backend may have created
 * the file all the same. So a retry first looks for the file with this query. If it finds the file, it uses
 * it like an answer to `ContentCreate`. That is why both documents must select the same fields of a file.
 */
export const PlaceContentsQuery = graphql(`
  query PlaceContentsQuery($uuid: UUID!, $typeName: String!, $category: ContentCategory!, $recursive: Boolean) {
    entity: lookupEntity(uuid: $uuid, typeName: $typeName) {
      ... on Contented {
        contents(category: $category, curated: false, recursive: $recursive) {
          id
          uuid
          curated
          title
          description
          link
          imageLink(dimensions: {height: 70, width: 70})
          thumbnailLink: imageLink(dimensions: {width: 220, height: 188})
          category
          mediaType
        }
      }
    }
  }
`);

/**
 * Documents must spread this by the name in the text, which ends in `Fix`. GraphQL rejects one
 * field with different arguments under a single name, so each category needs its own alias. Apollo
 * stores a list by field and arguments: `images` updates the cached `contents` with category
 * `image`, but not the lists of `PlaceContentsQuery`, which also pass `curated`.
 */
const ContentMutationPayloadFragment = graphql(`
  fragment ContentMutationPayloadFragmentFix on ContentMutationPayload {
    content {
      id
      uuid
      curated
      title
      description
      link
      imageLink(dimensions: {height: 70, width: 70})
      thumbnailLink: imageLink(dimensions: {width: 220, height: 188})
      category
      mediaType
    }
    contented {
      ... on Entity {
        id
        uuid
      }
      ... on Contented {
        images: contents(category: image) {
          id
        }
        nameplates: contents(category: nameplate) {
          id
        }
        videos: contents(category: video) {
          id
        }
        notes: contents(category: note) {
          id
        }
        receipts: contents(category: receipt) {
          id
        }
        documents: contents(category: document) {
          id
        }
        contents {
          id
        }
      }
    }
  }
`);

/**
 * `$link` is required for each category, notes included, so a file must be uploaded before this
 * call. A retry through `PlaceContentsQuery` needs the uuid and type name of the place as well as
 * `$contentedId`. That query asks for `curated: false`, so it is no help for a file created with
 * `$curated` true.
 */
export const ContentCreate = graphql(
  `
    mutation ContentCreate($contentedId: ID!, $curated: Boolean!, $title: String, $description: String, $link: URL!, $share: Boolean, $category: ContentCategory!) {
      content_create(
        contentedId: $contentedId
        curated: $curated
        title: $title
        description: $description
        link: $link
        share: $share
        category: $category
      ) {
        ...ContentMutationPayloadFragmentFix
      }
    }
  `,
  [ContentMutationPayloadFragment],
);

/** In the answer, `id` is a uuid, both in the file and in the home, group or item it belongs to. */
export const ContentUpdate = graphql(
  `
    mutation persistence_queries__content_update_($title: String, $contentedId: ID!, $description: String, $id: ID!, $link: URL!) {
      content_update(
        id: $id
        contentedId: $contentedId
        title: $title
        description: $description
        link: $link
      ) {
        content {
          ...EntityIdFields
          title
          description
          link
          category
          curated
          mediaType
          createdAt
          thumbnailLink: imageLink(dimensions: {width: 220, height: 188})
          imageLink(dimensions: {width: 690, height: 500})
          parent {
            ...EntityIdFields
            ... on AssetGroup {
              ...AssetGroupNameFields
            }
            ... on Asset {
              nickname
              sample
            }
            ... on Property {
              nickname
              uuid
              address {
                ...Address
              }
            }
          }
        }
        contented {
          ...EntityIdFields
          ... on Asset {
            primaryImage {
              id
              link
            }
          }
          ... on Contented {
            contents {
              ...EntityIdFields
            }
          }
        }
      }
    }
  `,
  [EntityIdFields, AssetGroupNameFields, Address],
);

/**
 * GraphQL demands at least one field of an object, and `__typename` is the smallest choice. The
 * answer does not say which file is gone, so the caller must take it out of loaded lists or load
 * them again.
 */
export const ContentDelete = graphql(`
  mutation persistence_queries__content_delete_($id: ID!) {
    content_delete(id: $id) {
      __typename
    }
  }
`);

/** Requests an address to which one file can be uploaded. */
export const GenerateFormDataUpload = graphql(`
  mutation GenerateFormDataUpload($mediaType: String!, $size: Int, $md5: String) {
    generateFormDataUpload(mediaType: $mediaType, size: $size, md5: $md5) {
      url
      method
      headers
      formData
      formDataFileUriPath
    }
  }
`);
