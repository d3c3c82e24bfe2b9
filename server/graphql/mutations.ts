/*
 * Maps the mutations of the schema to the functions that do the work, and shapes what those return
 * into the objects that the schema promises. The functions in `change` take the arguments and the
 * context. The exported map wraps each of them in a transaction, with an account read anew from
 * the store. Helpers at the top add the surrounding home, group or user to an answer, and they run
 * after the change because the changing call is their argument.
 */
import { createContent, deleteContent, updateContent } from '../contents';
import { sendEmail } from '../email';
import { prepareUpload } from '../files';
import { addGroup, deleteGroup, ignoreSuggestion, updateGroup } from '../groups';
import {
  cancelTransfer,
  changeShare,
  createHome,
  deleteHome,
  requestTransfer,
  revokeShare,
  shareHome,
  updateHome,
} from '../homes';
import { homeOf, parentPlace } from '../household';
import {
  answerRecall,
  cancelIdentification,
  createItem,
  deleteItem,
  type ItemChange,
  type NewItem,
  setPrimaryImage,
  updateItem,
} from '../items';
import { markRead } from '../notifications';
import { deleteAccount, refer, registerApp, removeDevice, updateAccount } from '../profiles';
import { addProvider, deleteProvider, type ProviderFields, updateProvider } from '../providers';
import { askQuestion, vote } from '../questions';
import { notFound } from '../refusal';
import { createReport } from '../reports';
import {
  type Account,
  type Address,
  type Content,
  database,
  db,
  type Group,
  type Home,
  type Item,
  type ShareType,
} from '../store';
import {
  addTask,
  completeTask,
  deleteTask,
  editTask,
  type Scope,
  snoozeTask,
  type TaskInput,
  uncompleteTask,
} from '../tasks';
import type { Context } from './context';

// Answers that several mutations share

const withUser = (property: Home | null, { uuid }: Account) => ({ property, user: db.accounts.get(uuid) });

/**
 * Climbs from the item to its group and from there to the home. It needs only the `group` field of
 * the row it is given, so the item itself is not looked up again, which matters after a deletion.
 */
function withPlaces(asset: Item) {
  const assetGroup = db.groups.get(asset.group);
  return { asset, assetGroup, property: homeOf(assetGroup) };
}

const withHome = (assetGroup: Group) => ({ assetGroup, property: homeOf(assetGroup) });

const withParent = (content: Content) => ({ content, contented: parentPlace(content) });

type Id = { id: string };
type TaskId = { taskId: string };

/**
 * The keys must match the fields of the Mutation type in the schema. There is no parent parameter
 * here, unlike in normal resolvers: the wrapper at the end drops it.
 */
