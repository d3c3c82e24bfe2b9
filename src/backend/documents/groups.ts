import { graphql } from '../graphql';
import { AssetFields, AssetGroupNameFields } from './assetFields';
import {
  AssetGroupFields,
  ContentFragment,
  EntityIdFields,
  SuggestedAssetFragment,
  TaskFields,
} from './fragments';

/** The groups of a home with their items: the answer that most screens read. */
export const AssetGroupsQuery = graphql(
  `
    query AssetGroupsQuery($propertyId: ID!) {
      property: entity(id: $propertyId) {
        ... on Property {
          id
          suggestedAssets {
            ...suggestedAssetFragment
          }
          assetGroups {
            ...AssetGroupFields
          }
          contents {
            ...contentFragment
          }
        }
      }
    }
  `,
  [SuggestedAssetFragment, AssetGroupFields, ContentFragment],
);

const AssetStatusSummaryDetailedFragment = graphql(`
  fragment AssetStatusSummaryDetailedFragment on AssetStatusSummary {
    warranty {
      neutral {
        assets {
          uuid
        }
      }
    }
    recall {
      recalled {
        assets {
          uuid
        }
      }
    }
    transcription {
      pending {
        assets {
          uuid
        }
      }
      rejected {
        assets {
          uuid
        }
      }
    }
    task {
      soon_due {
        assets {
          uuid
        }
      }
    }
  }
`);

const ContentFieldsWithId = graphql(
  `
    fragment persistence_queries__content_fields_with_id on Content {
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
          id: uuid
          name
          sample
        }
        ... on Asset {
          sample
        }
      }
    }
  `,
  [EntityIdFields],
);

/**
 * One group with its items, files and tasks. In the answer, the `id` of the group, of an item and of a file
 * is a uuid. An item's real id is in `assetId`.
 */
export const AssetGroupQuery = graphql(
  `
    query AssetGroupQuery($id: UUID!) {
      entity: lookupEntity(uuid: $id, typeName: "AssetGroup") {
        ... on AssetGroup {
          ...AssetGroupNameFields
          tasks {
            ...TaskFields
          }
          assets {
            ...persistence_queries__asset_fields
          }
          contents {
            ...persistence_queries__content_fields_with_id
          }
          assetStatusSummary {
            ...AssetStatusSummaryDetailedFragment
          }
          suggestedAssets {
            ...suggestedAssetFragment
          }
        }
      }
    }
  `,
  [
    AssetGroupNameFields,
    TaskFields,
    AssetFields,
    ContentFieldsWithId,
    AssetStatusSummaryDetailedFragment,
    SuggestedAssetFragment,
  ],
);

export const GroupAssetsQuery = graphql(`
  query GroupAssetsQuery($uuid: UUID!) {
    group: lookupEntity(uuid: $uuid, typeName: "AssetGroup") {
      ... on AssetGroup {
        id
        uuid
        assets {
          id
          uuid
          tagName
          nickname
          manufacturerName
          modelNumber
        }
      }
    }
  }
`);

const AssetGroupMutationPayloadFragment = graphql(`
  fragment AssetGroupMutationPayloadFragment on AssetGroupMutationPayload {
    property {
      id
      assetGroups {
        id
      }
    }
    assetGroup {
      groupId: id
      id: uuid
    }
  }
`);

export const AssetGroupCreate = graphql(
  `
    mutation AssetGroupCreate($propertyId: ID!, $name: String!) {
      assetGroup_create(propertyId: $propertyId, name: $name) {
        ...AssetGroupMutationPayloadFragment
      }
    }
  `,
  [AssetGroupMutationPayloadFragment],
);

export const AssetGroupUpdate = graphql(`
  mutation AssetGroupUpdate($id: ID!, $name: String!, $sortOrder: Int) {
    assetGroup_update(id: $id, name: $name, sortOrder: $sortOrder) {
      assetGroup {
        id
        name
      }
    }
  }
`);

export const AssetGroupDelete = graphql(
  `
    mutation AssetGroupDelete($id: ID!) {
      assetGroup_delete(id: $id) {
        property {
          assetGroups {
            ...AssetGroupFields
          }
        }
      }
    }
  `,
  [AssetGroupFields],
);

/** `assetId` is the `uuid` of an entry in the group's `suggestedAssets`. */
export const IgnoreSuggestedAsset = graphql(`
  mutation assetGroup_ignoreSuggestedAsset($groupId: UUID!, $assetId: UUID!) {
    assetGroup_ignoreSuggestedAsset(groupId: $groupId, assetId: $assetId) {
      property {
        id
      }
    }
  }
`);
