import type { Content } from '@/backend';
import type { Id, Uuid } from '@/lib/ids';
import type { StorePart } from '@/store';
import { removeFile } from './lists';

declare module '@/store' {
  interface Events {
    'remove-property-content': [{ content: Pick<Content, 'id'> }];
    'update-asset-on-file-delete': [{ id: Id; parentId: Uuid }];
  }
}

export const fileEvents = {
  'remove-property-content': ({ db }, { content }) => removeFile(db, content.id),
  'update-asset-on-file-delete': ({ db }, { id, parentId }) => removeFile(db, id, parentId),
} satisfies StorePart['events'];
