import { graphql } from '../graphql';

export const PromosQuery = graphql(`
  query PromosQuery {
    me {
      id
      rendoPromoData {
        eligible
        offerID
        rules
        tags {
          uuid
          name
        }
        assets {
          id
          uuid
          transcriptionStatus
          createdAt
          tagName
          nickname
          manufacturerName
          model {
            id
            number
          }
          tag {
            id
            uuid
          }
          parent {
            ... on AssetGroup {
              id: uuid
              name
              sample
            }
          }
          primaryImage {
            id
            imageLink(dimensions: {height: 94, width: 110})
            link
            mediaType
          }
        }
      }
    }
  }
`);

export const SponsorQuery = graphql(`
  query SponsorQuery($propertyId: ID!) {
    property: entity(id: $propertyId) {
      ... on Property {
        id
        sponsors {
          personName
          companyName
          phone
          mobilePhone
          officePhone
          email
          personImage {
            id
            imageLink(dimensions: {height: 56, width: 56})
            link
          }
          companyImage {
            id
            imageLink(dimensions: {height: 70, width: 175})
            link
          }
          companyWebsite
        }
      }
    }
  }
`);
