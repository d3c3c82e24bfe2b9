import { findEntry } from './catalogue';
import { mediaTypeOf, uploadAt } from './files';
import { type Place, parentPlace, placesIn } from './household';
import { Refusal } from './refusal';
import { findAuthorized, ifReadable } from './rights';
import { type Account, type Content, database, db } from './store';

export interface ContentFilter {
  category?: string | null;
  curated?: boolean | null;
  /** Whether to include the contents of all groups and items inside the place. */
  recursive?: boolean | null;
}

export function contentsIn(place: Place, { recursive, ...filter }: ContentFilter = {}): Content[] {
  if (!recursive || place.__typename === 'Asset')
    return filterContents(db.contents.where('parent', place.uuid), filter);
  const places =
    place.__typename === 'Property' ? placesIn(place) : [place, ...db.items.where('group', place.uuid)];
  return places.flatMap(inside => filterContents(db.contents.where('parent', inside.uuid), filter));
}

export const filterContents = (contents: Content[], { category, curated }: ContentFilter) =>
  category || curated != null
    ? contents.filter(
        content =>
          (!category || content.category === category) && (curated == null || content.curated === curated),
      )
    : contents;

interface NewContent {
  link: string;
  category: string;
  title?: string | null;
  description?: string | null;
  share?: boolean | null;
}

export function addContent(
  parent: Place,
  { link, category, title, description, share }: NewContent,
): Content {
  const stored = storedLink(link);
  return db.contents.add({
    parent: parent.uuid,
    title: title ?? null,
    description: description ?? null,
    link: stored,
    thumbnail: null,
    category,
    mediaType: mediaTypeOf(stored),
    curated: false,
    shareStatus: share ? 'pending' : null,
  });
}

/**
 * Checks a link and returns it in the form in which it is stored. Links to files on this backend are stored
 * without the host, because the backend's address may change.
 */
function storedLink(link: string) {
  if (link.startsWith('data:')) return link;
  const path = /^https?:\/\/[^/]+(\/files\/.*)$/i.exec(link)?.[1];
  if (path && uploadAt(path)) return path;
  if (!/^https?:\/\/[^\s/]/i.test(link)) throw new Refusal(400, 'This is not a web address.');
  return link;
}

const findAuthorizedPlace = (account: Account, id: string): Place => {
  const type = database.find(id)?.__typename;
  if (type === 'Asset') return findAuthorized(account, db.items, id, 'change');
  if (type === 'AssetGroup') return findAuthorized(account, db.groups, id, 'change');
  return findAuthorized(account, db.homes, id, 'change');
};

export const createContent = (
  account: Account,
  { contentedId, ...content }: NewContent & { contentedId: string },
) => addContent(findAuthorizedPlace(account, contentedId), content);

export function updateContent(
  account: Account,
  id: string,
  { contentedId, link, title, description }: Omit<NewContent, 'category'> & { contentedId: string },
): Content {
  const content = findAuthorized(account, db.contents, id, 'change');
  const stored = storedLink(link);
  return db.contents.change(content, {
    parent: findAuthorizedPlace(account, contentedId).uuid,
    ...(stored !== content.link && { link: stored, mediaType: mediaTypeOf(stored), thumbnail: null }),
    ...(title !== undefined && { title }),
    ...(description !== undefined && { description }),
  });
}

export function deleteContent(account: Account, id: string): Content {
  const content = findAuthorized(account, db.contents, id, 'change');
  db.contents.remove(content);
  return content;
}

/**
 * The type of the record that the content belongs to, such as "Asset" or "Model". It shows the app whether a
 * picture is the user's own or comes from the catalogue.
 */
export const levelOf = (content: Content) =>
  (content.curated ? findEntry(content.parent) : parentPlace(content))?.__typename ?? 'default';

/**
 * Finds a content by its id or uuid. Everybody may read the catalogue's contents, but only the members of a
 * home may read those of the home.
 */
export function readableContent(account: Account, id: string) {
  const row = findEntry(id) ?? ifReadable(account, database.find(id));
  return row?.__typename === 'Content' ? (row as Content) : undefined;
}
