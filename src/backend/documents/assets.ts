/*
 * Items are loaded, created, changed and deleted through these documents. `AssetQuery` finds an
 * item by its uuid, while the mutations take an `ID!`, which is why the query selects both `id`
 * and `uuid`. Create, update and delete also return the groups of the home, so a caller gets the
 * new lists without a second request. Other mutations return little more than ids, and the screen
 * must load the item again to show their effect. Check the aliases before comparing or caching
 * ids: `parent` has the group's uuid in `id`.
 */
import { graphql } from '../graphql';
import { WarrantyStateFragment } from './assetFields';
import { Address, AssetContentFragment, AssetGroupFields, TaskFields, WarrantyFragment } from './fragments';

/** Everything the item screen shows. */
export const AssetQuery = graphql(
  `
    query AssetQuery($id: UUID!) {
      asset: lookupEntity(uuid: $id, typeName: "Asset") {
        ... on Asset {
          id
          uuid
          nickname
          serialNumber
          createdAt
          manufactureMonth
          manufactureYear
          primaryImage {
            uuid
            id
            imageLink
            link
            level
            mediaType
          }
          parent {
            ... on AssetGroup {
              id: uuid
              name
              sample
            }
          }
          contents {
            ...assetContentFragment
          }
          tasks {
            ...TaskFields
          }
          tagName
          modelNumber
          manufacturerName
          alertStatus
          transcriptionStatus
          contentStatus
          rejectionCode
          canAskQuestion
          assetHelpCenterAvailable
          recallState
          recalls {
            id
            title
            description
            status
            url
          }
          tag {
            id
            uuid
            name
            contents {
              ...assetContentFragment
            }
            homeAdvisorLink
          }
          model {
            id
            uuid
            questions {
              id
              text
            }
            manufacturerSupportPhone
            manufacturerSupportWebsite
            manufacturerRegistrationWebsite
            publicDbLink
            products {
              id
              uuid
              name
              primaryImage {
                id
                link: imageLink(dimensions: {width: 690, height: 500})
                image(dimensions: {width: 690, height: 500}) {
                  fileName
                  link
                  mediaType
                }
              }
              retailLinks {
                link
              }
            }
            tags {
              id
              homeAdvisorLink
              contents {
                id
              }
            }
            contents {
              ...assetContentFragment
            }
            encompassData {
              productCount
              modelPageLink
            }
            expectedLife {
              min {
                unit
                value
              }
              max {
                unit
                value
              }
            }
            replacementLink
          }
          purchase {
            store {
              name
              location
            }
            date {
              day
              month
              year
            }
            price
            salesTax
            shippingFee
            notes
          }
          installation {
            date {
              day
              month
              year
            }
            installer {
              id
              uuid
            }
          }
          manufactureDate {
            month
            year
          }
          age {
            months
            years
            days
          }
          expectedLifeElapsedPercentage
          expectedLifeRemaining {
            min {
              months
              years
              days
            }
            max {
              months
              years
              days
            }
          }
          manufacturerWarranty {
            ...warrantyFragment
            startDate {
              day
              month
              year
            }
          }
          extendedWarranty {
            ...warrantyFragment
            startDate {
              day
              month
              year
            }
            premium
            deductible
            provider
          }
          warrantyState {
            ...warrantyStateFragment
          }
        }
      }
    }
  `,
  [AssetContentFragment, TaskFields, WarrantyFragment, WarrantyStateFragment],
);

/** The groups and items in all of the user's homes, for example to choose where an item is moved to. */
export const ChangeParentScreenQuery = graphql(
  `
    query ChangeParentScreenQuery {
      me {
        propertyRights {
          property {
            id
            uuid
            nickname
            address {
              ...Address
            }
            assetGroups {
              id
              uuid
              name
              assetCount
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
      }
    }
  `,
  [Address],
);

/**
 * Only the group is required, so an item can start from a photo alone and get its other details
 * later. Both links are of type `URL`, so an image must be uploaded before this call. The new item
 * is in no cached list by itself; the `assets` list of the returned group is what can add it
 * there. Note that `link` has two meanings in the answer: in `asset.primaryImage` it is the image
 * at 100 by 100, but in `assetGroup.assets` it is the image's own `link` field.
 */
export const AssetCreate = graphql(
  `
    mutation AssetCreate($assetGroupId: ID!, $nameplateLink: URL, $imageLink: URL, $nickname: String, $serialNumber: String, $modelNumber: String, $manufacturerName: String, $tagName: String, $barCode: BarCodeInput) {
      asset_create(
        assetGroupId: $assetGroupId
        nameplateLink: $nameplateLink
        imageLink: $imageLink
        nickname: $nickname
        serialNumber: $serialNumber
        modelNumber: $modelNumber
        manufacturerName: $manufacturerName
        tagName: $tagName
        barCode: $barCode
      ) {
        asset {
          id
          uuid
          nickname
          tagName
          manufacturerName
          modelNumber
          primaryImage {
            id
            link: imageLink(dimensions: {width: 100, height: 100})
            image(dimensions: {width: 100, height: 100}) {
              fileName
              link
              mediaType
            }
          }
          alertStatus
          model {
            id
            products {
              id
            }
          }
        }
        assetGroup {
          id
          name
          assets {
            id
            primaryImage {
              id
              link
            }
            nickname
            serialNumber
            tagName
            modelNumber
            manufacturerName
            model {
              id
              products {
                id
              }
            }
          }
        }
        property {
          assetGroups {
            ...AssetGroupFields
          }
          id
        }
      }
    }
  `,
  [AssetGroupFields],
);

