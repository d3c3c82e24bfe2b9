/** The updates feed, and the registration of devices for push notifications. */
import { graphql } from '../graphql';
import { ContentCardFields, PicturedProductFields } from './fragments';

export const NotificationsFragments = graphql(
  `
    fragment NotificationsFragments on Notification {
      id
      questionId
      type
      isRead
      message
      image {
        imageLink(dimensions: {height: 50, width: 50})
      }
      asset {
        id
        uuid
        manufacturerName
        modelNumber
        model {
          products {
            ...PicturedProductFields
          }
        }
        contents {
          ...ContentCardFields
        }
        parent {
          ... on AssetGroup {
            id: uuid
            name
            sample
          }
        }
      }
      group {
        groupId: id
        id: uuid
        contents {
          ...ContentCardFields
        }
      }
      property {
        id
        uuid
        contents {
          ...ContentCardFields
        }
      }
      task {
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
        asset {
          primaryImage {
            id
            link: imageLink(dimensions: {width: 690, height: 500})
            mediaType
          }
        }
        group {
          name
        }
        products {
          ...PicturedProductFields
        }
        contents {
          ...ContentCardFields
          shareStatus
        }
      }
      date
    }
  `,
  [PicturedProductFields, ContentCardFields],
);

export const NotificationsQuery = graphql(
  `
    query NotificationsQuery($limit: Int) {
      me {
        notifications(limit: $limit) {
          ...NotificationsFragments
        }
      }
    }
  `,
  [NotificationsFragments],
);

export const SetNotificationRead = graphql(`
  mutation setNotificationRead($ids: [UUID!]!) {
    notification_read(ids: $ids) {
      id: uuid
    }
  }
`);

export const AppRegister = graphql(`
  mutation appRegister($id: String!, $deviceToken: String, $deviceName: String, $platform: AppPlatformType, $deviceMake: String, $deviceModel: String, $deviceSerial: String, $useSandbox: Boolean) {
    app_register(
      id: $id
      deviceToken: $deviceToken
      deviceName: $deviceName
      platform: $platform
      useSandbox: $useSandbox
      deviceMake: $deviceMake
      deviceModel: $deviceModel
      deviceSerial: $deviceSerial
    ) {
      id
    }
  }
`);

export const AppUpdateDeviceToken = graphql(`
  mutation appUpdateDeviceToken($id: String!, $deviceToken: String!) {
    app_update_device_token(id: $id, deviceToken: $deviceToken) {
      id
    }
  }
`);

export const AppDeleteDeviceToken = graphql(`
  mutation appDeleteDeviceToken($id: String!, $deviceToken: String!) {
    app_delete_device_token(id: $id, deviceToken: $deviceToken) {
      id
    }
  }
`);
