/** All queries and mutations, by key. The key determines the types of the variables and of the answer. */
import type { AnyId, Uuid } from '@/lib/ids';
import * as d from './documents';
import type { Answer, Variables } from './types';

/**
 * Each value keeps its own inferred type, from which `AnswerTo` and `VariablesFor` read the answer
 * and the variables. An annotation such as `Record<string, DocumentNode>` would turn `QueryKey`
 * into plain `string` and lose these types. A key need not resemble the name of its document:
 * 'query/questions-and-answers' stands for `SearchForQuestionAnswers`. So look up the entry here
 * instead of deriving one name from the other.
 */
export const queryDocuments = {
  'query/properties': d.PropertiesQuery,
  'query/homes': d.HomesQuery,
  'query/existence': d.ExistenceQuery,
  'query/property': d.PropertyQuery,
  'query/property-by-uuid': d.PropertyByUuid,
  'query/user-default-property': d.UserDefaultPropertyQuery,
  'query/property-content-count': d.PropertyContentCountsQuery,
  'query/property-content': d.PropertyContentsQuery,
  'query/property-groups': d.PropertyGroups,
  'query/change-parent-screen-query': d.ChangeParentScreenQuery,
  'query/group-assets': d.GroupAssetsQuery,
  'query/property-asset-status-summary': d.PropertyAssetStatusSummaryQuery,
  'query/property-asset-status-summary-tasks': d.PropertyAssetStatusSummaryTasksQuery,
  'query/property-asset-status-summary-warranty': d.PropertyAssetStatusSummaryWarrantyQuery,
  'query/initial-data': d.InitialDataQuery,
  'query/notifications': d.NotificationsQuery,
  'query/sponsor': d.SponsorQuery,
  'query/account': d.AccountQuery,
  'query/asset-groups': d.AssetGroupsQuery,
  'query/zip-lookup': d.ZipLookupQuery,
  'query/entity-search-query': d.EntitySearchQuery,
  'query/search-tags': d.TagSearchQuery,
  'query/search-models': d.ModelSearchQuery,
  'query/all-contents': d.AllContents,
  'query/place-contents': d.PlaceContentsQuery,
  'query/all-assets': d.AllAssets,
  'query/all-content-for-property': d.AllContentForProperty,
  'query/all-content-for-properties': d.AllContentForProperties,
  'query/asset-group': d.AssetGroupQuery,
  'query/service-providers': d.ServiceProvidersQuery,
  'query/service-providers-count': d.ServiceProvidersCountQuery,
  'query/tag': d.TagQuery,
  'query/asset': d.AssetQuery,
  'query/content': d.ContentQuery,
  'query/system-status': d.SystemStatusQuery,
  'query/nameplate-locator': d.NameplateLocatorQuery,
  'query/email-address-available': d.CheckEmail,
  'query/task': d.TaskQuery,
  'query/timeline': d.TimelineQuery,
  'query/promos': d.PromosQuery,
  'query/questions-and-answers': d.SearchForQuestionAnswers,
  'query/question': d.GetQuestionAnswer,
  'query/thumbtack-pros': d.GetThumbtackPros,
};

/**
 * The prefix keeps these keys apart from those of the queries: 'query/account' and
 * 'mutation/account' differ in nothing else. Some keys end in '-mutation' and others do not, and
 * callers must use the exact spelling. When you rename a key, rename it in `OtherKinds` too. The
 * compiler does not link the two, so a forgotten entry there is simply no longer found, and the
 * variables silently go back to the types of the schema.
 */
