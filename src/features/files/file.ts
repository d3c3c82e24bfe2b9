/** Helpers for files, links and notes, whichever query returned them. */
import type { AnswerTo, AnyFile, FileParent } from '@/backend';
import type { Uuid } from '@/lib/ids';
import { backendTypeNames, type Place } from '@/state/places';

type Created = NonNullable<NonNullable<AnswerTo<'mutation/content-create'>['content_create']>['content']>;
/** A new file as the backend returns it, with some fields that the app adds itself. */
export type AddedFile = Created & {
  createdAt: string;
  shareStatus: 'pending' | null;
  parent?: FileParent;
};

export const uuidOfFile = ({ id, uuid }: Pick<AnyFile, 'id' | 'uuid'>) => uuid ?? (id as Uuid);

/** The name of a file in messages to the user. */
export const quotedNameOfFile = ({ title, category }: Pick<AnyFile, 'title' | 'category'>) =>
  `"${title || category}"`;

/** The key of the file's save queue: changes to the same file are sent one after the other. */
export const saveQueueOfFile = (file: Pick<AnyFile, 'id' | 'uuid'>) => `file-${uuidOfFile(file)}`;

/** Converts a home, group or item to the format that a file's `parent` has. */
export const toFileParent = ({ kind, uuid, name }: Place): FileParent => ({
  __typename: backendTypeNames[kind],
  id: uuid,
  uuid,
  ...(kind === 'group' ? { name } : { nickname: name }),
});
