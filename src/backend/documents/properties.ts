import { graphql } from '../graphql';
import { Address, ContentFragment, SponsorFragment, TaskFields } from './fragments';
import { SharedPropertyFields } from './sharing';

export const PropertyBaseFragment = graphql(
  `
    fragment PropertyBaseFragment on Property {
      id
      uuid
      timelineCount
      tasks {
        ...TaskFields
      }
      nickname
      createdAt
      address {
        ...Address
      }
      serviceProviders {
        id
      }
      sponsors {
        ...SponsorFragment
      }
      propertyTransferRequest {
        id
        firstName
        lastName
        email
      }
      contents {
        ...contentFragment
      }
    }
  `,
  [TaskFields, Address, SponsorFragment, ContentFragment],
);

export const PropertiesQuery = graphql(
  `
    query PropertiesQuery {
      me {
        propertyRights {
          property {
            ...SharedPropertyFields
          }
        }
      }
    }
  `,
  [SharedPropertyFields],
);

/** Only the ids of the user's homes. */
export const HomesQuery = graphql(`
  query HomesQuery {
    me {
      propertyRights {
        property {
          id
        }
      }
    }
  }
`);

export const PropertyQuery = graphql(
  `
    query PropertyQuery($id: ID!) {
      property: entity(id: $id) {
        ...PropertyBaseFragment
      }
    }
  `,
  [PropertyBaseFragment],
);

export const PropertyByUuid = graphql(
  `
    query PropertyByUuid($uuid: UUID!) {
      me {
        property(propertyUuid: $uuid) {
          ...PropertyBaseFragment
        }
      }
    }
  `,
  [PropertyBaseFragment],
);

export const UserDefaultPropertyQuery = graphql(`
  query UserDefaultPropertyQuery {
    me {
      property {
        uuid
      }
    }
  }
`);

export const PropertyContentCountsQuery = graphql(`
  query PropertyContentCountQuery($id: ID!) {
    property: entity(id: $id) {
      ... on Property {
        id
        uuid
        imagesCount: contentCount(category: image)
        videosCount: contentCount(category: video)
        documentsCount: contentCount(category: document)
        notesCount: contentCount(category: note)
        receiptsCount: contentCount(category: receipt)
        assetGroups {
          id
          uuid
          name
          imagesCount: contentCount(category: image)
          videosCount: contentCount(category: video)
          documentsCount: contentCount(category: document)
          notesCount: contentCount(category: note)
          receiptsCount: contentCount(category: receipt)
          assets {
            id
            uuid
            imagesCount: contentCount(category: image)
            videosCount: contentCount(category: video)
            documentsCount: contentCount(category: document)
            notesCount: contentCount(category: note)
            receiptsCount: contentCount(category: receipt)
          }
        }
      }
    }
  }
`);

export const PropertyContentsQuery = graphql(
  `
    query PropertyContentCountQuery($id: ID!) {
      property: entity(id: $id) {
        ... on Property {
          id
          uuid
          contents {
            ...contentFragment
          }
        }
      }
    }
  `,
  [ContentFragment],
);

export const PropertyGroups = graphql(`
  query PropertyGroups($id: ID!) {
    property: entity(id: $id) {
      ... on Property {
        id
        uuid
        assetGroups {
          id
          uuid
          name
          assetCount
        }
      }
    }
  }
`);

const PropertyMutationPayloadFragment = graphql(
  `
    fragment PropertyMutationPayloadFragment on PropertyMutationPayload {
      property {
        id
        uuid
        nickname
        address {
          ...Address
        }
        sponsors {
          personName
          companyName
          phone
          email
          personImage {
            id
            imageLink(dimensions: {height: 70, width: 70})
            link
          }
          companyImage {
            id
            imageLink(dimensions: {height: 70, width: 70})
            link
          }
          companyWebsite
        }
      }
      user {
        id
        propertyRights {
          id
          property {
            id
          }
        }
      }
    }
  `,
  [Address],
);

export const CreateProperty = graphql(
  `
    mutation CreateProperty($address: StreetAddressInput!, $nickname: String) {
      property_create(address: $address, nickname: $nickname) {
        ...PropertyMutationPayloadFragment
      }
    }
  `,
  [PropertyMutationPayloadFragment],
);

export const UpdateProperty = graphql(
  `
    mutation UpdateProperty($id: ID!, $address: StreetAddressInput!, $nickname: String) {
      property_update(id: $id, address: $address, nickname: $nickname) {
        ...PropertyMutationPayloadFragment
      }
    }
  `,
  [PropertyMutationPayloadFragment],
);

export const DeleteProperty = graphql(
  `
    mutation DeleteProperty($id: ID!) {
      property_delete(id: $id) {
        ...PropertyMutationPayloadFragment
      }
    }
  `,
  [PropertyMutationPayloadFragment],
);

export const GeneratePropertyReport = graphql(`
  mutation generatePropertyReport($id: UUID!) {
    generatePropertyReport(id: $id) {
      success
    }
  }
`);
