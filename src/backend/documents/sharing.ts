/** Who else has access to a home, and to whom the home is being transferred. */
import { graphql } from '../graphql';
import { Address, SponsorFragment } from './fragments';

/**
 * The person who shares is a nested `originator` here, but the recipient's name and email are
 * fields of the request itself. The progress of the request is spread over four timestamps, not
 * held in one status field.
 */
export const PropertyShareFragment = graphql(`
  fragment PropertyShareFragment on PropertyShareRequest {
    id
    uuid
    createdAt
    updatedAt
    originator {
      id
      firstName
      lastName
      email
    }
    shareType
    email
    firstName
    lastName
    comment
    sentTimestamp
    openedTimestamp
    acceptedTimestamp
    expirationTimestamp
  }
`);

/**
 * Unlike in a share request, both people are flat fields with the prefixes `originator` and
 * `recipient`, and there is a single `status`. Code that lists both kinds together has to map the
 * names, for example `email` of a request to `recipientEmail` of an access.
 */
export const PropertyAccessFragment = graphql(`
  fragment PropertyAccessFragment on PropertyAccess {
    id
    uuid
    createdAt
    updatedAt
    originatorFirstName
    originatorLastName
    originatorEmail
    recipientEmail
    recipientFirstName
    recipientLastName
    status
    shareType
  }
`);

/** A home as the list of homes shows it. */
export const SharedPropertyFields = graphql(
  `
    fragment SharedPropertyFields on Property {
      id
      uuid
      nickname
      address {
        ...Address
      }
      propertyAccess {
        ...PropertyAccessFragment
      }
      propertyShareRequests {
        ...PropertyShareFragment
      }
      propertyRightRole
      propertyTransferRequest {
        id
        firstName
        lastName
        email
      }
      sponsors {
        ...SponsorFragment
      }
    }
  `,
  [Address, PropertyAccessFragment, PropertyShareFragment, SponsorFragment],
);

/**
 * The answer holds the access entry and also the home with its lists of accesses and requests, so
 * the listed home can be replaced without another query. `PropertyAccessFragment` is in the array
 * although `SharedPropertyFields` brings it along, because this text spreads it directly.
 */
export const PropertyAccessCreate = graphql(
  `
    mutation propertyAccess_create($propertyId: ID!, $shareType: PropertyShareType!, $email: String!, $firstName: String, $lastName: String) {
      propertyAccess_create(
        propertyId: $propertyId
        shareType: $shareType
        email: $email
        firstName: $firstName
        lastName: $lastName
      ) {
        propertyAccess {
          ...PropertyAccessFragment
        }
        property {
          ...SharedPropertyFields
        }
      }
    }
  `,
  [PropertyAccessFragment, SharedPropertyFields],
);

/**
 * Only the share type can be changed here; the recipient's email and name are not arguments.
 * `$propertyAccessId` takes the `id` of the entry, not its `uuid`.
 */
export const PropertyAccessEdit = graphql(
  `
    mutation propertyAccess_edit($propertyAccessId: ID!, $shareType: PropertyShareType!) {
      propertyAccess_edit(propertyAccessId: $propertyAccessId, shareType: $shareType) {
        property {
          ...SharedPropertyFields
        }
      }
    }
  `,
  [SharedPropertyFields],
);

/**
 * The revoked entry itself is not part of the answer, only its home.
 */
export const PropertyAccessRevoke = graphql(
  `
    mutation propertyAccess_revoke($propertyAccessId: ID!) {
      propertyAccess_revoke(propertyAccessId: $propertyAccessId) {
        property {
          ...SharedPropertyFields
        }
      }
    }
  `,
  [SharedPropertyFields],
);

/**
 * `$id` is the id of the home. The answer contains the request but not the home, so the caller has
 * to attach it to the right home. `comment` is returned here, while `SharedPropertyFields` leaves
 * it out.
 */
export const PropertyTransferRequest = graphql(`
  mutation property_transfer_request($id: ID!, $email: String!, $firstName: String, $lastName: String, $comment: String) {
    propertyTransferRequest_create(
      propertyId: $id
      email: $email
      firstName: $firstName
      lastName: $lastName
      comment: $comment
    ) {
      propertyTransferRequest {
        id
        firstName
        lastName
        email
        comment
      }
    }
  }
`);

/**
 * A request is cancelled through the id of its home, not through its own id. The returned home has
 * no id, so the caller must remember which one it asked for.
 */
export const PropertyTransferCancel = graphql(`
  mutation property_transfer_cancel($id: ID!) {
    propertyTransferRequest_cancel(propertyId: $id) {
      property {
        propertyTransferRequest {
          id
          firstName
          lastName
          email
        }
      }
    }
  }
`);