const change = {
  // The argument type is taken from `updateAccount` itself, so a change to that signature is
  // checked here. The schema is a separate file and has to be kept in step by hand.
  me_update: (args: Parameters<typeof updateAccount>[1], { account }: Context) =>
    updateAccount(account, args),
  me_delete: (_: unknown, { account }: Context) => deleteAccount(account),
  requestUserAssetExport: (_: unknown, { account }: Context) => {
    sendEmail(account.email, 'The list of all your items');
    return { success: true };
  },
  userReferral_create: (args: { referrerId: string; type: string }, { account }: Context) => ({
    userReferral: refer(account, args.referrerId, args.type),
  }),

  app_register: (args: Parameters<typeof registerApp>[1], { account }: Context) => registerApp(account, args),
  app_update_device_token: (args: Parameters<typeof registerApp>[1], { account }: Context) =>
    registerApp(account, args),
  app_delete_device_token: ({ id }: Id, { account }: Context) => removeDevice(account, id),

  // `createHome` runs before `withUser` looks up the account, so `user` is read from the store
  // after the home was created.
  property_create: (args: { address: Address; nickname?: string }, { account }: Context) =>
    withUser(createHome(account, args.address, args.nickname), account),
  property_update: (args: Id & { address: Address; nickname?: string }, { account }: Context) =>
    withUser(updateHome(account, args.id, args.address, args.nickname), account),
  property_delete: ({ id }: Id, { account }: Context) => {
    deleteHome(account, id);
    // There is no home left to answer with, so `property` is null and only the user is sent.
    return withUser(null, account);
  },
  generatePropertyReport: ({ id }: Id, { account, base }: Context) => {
    createReport(account, id, base);
    // This is reached only if `createReport` did not throw. A refusal therefore arrives as an
    // error with its status, not as `success: false`.
    return { success: true };
  },

  propertyAccess_create: (
    args: { propertyId: string; shareType: ShareType; email: string; firstName?: string; lastName?: string },
    { account }: Context,
  ) => {
    const propertyAccess = shareHome(account, args.propertyId, args);
    return { propertyAccess, property: homeOf(propertyAccess) };
  },
  propertyAccess_edit: (args: { propertyAccessId: string; shareType: ShareType }, { account }: Context) => {
    const propertyAccess = changeShare(account, args.propertyAccessId, args.shareType);
    return { propertyAccess, property: homeOf(propertyAccess) };
  },
  propertyAccess_revoke: (args: { propertyAccessId: string }, { account }: Context) => ({
    property: revokeShare(account, args.propertyAccessId),
  }),

  propertyTransferRequest_create: (
    args: { propertyId: string; email: string; firstName?: string; lastName?: string; comment?: string },
    { account }: Context,
  ) => ({ propertyTransferRequest: requestTransfer(account, args.propertyId, args) }),
  propertyTransferRequest_cancel: (args: { propertyId: string }, { account }: Context) => ({
    property: cancelTransfer(account, args.propertyId),
  }),

  serviceProvider_create: (args: ProviderFields & { propertyId: string }, { account }: Context) => ({
    property: addProvider(account, args.propertyId, args),
  }),
  serviceProvider_update: (args: ProviderFields & Id, { account }: Context) => ({
    property: updateProvider(account, args.id, args),
  }),
  serviceProvider_delete: ({ id }: Id, { account }: Context) => ({ property: deleteProvider(account, id) }),

  assetGroup_create: (args: { propertyId: string; name: string }, { account }: Context) =>
    withHome(addGroup(account, args.propertyId, args.name)),
  assetGroup_update: (args: Id & { name: string; sortOrder?: number }, { account }: Context) =>
    withHome(updateGroup(account, args.id, args.name, args.sortOrder)),
  assetGroup_delete: ({ id }: Id, { account }: Context) => withHome(deleteGroup(account, id)),
  assetGroup_ignoreSuggestedAsset: (args: { groupId: string; assetId: string }, { account }: Context) =>
    withHome(ignoreSuggestion(account, args.groupId, args.assetId)),

  asset_create: (args: NewItem, { account }: Context) => withPlaces(createItem(account, args)),
  asset_update: (args: ItemChange, { account }: Context) => withPlaces(updateItem(account, args)),
  asset_delete: ({ id }: Id, { account }: Context) => withPlaces(deleteItem(account, id)),
  asset_cancelTranscription: ({ id }: Id, { account }: Context) =>
    withPlaces(cancelIdentification(account, id)),
  asset_setPrimaryImage: (args: { assetId: string; contentId?: string }, { account }: Context) =>
    withPlaces(setPrimaryImage(account, args.assetId, args.contentId)),
  recall_statusUpdate: ({ id, status }: Id & { status: string }, { account }: Context) => ({
    recall: answerRecall(account, id, status),
  }),

  content_create: (args: Parameters<typeof createContent>[1], { account }: Context) =>
    withParent(createContent(account, args)),
  // An omitted title or description stays as it is, while an explicit null clears it, because
  // `updateContent` tests for undefined. The category is not among the arguments and cannot be
  // changed here.
  content_update: (args: Id & Parameters<typeof updateContent>[2], { account }: Context) =>
    withParent(updateContent(account, args.id, args)),
  // `deleteContent` returns the row that it found before the removal, so the `parent` needed for
  // `contented` can still be read.
  content_delete: ({ id }: Id, { account }: Context) => withParent(deleteContent(account, id)),
  // This only records the upload and hands out its address. The bytes come later in a separate
  // POST outside GraphQL, and until they have arrived a request for the file ends as not found.
  generateFormDataUpload: (args: { mediaType: string; size?: number }, { account, base }: Context) =>
    prepareUpload(account, args.mediaType, args.size, base),

  task_add: ({ task, ...scope }: Scope & { task: TaskInput }, { account }: Context) =>
    addTask(account, scope, task),
  // The `new…` arguments are renamed to the keys of a scope. If none is given, the scope is still
  // an object, with three undefined values, so `editTask` has to look at the values and not at
  // whether the keys exist.
  task_edit: (
    args: { task: TaskInput; newAssetId?: string; newGroupId?: string; newPropertyId?: string },
    { account }: Context,
  ) =>
    editTask(account, args.task, {
      assetId: args.newAssetId,
      groupId: args.newGroupId,
      propertyId: args.newPropertyId,
    }),
  task_delete: ({ taskId }: TaskId, { account }: Context) => {
    const task = deleteTask(account, taskId);
    // The place is derived from the row that `deleteTask` returned, since the task is already
    // deleted at this point.
    const place = parentPlace(task);
    // Puts the place under the one key that fits its type. For a task of an item, `asset` is the
    // item while `property` and `assetGroup` are null. Without a place, all three are null.
    const only = (type: string) => (place?.__typename === type ? place : null);
    return { task, property: only('Property'), assetGroup: only('AssetGroup'), asset: only('Asset') };
  },
  task_complete: ({ taskId }: TaskId, { account }: Context) => completeTask(account, taskId),
  task_uncomplete: ({ taskId }: TaskId, { account }: Context) => uncompleteTask(account, taskId),
  // A move is an edit whose task input holds nothing but the uuid. Everything else in the
  // arguments is the new scope.
  task_move: ({ taskId, ...scope }: TaskId & Scope, { account }: Context) =>
    editTask(account, { uuid: taskId }, scope),
  task_snooze: (
    args: TaskId & { until?: Parameters<typeof snoozeTask>[2]; untilDate?: string },
    { account }: Context,
  ) => snoozeTask(account, args.taskId, args.until, args.untilDate),

  notification_read: ({ ids }: { ids: string[] }, { account }: Context) => markRead(account, ids),
  question_create: ({ text, model }: { text: string; model: string }, { account }: Context) =>
    askQuestion(account, { text, modelUuid: model }),
  // Unlike `question_create`, this passes on the item that the question is about, and it answers
  // with the question's number instead of the question.
  askNewQuestion: (
    args: { text: string; assetId: string; modelUuid?: string; userName?: string },
    { account }: Context,
  ) => ({ questionID: askQuestion(account, { ...args, itemId: args.assetId }).number }),
  voteForQuestion: ({ questionID, type }: { questionID: number; type: 'up' | 'down' }) => {
    vote(questionID, type);
    return { success: true };
  },
};

/**
 * The functions in `change` all expect different arguments. With `never` as the parameter type,
 * each of them fits this one type, at the price of a cast at the call.
 */
type Change = (args: never, context: Context) => unknown;

/**
 * Runs each mutation in a transaction. If the mutation fails, it changes nothing. If it succeeds, all its
 * changes are on disk before the answer is sent.
 */
export const mutations = Object.fromEntries(
  Object.entries(change).map(([name, run]) => [
    name,
    (_: unknown, args: unknown, context: Context) =>
      database.transaction(() => {
        // The account may have been changed or deleted since the request began.
        const account = db.accounts.get(context.account.uuid);
        // GraphQL runs the mutations of one request one after another, so an earlier one may have
        // removed the account that a later one needs. The later one then ends as not found.
        if (!account) throw notFound();
        // The spread makes a new context for this call. The shared context keeps the account from
        // the start of the request, and the resolvers of the answer's fields still get that one.
        return (run as Change)(args as never, { ...context, account });
      }),
  ]),
);
