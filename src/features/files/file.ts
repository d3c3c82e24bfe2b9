/** A file, link or note, whichever answer it comes from. */
import type { AnswerTo } from '@/backend';
import type { AnyId, Uuid } from '@/lib/ids';
import type { Place } from '@/state/places';

type Text = string | null;

export interface FileParent {
  __typename?: string;
  id?: AnyId;
  uuid?: Uuid;
  name?: Text;
  nickname?: Text;
  tagName?: Text;
  sample?: boolean | null;
}

/** No answer holds all of this. Where `uuid` is missing, `id` is the uuid. */
export interface AnyFile {
  id: AnyId;
  uuid?: Uuid;
  title?: Text;
  description?: Text;
  link?: Text;
  category?: Text;
  mediaType?: Text;
  imageLink?: Text;
  thumbnailLink?: Text;
  /** Set once the user offered the file to other owners of such an item. */
  shareStatus?: Text;
  createdAt?: Text;
  parent?: FileParent | null;
}

type Created = NonNullable<NonNullable<AnswerTo<'mutation/content-create'>['content_create']>['content']>;
/** What the backend answers of a new file, and what the app knows besides. */
export type AddedFile = Created & { createdAt: string; shareStatus: 'pending' | null };

export const uuidOfFile = ({ id, uuid }: Pick<AnyFile, 'id' | 'uuid'>) => uuid ?? (id as Uuid);

const typeNames = { property: 'Property', group: 'AssetGroup', item: 'Asset' } as const;

/** A place in the form in which a file names it. */
export const parentOfPlace = ({ kind, uuid, name }: Place): FileParent => ({
  __typename: typeNames[kind],
  id: uuid,
  uuid,
  ...(kind === 'group' ? { name } : { nickname: name }),
});
