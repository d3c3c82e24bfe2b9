/** Fragments that several documents share. */
import { graphql } from '../graphql';

export const Address = graphql(`
  fragment Address on StreetAddress {
    country
    region
    locality
    street1
    street2
    postalCode
  }
`);

export const EntityIdFields = graphql(`
  fragment EntityIdFields on Entity {
    id: uuid
  }
`);

export const ContentFragment = graphql(
  `
    fragment contentFragment on Content {
      id
      uuid
      title
      description
      link
      imageLink(dimensions: {height: 94, width: 110})
      thumbnailLink: imageLink(dimensions: {width: 220, height: 188})
      category
      createdAt
      parent {
        ... on Property {
          id
          nickname
          address {
            ...Address
          }
        }
      }
      mediaType
    }
  `,
  [Address],
);

/** A file in the list of files of an item. */
export const AssetContentFragment = graphql(`
  fragment assetContentFragment on Content {
    uuid
    id
    level
    title
    shareStatus
    description
    link
    category
    createdAt
    thumbnailLink: imageLink(dimensions: {width: 220, height: 188})
    mediaType
    parent {
      ... on Asset {
        id
        uuid
        tagName
        createdAt
        nickname
      }
    }
  }
`);

/** A file attached to a task or named in a notification. */
export const ContentCardFields = graphql(`
  fragment ContentCardFields on Content {
    uuid
    id
    title
    description
    link
    category
    createdAt
    thumbnailLink: imageLink(dimensions: {width: 220, height: 188})
    mediaType
  }
`);

/** A file that the user can pick as instructions for a task. */
export const ContentSummaryFields = graphql(`
  fragment ContentSummaryFields on Content {
    uuid
    id
    title
    shareStatus
    link
    category
    thumbnailLink: imageLink(dimensions: {width: 220, height: 188})
    mediaType
  }
`);

export const ProductFields = graphql(`
  fragment ProductFields on Product {
    id
    uuid
    name
    retailLinks {
      link
    }
    primaryImage {
      id
      link: imageLink(dimensions: {width: 690, height: 500})
    }
  }
`);

/** The same fields as `ProductFields`, and the media type of the picture. */
export const PicturedProductFields = graphql(`
  fragment PicturedProductFields on Product {
    id
    uuid
    name
    retailLinks {
      link
    }
    primaryImage {
      id
      link: imageLink(dimensions: {width: 690, height: 500})
      mediaType
    }
  }
`);

export const TaskFields = graphql(
  `
    fragment TaskFields on Task {
      uuid
      title
      description
      repeat {
        unit
        value
      }
      duration {
        unit
        value
      }
      difficulty
      completed
      due
      isCurated
      products {
        ...ProductFields
      }
      contents {
        ...ContentCardFields
        shareStatus
      }
    }
  `,
  [ProductFields, ContentCardFields],
);

export const TimelineTaskFields = graphql(
  `
    fragment TimelineTaskFields on Task {
      uuid
      title
      description
      difficulty
      completed
      repeat {
        unit
        value
      }
      due
      isCurated
      asset {
        id
        uuid
        createdAt
        nickname
        manufacturerName
        tagName
        primaryImage {
          id
          imageLink
          mediaType
        }
        modelNumber
      }
      group {
        groupId: id
        id: uuid
        name
      }
      property {
        id
        uuid
        nickname
        address {
          ...Address
        }
      }
    }
  `,
  [Address],
);

export const WarrantyFragment = graphql(`
  fragment warrantyFragment on Warranty {
    durationBasis
    duration {
      unit
      value
    }
    expirationPeriod {
      unit
      value
    }
    expirationDate {
      day
      month
      year
    }
    isForLife
    notes
    expiration {
      days
      months
      years
    }
  }
`);

export const AssetStatusSummaryFragment = graphql(`
  fragment AssetStatusSummaryFragment on AssetStatusSummary {
    warranty {
      neutral {
        count
      }
    }
    recall {
      recalled {
        count
      }
    }
    transcription {
      pending {
        count
      }
      rejected {
        count
      }
    }
    task {
      soon_due {
        count
      }
    }
  }
`);

export const SuggestedAssetFragment = graphql(`
  fragment suggestedAssetFragment on SuggestedAsset {
    uuid
    nickname
    parent {
      ... on AssetGroup {
        id
        uuid
        name
      }
    }
    tag {
      id
      uuid
      name
      primaryImage {
        id
        uuid
        image(dimensions: {width: 100, height: 100}) {
          fileName
          link
          mediaType
        }
      }
    }
  }
`);

/** A group and its items, as a list of groups shows them. In the answer, `id` is the group's uuid. */
export const AssetGroupFields = graphql(
  `
    fragment AssetGroupFields on AssetGroup {
      groupId: id
      id: uuid
      name
      primaryImage {
        uuid
        imageLink(dimensions: {height: 100, width: 100})
        image(dimensions: {width: 100, height: 100}) {
          fileName
          link
          mediaType
        }
      }
      tasks {
        uuid
        due
        completed
      }
      assets {
        id
        uuid
        tagName
        alertStatus
        createdAt
        nickname
        manufacturerName
        tasks {
          uuid
          completed
          due
        }
        model {
          id
          number
        }
        recalls {
          id
        }
        parent {
          ... on AssetGroup {
            id: uuid
            name
            sample
          }
        }
        tag {
          id
          uuid
        }
        primaryImage {
          id
          imageLink(dimensions: {height: 94, width: 110})
          image(dimensions: {width: 100, height: 100}) {
            fileName
            link
            mediaType
          }
          link
          mediaType
        }
        manufacturerWarranty {
          ...warrantyFragment
        }
        extendedWarranty {
          ...warrantyFragment
          startDate {
            day
            month
            year
          }
        }
      }
      contents {
        id
      }
      assetStatusSummary {
        ...AssetStatusSummaryFragment
      }
    }
  `,
  [WarrantyFragment, AssetStatusSummaryFragment],
);

export const SponsorFragment = graphql(`
  fragment SponsorFragment on Sponsor {
    firstName
    lastName
    personName
    companyName
    personImage {
      id
      imageLink(dimensions: {height: 54, width: 54})
      link
    }
    phone
    officePhone
    mobilePhone
    email
    companyImage {
      id
      imageLink(dimensions: {height: 54, width: 54})
    }
    companyWebsite
  }
`);
