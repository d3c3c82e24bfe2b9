/**
 * Maintenance tasks. To find a task, the backend needs its uuid and the uuid of the
 * home, group or item it belongs to.
 */
import { graphql } from '../graphql';
import {
  Address,
  ContentCardFields,
  ContentSummaryFields,
  PicturedProductFields,
  ProductFields,
  TimelineTaskFields,
} from './fragments';

/**
 * `$id` is the id of the home here, not its uuid as in `lookupEntity`. The argument
 * `includeNullDueDate` asks for tasks without a due date too, so code that sorts or groups the
 * timeline must handle a null `due`.
 */
export const TimelineQuery = graphql(
  `
    query TimelineQuery($id: ID!) {
      entity(id: $id) {
        ... on Property {
          id
          timeline(includeNullDueDate: true) {
            ...TimelineTaskFields
          }
        }
      }
    }
  `,
  [TimelineTaskFields],
);

/**
 * `$scopeId` and `$scopeName` must describe the same record: for a task of a home, the uuid of the
 * home and the name of its type. Files come from several levels: the task, its home, its group,
 * the item, and the item's kind and model. The kinds listed under the model give only the ids of
 * their files, so those have no title or link here. In `group`, `id` holds the uuid and `groupId`
 * the id, whereas `property` and `asset` use the usual names.
 */
export const TaskQuery = graphql(
  `
    query TaskQuery($id: UUID!, $scopeId: UUID!, $scopeName: String!) {
      lookupTask(taskUuid: $id, scopeUuid: $scopeId, scopeTypeName: $scopeName) {
        id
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
        completionHistory
        due
        isCurated
        products {
          ...PicturedProductFields
        }
        contents {
          ...ContentCardFields
        }
        property {
          id
          uuid
          nickname
          address {
            ...Address
          }
          contents {
            ...ContentSummaryFields
          }
        }
        asset {
          id
          uuid
          nickname
          manufacturerName
          tagName
          createdAt
          tag {
            id
            uuid
            contents {
              ...ContentSummaryFields
            }
          }
          primaryImage {
            id
            imageLink
            mediaType
          }
          modelNumber
          model {
            id
            uuid
            products {
              ...PicturedProductFields
            }
            tags {
              id
              uuid
              homeAdvisorLink
              contents {
                id
                uuid
              }
            }
            contents {
              ...ContentSummaryFields
            }
          }
          contents {
            ...ContentSummaryFields
          }
        }
        group {
          groupId: id
          id: uuid
          name
          contents {
            ...ContentSummaryFields
          }
        }
      }
    }
  `,
  [PicturedProductFields, ContentCardFields, Address, ContentSummaryFields],
);

/** What the mutations `task_add` and `task_edit` return about the task. */
const TaskDetailFields = graphql(
  `
    fragment TaskDetailFields on Task {
      id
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
      }
      property {
        id
        uuid
        nickname
        address {
          ...Address
        }
        contents {
          ...ContentSummaryFields
        }
      }
      asset {
        id
        uuid
        nickname
        manufacturerName
        tagName
        tag {
          id
          uuid
          contents {
            ...ContentSummaryFields
          }
        }
        primaryImage {
          id
          imageLink
        }
        modelNumber
        model {
          id
          uuid
          products {
            ...ProductFields
          }
          tags {
            id
            uuid
            homeAdvisorLink
            contents {
              id
              uuid
            }
          }
          contents {
            ...ContentSummaryFields
          }
        }
        contents {
          ...ContentSummaryFields
        }
      }
      group {
        groupId: id
        id: uuid
        name
        contents {
          ...ContentSummaryFields
        }
      }
    }
  `,
  [ProductFields, ContentCardFields, Address, ContentSummaryFields],
);

/**
 * The three owner ids are all optional in the schema, so it does not reject a call without any of
 * them; the caller has to supply the one that applies. The answer resembles that of `TaskQuery`
 * but lacks `completionHistory`, the item's `createdAt` and the image's `mediaType`, and its
 * products use `ProductFields`. Code that replaces an opened task with this answer would lose
 * those fields.
 */
export const TaskAdd = graphql(
  `
    mutation task_add($assetId: UUID, $groupId: UUID, $propertyId: UUID, $task: TaskInput) {
      task_add(
        assetId: $assetId
        groupId: $groupId
        propertyId: $propertyId
        task: $task
      ) {
        ...TaskDetailFields
      }
    }
  `,
  [TaskDetailFields],
);

