/** A file, link or note, whichever answer it comes from. */
import type { AnswerTo, AnyFile, FileParent } from '@/backend';
import type { Uuid } from '@/lib/ids';
import { backendTypeNames, type Place } from '@/state/places';

type Created = NonNullable<NonNullable<AnswerTo<'mutation/content-create'>['content_create']>['content']>;
/** What the backend answers of a new file, and what the app knows besides. */
export type AddedFile = Created & {
  createdAt: string;
  shareStatus: 'pending' | null;
  parent?: FileParent;
};

export const uuidOfFile = ({ id, uuid }: Pick<AnyFile, 'id' | 'uuid'>) => uuid ?? (id as Uuid);

/** In messages. */
export const quotedNameOfFile = ({ title, category }: Pick<AnyFile, 'title' | 'category'>) =>
  `"${title || category}"`;

/** Whatever is done to a file waits for its turn in this line. */
export const saveQueueOfFile = (file: Pick<AnyFile, 'id' | 'uuid'>) => `file-${uuidOfFile(file)}`;

/** A place in the form in which a file names it. */
export const toFileParent = ({ kind, uuid, name }: Place): FileParent => ({
  __typename: backendTypeNames[kind],
  id: uuid,
  uuid,
  ...(kind === 'group' ? { name } : { nickname: name }),
});