/**
 * Apollo does not remove a record because a mutation returns its id, so the deleted item stays in
 * the cache until it is evicted. What changes the screen is the group: its `assets` list replaces
 * the cached list under the same group id. That is why the list is selected here although only the
 * ids of its items are needed. `$id` is the plain id, not the uuid that `AssetQuery` takes.
 */
export const AssetDelete = graphql(
  `
    mutation AssetDelete($id: ID!) {
      asset_delete(id: $id) {
        asset {
          id
        }
        assetGroup {
          id
          assets {
            id
          }
        }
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

/**
 * The answer has ids only, so a cached `transcriptionStatus` keeps its old value. Load the item
 * again to see the new one; the returned `uuid` is what `AssetQuery` needs for that.
 */
export const AssetCancelTranscription = graphql(`
  mutation AssetCancelTranscription($id: ID!) {
    asset_cancelTranscription(id: $id) {
      asset {
        id
        uuid
      }
      assetGroup {
        id
        uuid
      }
    }
  }
`);

/**
 * Only `$id` is required. A variable that is left out is not passed to the backend, whereas `null`
 * is passed as a value, so send just the fields that change. The same group appears in the answer
 * under two ids: for a group with id 7 and uuid U, `parent.id` is U and `assetGroup.id` is 7.
 * Never compare these two, and do not let both become keys in the cache. The returned item does
 * not repeat `barCode`, `sortOrder` or `nameplateLink`, so a caller that needs them must keep what
 * it sent.
 */
export const AssetUpdate = graphql(
  `
    mutation AssetUpdate($modelNumber: String, $assetGroupId: ID, $serialNumber: String, $manufacturerName: String, $tagName: String, $id: ID!, $nickname: String, $transcriptionComment: String, $nameplateLink: URL, $requestTranscription: Boolean, $barCode: BarCodeInput, $manufactureDate: DateInput, $sortOrder: Int) {
      asset_update(
        id: $id
        assetGroupId: $assetGroupId
        manufacturerName: $manufacturerName
        modelNumber: $modelNumber
        nickname: $nickname
        serialNumber: $serialNumber
        tagName: $tagName
        transcriptionComment: $transcriptionComment
        nameplateLink: $nameplateLink
        requestTranscription: $requestTranscription
        barCode: $barCode
        manufactureDate: $manufactureDate
        sortOrder: $sortOrder
      ) {
        asset {
          id
          uuid
          nickname
          manufacturerName
          serialNumber
          modelNumber
          sample
          createdAt
          tagName
          transcriptionComment
          manufactureDate {
            month
            year
          }
          tag {
            id
            uuid
            name
            homeAdvisorLink
          }
          parent {
            ... on AssetGroup {
              id: uuid
              name
              sample
            }
          }
          model {
            id
            tags {
              id
              homeAdvisorLink
            }
          }
          primaryImage {
            id
            link: imageLink(dimensions: {width: 100, height: 100})
            image(dimensions: {width: 100, height: 100}) {
              fileName
              link
              mediaType
            }
          }
        }
        assetGroup {
          id
          name
        }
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

/** The same mutation as `AssetUpdate`, for what the user paid, who installed the item, and its warranties. */
export const AssetPurchaseUpdate = graphql(`
  mutation AssetUpdate($id: ID!, $purchase: PurchaseInput, $installation: InstallationInput, $manufacturerWarranty: WarrantyInput, $extendedWarranty: WarrantyInput) {
    asset_update(
      id: $id
      purchase: $purchase
      installation: $installation
      manufacturerWarranty: $manufacturerWarranty
      extendedWarranty: $extendedWarranty
    ) {
      asset {
        id
      }
    }
  }
`);

/**
 * `$contentId` may be left out, but `$assetId` may not. The answer does not include
 * `primaryImage`, so a cached item goes on showing the earlier image until it is loaded again with
 * `AssetQuery`.
 */
export const SetAssetPrimaryImage = graphql(`
  mutation setAssetPrimaryImage($assetId: ID!, $contentId: ID) {
    asset_setPrimaryImage(assetId: $assetId, contentId: $contentId) {
      asset {
        id
        uuid
      }
    }
  }
`);

/**
 * The variable is called `code`, but the backend's argument is `status`; callers must pass `code`.
 * The recall comes back under its plain `id`, as in `AssetQuery`, so a cached recall from there
 * gets the new status. `AssetFields` has the uuid in `id`, so recalls from that fragment do not
 * match this one by id.
 */
export const RecallStatusUpdate = graphql(`
  mutation RecallStatusUpdate($id: ID!, $code: RecallStatus!) {
    recall_statusUpdate(id: $id, status: $code) {
      recall {
        id
        title
        description
        status
        match
        url
      }
    }
  }
`);
