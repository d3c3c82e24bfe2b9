/*
 * These documents read and change the record of the signed-in user: profile, email, account
 * removal, data export and referrals. A constant only describes a request, and nothing is sent
 * until it is handed to the client. When a text spreads a fragment, that fragment must also be in
 * the array after the text. The plain `id` in an answer is the key of the user in the cache.
 * `ProfileUpdate` puts a uuid there instead, so its answer must stay out of the cache.
 */
import { graphql } from '../graphql';
import { Address } from './fragments';
import { NotificationsFragments } from './notifications';

/** The data of the signed-in user that is loaded at launch. */
export const InitialDataQuery = graphql(
  `
    query InitialDataQuery {
      me {
        id
        anonymous
        firstName
        lastName
        email
        website
        companyName
        tagLine
        professionName
        officePhone
        mobilePhone
        ordersLink
        property {
          uuid
        }
        rendoPromoData {
          eligible
          offerID
          rules
        }
        personImage {
          id
          imageLink(dimensions: {height: 54, width: 54})
          link
        }
        companyImage {
          id
          imageLink(dimensions: {height: 54, width: 54})
          link
        }
        apps {
          id
          deviceToken
        }
        address {
          ...Address
        }
        notifications(limit: 100) {
          ...NotificationsFragments
        }
        createdAt
        referralLink
        proReferralLink
        proReferralLinkPath
        assetCount
        propertyCount
      }
    }
  `,
  [Address, NotificationsFragments],
);

/**
 * Every field here is also in `InitialDataQuery`. If that answer is in the cache, a cache-first
 * read of this query needs no request.
 */
export const AccountQuery = graphql(`
  query AccountQuery {
    me {
      id
      anonymous
      firstName
      lastName
      email
      referralLink
      proReferralLink
      proReferralLinkPath
      createdAt
    }
  }
`);

/**
 * The answer is a bare value without an id. Apollo would cache it per `email` argument, so a
 * caller that needs the current state must ask the network.
 */
export const CheckEmail = graphql(`
  query checkEmail($email: String!) {
    emailAddressAvailable(email: $email)
  }
`);

/**
 * `$email` is required even when only a name changes, so send the current one along. The plain
 * `id` lets the answer update the cached user.
 */
export const MeUpdate = graphql(`
  mutation MeUpdate($firstName: String, $lastName: String, $email: String!) {
    me_update(firstName: $firstName, lastName: $lastName, email: $email) {
      id
      firstName
      lastName
      email
    }
  }
`);

/** Changes the profile of a professional. In the answer, `id` is the user's uuid. */
export const ProfileUpdate = graphql(
  `
    mutation persistence_queries__profile_update_($firstName: String, $personImageLink: URL, $professionName: String, $lastName: String, $companyImageLink: URL, $mobilePhone: String, $tagLine: String, $proReferralLinkPath: String, $officePhone: String, $email: String!, $companyName: String, $address: StreetAddressInput, $website: String) {
      me_update(
        address: $address
        email: $email
        personImageLink: $personImageLink
        mobilePhone: $mobilePhone
        firstName: $firstName
        tagLine: $tagLine
        professionName: $professionName
        lastName: $lastName
        proReferralLinkPath: $proReferralLinkPath
        website: $website
        companyImageLink: $companyImageLink
        companyName: $companyName
        officePhone: $officePhone
      ) {
        id: uuid
        firstName
        lastName
        professionName
        companyName
        website
        tagLine
        mobilePhone
        officePhone
        personImage {
          link: imageLink(dimensions: {width: 220, height: 188})
        }
        companyImage {
          link: imageLink(dimensions: {width: 220, height: 188})
        }
        address {
          ...Address
        }
        proReferralLinkPath
        proReferralLink
        referralLink
        email
      }
    }
  `,
  [Address],
);

/**
 * There is no variable for the user: the request itself has to identify the account. The returned
 * `id` does not remove the user from the cache.
 */
export const CurrentUserDelete = graphql(`
  mutation {
    me_delete {
      id
    }
  }
`);

/**
 * The answer carries only `success`. The exported data is not part of it.
 */
export const RequestUserAssetExport = graphql(`
  mutation {
    requestUserAssetExport {
      success
    }
  }
`);

/**
 * `$referrerId` is a `UUID`, so pass the referrer's `uuid` and not the plain `id`. `$referralType`
 * is sent as the argument `type`.
 */
export const UserReferralCreate = graphql(`
  mutation user_referral_create($referrerId: UUID!, $referralType: UserReferralType!) {
    userReferral_create(referrerId: $referrerId, type: $referralType) {
      userReferral {
        id
        referrerEmail
        refereeEmail
      }
    }
  }
`);
