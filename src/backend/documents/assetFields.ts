/*
 * Shared fragments describe an item, its group and its warranty state, so that several documents
 * select them alike. `AssetFields` spreads the other two, and a change to either one reaches every
 * document that spreads `AssetFields`. Spreads go by the name inside the GraphQL text, not by the
 * name of the constant.
 */
import { graphql } from '../graphql';
import { EntityIdFields } from './fragments';

/**
 * The group's uuid arrives as `id`. Unlike `AssetFields`, this fragment adds no second field for
 * the plain id.
 */
export const AssetGroupNameFields = graphql(
  `
    fragment AssetGroupNameFields on AssetGroup {
      ...EntityIdFields
      name
      createdAt
      sample
    }
  `,
  [EntityIdFields],
);

/**
 * It selects no id, so Apollo stores the state inside its item and not as a record of its own.
 */
export const WarrantyStateFragment = graphql(`
  fragment warrantyStateFragment on AssetWarrantyState {
    state
    approximate
    duration {
      unit
      value
    }
    expirationDate {
      day
      month
      year
    }
    expirationPeriod {
      unit
      value
    }
    expiration {
      days
      months
      years
    }
    durationBasis
  }
`);

/** An item as cards show it. In the answer, its uuid is in `id`, and its id in `assetId`. */
export const AssetFields = graphql(
  `
    fragment persistence_queries__asset_fields on Asset {
      ...EntityIdFields
      assetId: id
      nickname
      createdAt
      manufacturerName
      serialNumber
      tasks {
        uuid
        due
        completed
      }
      modelNumber
      sample
      tagName
      alertStatus
      rejectionCode
      recalls {
        ...EntityIdFields
        title
        description
        status
        match
        url
      }
      tag {
        ...EntityIdFields
        name
        homeAdvisorLink
      }
      model {
        tags {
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
      parent {
        ... on AssetGroup {
          ...AssetGroupNameFields
        }
      }
      warrantyState {
        ...warrantyStateFragment
      }
    }
  `,
  [EntityIdFields, AssetGroupNameFields, WarrantyStateFragment],
);
