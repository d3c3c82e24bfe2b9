/*
 * Reads and changes the list of service providers that belongs to a home. The queries start from
 * the id of the home, and so does creation, while update and deletion start from the id of the
 * provider. The three mutations share one fragment, which returns the home with its list of
 * providers, so a caller can take the new list from the answer instead of sending another query.
 */
import { graphql } from '../graphql';

/**
 * `entity` can return other types, so the list is requested under a condition on `Property`. For
 * another type the answer contains only `id`, and `serviceProviders` is absent.
 */
export const ServiceProvidersQuery = graphql(`
  query serviceProvidersQuery($selectedPropertyId: ID!) {
    property: entity(id: $selectedPropertyId) {
      id
      ... on Property {
        serviceProviders {
          id
          uuid
          firstName
          lastName
          professionName
          companyName
          mobilePhone
          homePhone
          officePhone
          iphonePhone
          otherPhone
          email
          website
          note
          readOnly
        }
      }
    }
  }
`);

/**
 * Requests just the ids, because the count is the length of the list: three providers arrive as
 * three objects with an `id`. There is no separate number in the answer.
 */
export const ServiceProvidersCountQuery = graphql(`
  query serviceProvidersQuery($selectedPropertyId: ID!) {
    property: entity(id: $selectedPropertyId) {
      id
      ... on Property {
        serviceProviders {
          id
        }
      }
    }
  }
`);

/**
 * The payload does not single out the provider that was created, changed or deleted. Its entries
 * also have fewer fields than those of `ServiceProvidersQuery`: `uuid`, `iphonePhone`,
 * `otherPhone` and `readOnly` are not requested here.
 */
const ServiceProviderMutationPayloadFragment = graphql(`
  fragment ServiceProviderMutationPayloadFragment on ServiceProviderMutationPayload {
    property {
      id
      serviceProviders {
        id
        firstName
        lastName
        professionName
        companyName
        mobilePhone
        homePhone
        officePhone
        email
        website
        note
      }
    }
  }
`);

/**
 * Only `$propertyId` is required. The schema accepts a provider without any name, so a rule such
 * as "a name or a company" has to be checked before the call.
 */
export const CreateServiceProvider = graphql(
  `
    mutation CreateServiceProvider($firstName: String, $lastName: String, $companyName: String, $professionName: String, $mobilePhone: String, $homePhone: String, $officePhone: String, $otherPhone: String, $iphonePhone: String, $email: String, $website: String, $note: String, $propertyId: ID!) {
      serviceProvider_create(
        firstName: $firstName
        lastName: $lastName
        companyName: $companyName
        professionName: $professionName
        mobilePhone: $mobilePhone
        homePhone: $homePhone
        officePhone: $officePhone
        otherPhone: $otherPhone
        iphonePhone: $iphonePhone
        email: $email
        website: $website
        note: $note
        propertyId: $propertyId
      ) {
        ...ServiceProviderMutationPayloadFragment
      }
    }
  `,
  [ServiceProviderMutationPayloadFragment],
);

/**
 * No `$propertyId` is needed, because the payload names the home. A variable that is left out is
 * not the same as null: with just `$id` and `$note`, the backend receives no other argument.
 */
export const UpdateServiceProvider = graphql(
  `
    mutation UpdateServiceProvider($firstName: String, $lastName: String, $companyName: String, $professionName: String, $mobilePhone: String, $homePhone: String, $officePhone: String, $otherPhone: String, $iphonePhone: String, $email: String, $website: String, $note: String, $id: ID!) {
      serviceProvider_update(
        firstName: $firstName
        lastName: $lastName
        companyName: $companyName
        professionName: $professionName
        mobilePhone: $mobilePhone
        homePhone: $homePhone
        officePhone: $officePhone
        otherPhone: $otherPhone
        iphonePhone: $iphonePhone
        email: $email
        website: $website
        note: $note
        id: $id
      ) {
        ...ServiceProviderMutationPayloadFragment
      }
    }
  `,
  [ServiceProviderMutationPayloadFragment],
);

/**
 * The deleted provider is not returned separately, so the caller must keep its id if it is needed
 * afterwards.
 */
export const DeleteServiceProvider = graphql(
  `
    mutation DeleteServiceProvider($id: ID!) {
      serviceProvider_delete(id: $id) {
        ...ServiceProviderMutationPayloadFragment
      }
    }
  `,
  [ServiceProviderMutationPayloadFragment],
);
