/**
 * The things that screens and rules speak of, as the answers hold them. Two answers may select different
 * fields of one thing; the name or its comment says which answer a type belongs to.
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

/** The selected property. */
export type Property = Selection<typeof PropertyBaseFragment>;
/** A property in the list of properties, with who has access. */
export type ListedProperty = Selection<typeof SharedPropertyFields>;
export type PropertyAccess = Selection<typeof PropertyAccessFragment>;
export type Address = Selection<typeof f.Address>;
export type Sponsor = Selection<typeof f.SponsorFragment>;
export type ServiceProvider = NonNullable<
  NonNullable<AnswerTo<'query/service-providers'>['property']>['serviceProviders']
>[number];

/** A group among the groups of the property. Its `id` is the uuid, its own id stands in `groupId`. */
export type Group = Selection<typeof f.AssetGroupFields>;
/** The opened group. */
export type GroupDetails = NonNullable<AnswerTo<'query/asset-group'>['entity']>;
export type SuggestedItem = Selection<typeof f.SuggestedAssetFragment>;

/** The opened item, with everything that its screen shows. */
export type Item = NonNullable<AnswerTo<'query/asset'>['asset']>;
/** An item among the groups of the property. */
export type GroupedItem = Group['assets'][number];
/** An item of the opened group or of a search. Its `id` is the uuid, its own id stands in `assetId`. */
export type ItemCard = Selection<typeof AssetFields>;
/** An item that wants attention. */
export type SummaryItem = Selection<typeof AssetFragment>;
export type Model = NonNullable<Item['model']>;
export type Warranty = Selection<typeof f.WarrantyFragment>;

/** A task of the property, the opened group or the opened item. */
export type Task = Selection<typeof f.TaskFields>;
export type TimelineTask = Selection<typeof f.TimelineTaskFields>;
/** The opened task. */
type OpenTask = NonNullable<AnswerTo<'query/task'>['lookupTask']>;
/** A task from any answer. A place's own list does not name the place; the timeline tells little else. */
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

/** A file, link or note of the property. */
export type Content = Selection<typeof f.ContentFragment>;
/** A file, link or note of the opened group. Its `id` is the uuid. */
export type GroupContent = NonNullable<GroupDetails['contents']>[number];
/** A file, link or note of an item, its kind or its model. */
export type ItemContent = Selection<typeof f.AssetContentFragment>;

/** A file, link or note from any answer: none holds all of this. Where `uuid` is missing, `id` is the uuid. */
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
  /** Set once the user offered the file to other owners of such an item. */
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
