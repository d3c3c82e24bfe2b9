/*
 * Checks an operation's variables against a table before the request is sent. The table is
 * searched by the operation name inside the document, not by the key in the registry. So renaming
 * an operation without renaming its entry silently turns its check off.
 */
import type { DocumentNode } from 'graphql';

/**
 * For each operation, the variables that must not be null. If one of them is null, the app does not send the
 * request. If one of them is missing altogether, only the backend notices.
 */
const requiredVariables: Record<string, readonly string[]> = {
  DeleteProperty: ['id'],
  DeleteServiceProvider: ['id'],
  TagSearchQuery: ['term'],
  taskUncomplete: ['taskId'],
  getThumbtackPros: ['zipcode'],
  UpdateProperty: ['address', 'id'],
  task_delete: ['taskId'],
  taskMove: ['taskId'],
  SponsorQuery: ['propertyId'],
  EntitySearchQuery: ['type', 'term'],
  AssetQuery: ['id'],
  question_create: ['text', 'model'],
  ContentQuery: ['id'],
  AssetGroupQuery: ['id'],
  RecallStatusUpdate: ['id', 'code'],
  appRegister: ['id'],
  AssetCancelTranscription: ['id'],
  TimelineQuery: ['id'],
  setNotificationRead: ['ids'],
  AssetDelete: ['id'],
  appDeleteDeviceToken: ['deviceToken', 'id'],
  persistence_queries__content_delete_: ['id'],
  appUpdateDeviceToken: ['deviceToken', 'id'],
  taskComplete: ['taskId'],
  AllAssets: ['id'],
  TaskQuery: ['scopeId', 'scopeName', 'id'],
  AssetGroupCreate: ['name', 'propertyId'],
  generatePropertyReport: ['id'],
  checkEmail: ['email'],
  AssetGroupsQuery: ['propertyId'],
  searchForQuestionAnswers: ['modelUuid'],
  CreateProperty: ['address'],
  setAssetPrimaryImage: ['assetId'],
  serviceProvidersQuery: ['selectedPropertyId'],
  GenerateFormDataUpload: ['mediaType'],
  property_transfer_cancel: ['id'],
  AssetGroupDelete: ['id'],
  ZipLookupQuery: ['zipcode'],
  TagQuery: ['id'],
  AssetGroupUpdate: ['name', 'id'],
  askNewQuestion: ['assetId', 'text'],
  MeUpdate: ['email'],
  taskSnooze: ['taskId'],
};

/**
 * Fragments may come first in a document, so this searches for the operation. The result is
 * undefined if the operation has no name or there is none.
 */
export function operationName({ definitions }: DocumentNode): string | undefined {
  const operation = definitions.find(definition => definition.kind === 'OperationDefinition');
  return operation?.name?.value;
}

export function areRequiredVariablesNonNull(
  document: DocumentNode,
  variables: Readonly<Record<string, unknown>>,
): boolean {
  // An operation without an entry gets an empty list, for which `every` returns true.
  const required = requiredVariables[operationName(document) ?? ''] ?? [];
  // For `AssetQuery`, `{ id: null }` and `{ id: undefined }` fail, while `{}` and `{ id: 0 }`
  // pass.
  return required.every(name => !(name in variables) || (variables[name] ?? null) !== null);
}