/**
 * There is no variable for the uuid of the task, so only `$task` can identify it. The ids come in
 * two sets, one plain and one with the prefix `new`. They are separate arguments, and filling in
 * one set does not fill in the other.
 */
export const TaskEdit = graphql(
  `
    mutation task_edit($assetId: UUID, $groupId: UUID, $propertyId: UUID, $newAssetId: UUID, $newGroupId: UUID, $newPropertyId: UUID, $task: TaskInput) {
      task_edit(
        assetId: $assetId
        groupId: $groupId
        propertyId: $propertyId
        newGroupId: $newGroupId
        newAssetId: $newAssetId
        newPropertyId: $newPropertyId
        task: $task
      ) {
        ...TaskDetailFields
      }
    }
  `,
  [TaskDetailFields],
);

/**
 * Returns the ids of the owner and the uuid of the task, which is enough to find and remove it
 * from lists that are already loaded. The group is called `assetGroup` here, and its `id` is the
 * real id, unlike in `TaskQuery`, where `group.id` is the uuid.
 */
export const TaskDelete = graphql(`
  mutation task_delete($assetId: UUID, $groupId: UUID, $propertyId: UUID, $taskId: UUID!) {
    task_delete(
      assetId: $assetId
      groupId: $groupId
      propertyId: $propertyId
      taskId: $taskId
    ) {
      property {
        uuid
        id
      }
      asset {
        uuid
        id
      }
      assetGroup {
        uuid
        id
      }
      task {
        uuid
      }
    }
  }
`);

/**
 * The answer includes `due` and `completionHistory` along with `completed`, so the caller should
 * take all three from it instead of just setting a flag. It contains no id, so the caller has to
 * remember which task it belongs to.
 */
export const TaskComplete = graphql(`
  mutation taskComplete($assetId: UUID, $groupId: UUID, $propertyId: UUID, $taskId: UUID!) {
    task_complete(
      assetId: $assetId
      groupId: $groupId
      propertyId: $propertyId
      taskId: $taskId
    ) {
      completed
      completionHistory
      due
    }
  }
`);

/**
 * `completionHistory` is not returned, unlike after completion. A copy of the history from an
 * earlier answer is therefore not updated by this one.
 */
export const TaskUncomplete = graphql(`
  mutation taskUncomplete($assetId: UUID, $groupId: UUID, $propertyId: UUID, $taskId: UUID!) {
    task_uncomplete(
      assetId: $assetId
      groupId: $groupId
      propertyId: $propertyId
      taskId: $taskId
    ) {
      completed
      due
    }
  }
`);

/**
 * Takes one set of owner ids, not two as `task_edit` does. Only the uuid comes back, so the other
 * fields of the task have to be loaded separately if they are needed.
 */
export const TaskMove = graphql(`
  mutation taskMove($assetId: UUID, $groupId: UUID, $propertyId: UUID, $taskId: UUID!) {
    task_move(
      assetId: $assetId
      groupId: $groupId
      propertyId: $propertyId
      taskId: $taskId
    ) {
      uuid
    }
  }
`);

/**
 * The new due date is in the answer, so the caller does not have to work it out from `$until`.
 * `$until` is optional in the schema, which means that a call without it is still a valid
 * document.
 */
export const TaskSnooze = graphql(`
  mutation taskSnooze($assetId: UUID, $groupId: UUID, $propertyId: UUID, $taskId: UUID!, $until: SnoozeUntil) {
    task_snooze(
      assetId: $assetId
      groupId: $groupId
      propertyId: $propertyId
      taskId: $taskId
      until: $until
    ) {
      due
    }
  }
`);

/**
 * Calls the same `task_snooze` field as `TaskSnooze`, but with a date instead of a `SnoozeUntil`
 * value. `$untilDate` is passed as a string, because the `DateTime` scalar is typed that way.
 */
export const TaskSnoozeDate = graphql(`
  mutation taskSnooze($assetId: UUID, $groupId: UUID, $propertyId: UUID, $taskId: UUID!, $untilDate: DateTime) {
    task_snooze(
      assetId: $assetId
      groupId: $groupId
      propertyId: $propertyId
      taskId: $taskId
      untilDate: $untilDate
    ) {
      due
    }
  }
`);
