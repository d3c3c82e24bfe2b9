/** The items of a home that need attention. The variable `id` takes the uuid of the home. */
import { graphql } from '../graphql';

/**
 * The `id` of a parent group is really its uuid, because of the alias: a group with id 7 and uuid
 * U arrives as `parent.id` = U. The item and its image keep the usual `id` and `uuid`. If the
 * parent is not an `AssetGroup`, neither `id` nor `name` is requested for it.
 */
export const AssetFragment = graphql(`
  fragment AssetFragment on Asset {
    id
    uuid
    manufacturerName
    modelNumber
    nickname
    tagName
    parent {
      ... on AssetGroup {
        id: uuid
        name
      }
    }
    primaryImage {
      id
      uuid
      link
    }
  }
`);

/**
 * Each status has its own list of items, and nothing in the query stops an item from being in
 * several of them, so adding up the lengths may count it twice. The items have the same fields in
 * each list, except that recalled ones also carry the titles of their recalls.
 */
export const PropertyAssetStatusSummaryQuery = graphql(
  `
    query PropertyAssetStatusSummaryQuery($id: UUID!) {
      property: lookupEntity(typeName: "Property", uuid: $id) {
        ... on Property {
          uuid
          assetStatusSummary {
            recall {
              recalled {
                assets {
                  ...AssetFragment
                  recalls {
                    title
                  }
                }
              }
            }
            transcription {
              rejected {
                assets {
                  ...AssetFragment
                }
              }
            }
            task {
              soon_due {
                assets {
                  ...AssetFragment
                }
              }
              due {
                assets {
                  ...AssetFragment
                }
              }
              past_due {
                assets {
                  ...AssetFragment
                }
              }
            }
            warranty {
              neutral {
                assets {
                  ...AssetFragment
                }
              }
            }
            question {
              unread_reply {
                assets {
                  ...AssetFragment
                }
              }
            }
          }
        }
      }
    }
  `,
  [AssetFragment],
);

/**
 * A smaller version of the summary for tasks that are due or past due. `soon_due` is not
 * requested, so its absence does not mean that no task is due soon. The nesting is the same as in
 * the full summary, so the same code can read these two lists.
 */
export const PropertyAssetStatusSummaryTasksQuery = graphql(
  `
    query PropertyAssetStatusSummaryTasksQuery($id: UUID!) {
      property: lookupEntity(typeName: "Property", uuid: $id) {
        ... on Property {
          uuid
          assetStatusSummary {
            task {
              due {
                assets {
                  ...AssetFragment
                }
              }
              past_due {
                assets {
                  ...AssetFragment
                }
              }
            }
          }
        }
      }
    }
  `,
  [AssetFragment],
);

/**
 * Requests only the `neutral` warranty list, at the same path as in the full summary:
 * `property.assetStatusSummary.warranty.neutral.assets`.
 */
export const PropertyAssetStatusSummaryWarrantyQuery = graphql(
  `
    query PropertyAssetStatusSummaryWarrantyQuery($id: UUID!) {
      property: lookupEntity(typeName: "Property", uuid: $id) {
        ... on Property {
          uuid
          assetStatusSummary {
            warranty {
              neutral {
                assets {
                  ...AssetFragment
                }
              }
            }
          }
        }
      }
    }
  `,
  [AssetFragment],
);