export const mutationDocuments = {
  'mutation/account': d.MeUpdate,
  'mutation/answer-vote-up': d.VoteForQuestion,
  'mutation/app-delete-device-token': d.AppDeleteDeviceToken,
  'mutation/app-register-mutation': d.AppRegister,
  'mutation/app-update-device-token': d.AppUpdateDeviceToken,
  'mutation/ask-new-question': d.AskNewQuestion,
  'mutation/asset-cancel-transcription': d.AssetCancelTranscription,
  'mutation/asset-create': d.AssetCreate,
  'mutation/asset-delete': d.AssetDelete,
  'mutation/asset-group-create': d.AssetGroupCreate,
  'mutation/asset-group-delete-mutation': d.AssetGroupDelete,
  'mutation/asset-group-update': d.AssetGroupUpdate,
  'mutation/asset-update': d.AssetUpdate,
  'mutation/content-create': d.ContentCreate,
  'mutation/content-delete': d.ContentDelete,
  'mutation/content-update': d.ContentUpdate,
  'mutation/current-user-delete': d.CurrentUserDelete,
  'mutation/generate-form-data-upload': d.GenerateFormDataUpload,
  'mutation/generate-property-report': d.GeneratePropertyReport,
  'mutation/ignore-suggested-asset': d.IgnoreSuggestedAsset,
  'mutation/profile-update': d.ProfileUpdate,
  'mutation/property-access-create': d.PropertyAccessCreate,
  'mutation/property-access-edit': d.PropertyAccessEdit,
  'mutation/property-access-revoke': d.PropertyAccessRevoke,
  'mutation/property-create': d.CreateProperty,
  'mutation/property-delete': d.DeleteProperty,
  'mutation/property-transfer-cancel-mutation': d.PropertyTransferCancel,
  'mutation/property-transfer-request-mutation': d.PropertyTransferRequest,
  'mutation/property-update': d.UpdateProperty,
  'mutation/recall-status-update': d.RecallStatusUpdate,
  'mutation/request-user-asset-export': d.RequestUserAssetExport,
  'mutation/service-provider-create': d.CreateServiceProvider,
  'mutation/service-provider-delete': d.DeleteServiceProvider,
  'mutation/service-provider-update': d.UpdateServiceProvider,
  'mutation/set-asset-primary-image': d.SetAssetPrimaryImage,
  'mutation/set-notification-read': d.SetNotificationRead,
  'mutation/task-add': d.TaskAdd,
  'mutation/task-complete': d.TaskComplete,
  'mutation/task-delete': d.TaskDelete,
  'mutation/task-edit': d.TaskEdit,
  'mutation/task-move': d.TaskMove,
  'mutation/task-snooze': d.TaskSnooze,
  'mutation/task-snooze-date': d.TaskSnoozeDate,
  'mutation/task-uncomplete': d.TaskUncomplete,
  'mutation/update-asset-purchase-data': d.AssetPurchaseUpdate,
  'mutation/user-question-create': d.QuestionCreate,
  'mutation/user-referral-create': d.UserReferralCreate,
};

/**
 * The schema gives these variables the type `ID`, but the backend expects a uuid (`Uuid`), or accepts both an
 * id and a uuid (`AnyId`). For all other variables the schema is right.
 */
interface OtherKinds {
  'query/thumbtack-pros': { assetId: Uuid };
  'mutation/asset-cancel-transcription': { id: Uuid };
  'mutation/asset-create': { assetGroupId: Uuid };
  'mutation/asset-group-delete-mutation': { id: Uuid };
  'mutation/asset-group-update': { id: Uuid };
  'mutation/asset-update': { id: Uuid; assetGroupId: Uuid };
  'mutation/content-create': { contentedId: AnyId };
  'mutation/content-delete': { id: AnyId };
  'mutation/content-update': { id: AnyId; contentedId: AnyId };
  'mutation/property-access-create': { propertyId: Uuid };
  'mutation/property-access-edit': { propertyAccessId: Uuid };
  'mutation/property-access-revoke': { propertyAccessId: Uuid };
  'mutation/set-asset-primary-image': { assetId: Uuid };
  'mutation/task-add': { products: Uuid; contents: Uuid };
  'mutation/task-edit': { products: Uuid; contents: Uuid };
  'mutation/update-asset-purchase-data': { id: Uuid };
}

/**
 * This follows from the object, so a new entry is accepted as a key at once, and removing an entry
 * makes the remaining uses of its key compile errors.
 */
export type QueryKey = keyof typeof queryDocuments;
/**
 * Kept apart from `QueryKey`, so that a function can accept keys of one kind and have the compiler
 * reject the other.
 */
export type MutationKey = keyof typeof mutationDocuments;
export type DocumentKey = QueryKey | MutationKey;
/**
 * An intersection, because it has the keys of both objects, so `Documents[K]` works for any
 * `DocumentKey`. A union would allow only the keys that both objects share, and the prefixes rule
 * these out. A key present in both would get the two document types combined, which describes
 * neither of them.
 */
type Documents = typeof queryDocuments & typeof mutationDocuments;
/**
 * For 'mutation/generate-form-data-upload', this is an object with the field
 * `generateFormDataUpload`, the one that `upload` reads. In this type lists are never null, which
 * holds only for data that has passed through `replaceNullLists`.
 */
export type AnswerTo<K extends DocumentKey> = Answer<Documents[K]>;
/**
 * For 'mutation/asset-update', `OtherKinds` supplies `{ id: Uuid; assetGroupId: Uuid }`, so an
 * `Id` in a variable of either name must be a `Uuid`, while other variables keep their schema
 * types. Names are matched at every depth, so a nested input field called `id` changes as well. A
 * null that the schema allows stays allowed. For keys without an entry the fallback is `object`,
 * which has no keys, so nothing is replaced.
 */
export type VariablesFor<K extends DocumentKey> = Variables<
  Documents[K],
  K extends keyof OtherKinds ? OtherKinds[K] : object
>;
