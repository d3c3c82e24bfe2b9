import type { Content } from '../store';
import { nameId, nameUuid } from '../store/nameUuid';

/**
 * Wraps the link to a picture in a `Content`, as the schema requires. This is for pictures that are not
 * stored as a content, but only as a link in the owner's record, such as the photo of a user.
 */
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
