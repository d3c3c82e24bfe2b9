/**
 * The types of the records in the backend's answers. A record can have several types, because not every
 * answer contains all of its fields. For example, an item is an `Item` on its own screen, and an `ItemCard`
 * in a search.
 */

import type { AnyId, Uuid } from '@/lib/ids';
import type { AssetFields } from './documents/assetFields';
import type * as f from './documents/fragments';
import type { NotificationsFragments } from './documents/notifications';
import type { PropertyBaseFragment } from './documents/properties';
import type { PropertyAccessFragment, SharedPropertyFields } from './documents/sharing';
import type { AssetFragment } from './documents/statusSummary';
import type { AnswerTo } from './registry';
import type { introspection } from './schema-types';
import type { Selection } from './types';

/** The signed-in user, from the initial data. */
export type Me = NonNullable<AnswerTo<'query/initial-data'>['me']>;
export type Notification = Selection<typeof NotificationsFragments>;

/** The selected home. */
export type Property = Selection<typeof PropertyBaseFragment>;
/** A home in the list of homes, with the members who have access. */
export type ListedProperty = Selection<typeof SharedPropertyFields>;
export type PropertyAccess = Selection<typeof PropertyAccessFragment>;
export type Address = Selection<typeof f.Address>;
export type Sponsor = Selection<typeof f.SponsorFragment>;
export type ServiceProvider = NonNullable<
  NonNullable<AnswerTo<'query/service-providers'>['property']>['serviceProviders']
>[number];

/** A group in the selected home's list of groups. Its uuid is in `id`, and its id in `groupId`. */
export type Group = Selection<typeof f.AssetGroupFields>;
/** The opened group. */
export type GroupDetails = NonNullable<AnswerTo<'query/asset-group'>['entity']>;
export type SuggestedItem = Selection<typeof f.SuggestedAssetFragment>;

/** The opened item, with everything that its screen shows. */
export type Item = NonNullable<AnswerTo<'query/asset'>['asset']>;
/** An item in the selected home's list of groups. */
export type GroupedItem = Group['assets'][number];
/** An item in the opened group or in search results. Its uuid is in `id`, and its id in `assetId`. */
export type ItemCard = Selection<typeof AssetFields>;
/** An item that needs attention, for example because of a recall. */
export type SummaryItem = Selection<typeof AssetFragment>;
export type Model = NonNullable<Item['model']>;
export type Warranty = Selection<typeof f.WarrantyFragment>;

/** A task of the selected home, the opened group or the opened item. */
export type Task = Selection<typeof f.TaskFields>;
export type TimelineTask = Selection<typeof f.TimelineTaskFields>;
/** The opened task. */
type OpenTask = NonNullable<AnswerTo<'query/task'>['lookupTask']>;
/**
 * A task from any answer. Some fields are optional, because not every answer contains them. For example, a
 * task in the home's timeline lacks its files.
 */
export type KnownTask = Pick<Task, 'uuid' | 'title' | 'due' | 'completed' | 'repeat'> &
  Partial<
    Pick<Task, 'description' | 'difficulty' | 'duration' | 'isCurated' | 'products'> &
      Pick<OpenTask, 'contents' | 'completionHistory'> &
      Pick<TimelineTask, 'group' | 'property'>
  > & { asset?: TaskItem | null };
type TaskItem = Omit<NonNullable<TimelineTask['asset']>, 'createdAt' | 'primaryImage'> & {
  primaryImage: { imageLink: string | null } | null;
  tag?: { id: string; uuid: string } | null;
};

/** A file, link or note of the selected home. */
export type Content = Selection<typeof f.ContentFragment>;
/** A file, link or note of the opened group. Its `id` is the uuid. */
export type GroupContent = NonNullable<GroupDetails['contents']>[number];
/** A file, link or note that belongs to an item, or to the item's kind or model. */
export type ItemContent = Selection<typeof f.AssetContentFragment>;

/**
 * A file, link or note from any answer. No answer has all of these fields. If
 * `uuid` is missing, `id` is the uuid.
 */
export interface AnyFile {
  id: AnyId;
  uuid?: Uuid;
  title?: string | null;
  description?: string | null;
  link?: string | null;
  category?: string | null;
  mediaType?: string | null;
  imageLink?: string | null;
  thumbnailLink?: string | null;
  /** Set once the user has offered the file to other owners of the same kind of item. */
  shareStatus?: string | null;
  createdAt?: string | null;
  parent?: FileParent | null;
}
export interface FileParent {
  __typename?: string;
  id?: AnyId;
  uuid?: Uuid;
  name?: string | null;
  nickname?: string | null;
  tagName?: string | null;
  sample?: boolean | null;
}

export type QuestionAnswer = NonNullable<AnswerTo<'query/question'>['getQuestionAnswer']>;
export type Professional = NonNullable<
  AnswerTo<'query/thumbtack-pros'>['getThumbtackPros']
>['results'][number];

type Types = introspection['types'];
type EnumName = { [N in keyof Types]: Types[N] extends { enumValues: string } ? N : never }[keyof Types];
/** The values of an enumeration of the schema, such as `Enum<'ContentCategory'>`. */
export type Enum<N extends EnumName> = Types[N] extends { enumValues: infer V } ? V : never;
