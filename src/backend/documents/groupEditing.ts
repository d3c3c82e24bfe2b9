/** The mutations of the screens that edit groups; they answer what is left there. */
import { graphql } from '../graphql';
import { AssetGroupFields } from './fragments';

export const GroupAssetDelete = graphql(
  `
    mutation AssetDelete($id: ID!) {
      asset_delete(id: $id) {
        property {
          id
          assetGroups {
            ...AssetGroupFields
          }
        }
      }
    }
  `,
  [AssetGroupFields],
);

export const GroupContentDelete = graphql(`
  mutation ContentDelete($id: ID!) {
    content_delete(id: $id) {
      contented {
        ... on Entity {
          id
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
  }
`);

export const GroupDelete = graphql(`
  mutation AssetGroupDelete($id: ID!) {
    assetGroup_delete(id: $id) {
      property {
        id
        assetGroups {
          id
        }
      }
      assetGroup {
        id
        name
      }
    }
  }
`);
