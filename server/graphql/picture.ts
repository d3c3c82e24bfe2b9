import type { Content } from '../store';
import { nameId, nameUuid } from '../store/nameUuid';

/** A picture that is only a link in its owner's record. */
export function picture(
  owner: { uuid: string; createdAt: string },
  name: string,
  link: string | null,
): Content | null {
  const uuid = nameUuid(`${owner.uuid} ${name} ${link}`);
  return link
    ? {
        __typename: 'Content',
        id: nameId('Content', uuid),
        uuid,
        createdAt: owner.createdAt,
        updatedAt: owner.createdAt,
        parent: owner.uuid,
        title: null,
        description: null,
        link,
        thumbnail: null,
        category: 'image',
        mediaType: 'image/jpeg',
        curated: true,
        shareStatus: null,
      }
    : null;
}
