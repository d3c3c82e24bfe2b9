/*
 * Turns the fixed lists in brands and kinds into linked rows once, when the module loads, and
 * answers lookups and searches from memory afterwards. Kinds become tags, brands become
 * manufacturers with models that point at both, and then parts, pictures, manuals and videos are
 * attached to tags and models. Rows made at load pass through addEntry into one shared map, from
 * which findEntry resolves them. The order of the top-level statements matters: tagsByName must be
 * filled before models is built, and both before the loops that create contents.
 */
import type { Content, Period } from '../store';
import { nameId, nameUuid } from '../store/nameUuid';
import type { Row } from '../store/table';
import { brands } from './brands';
import { type Kind, kinds } from './kinds';

export interface Tag extends Row<'Tag'> {
  kind: Kind;
  name: string;
}

export interface Manufacturer extends Row<'Manufacturer'> {
  name: string;
  phone: string;
  website: string;
}

export interface Model extends Row<'Model'> {
  number: string;
  manufacturer: Manufacturer;
  tag: Tag;
  /** The number in the bar code on the product's label. If the app scans it, the backend knows the model. */
  barCode: string;
  recall: { title: string; description: string } | null;
}

export interface Product extends Row<'Product'> {
  name: string;
  tag: Tag;
}

const catalogueDate = '2022-06-06T12:00:00.000Z';

/**
 * Gives a row its common fields. Without a uuid argument the uuid is made from type and name, so
 * that pair must be unique in the catalogue; tags pass the uuid of their kind instead.
 */
const entry = <Type extends string>(
  type: Type,
  name: string,
  uuid = nameUuid(`${type} ${name}`),
): Row<Type> => ({
  __typename: type,
  id: nameId(type, uuid),
  uuid,
  createdAt: catalogueDate,
  updatedAt: catalogueDate,
});

/**
 * Holds a row under two keys, its id and its uuid, both leading to the same object.
 */
const entries = new Map<string, Row>();
function addEntry<T extends Row>(row: T): T {
  entries.set(row.id, row).set(row.uuid, row);
  return row;
}

/**
 * Each run of other characters becomes one hyphen: 'Cleaning the burners' gives
 * 'cleaning-the-burners'.
 */
const slug = (text: string) => text.toLowerCase().replace(/[^a-z0-9]+/g, '-');

export const tags: Tag[] = kinds.map(kind =>
  addEntry({ ...entry('Tag', kind.name, kind.uuid), kind, name: kind.name }),
);
/**
 * Keys are names and aliases in lower case. If two kinds shared one, the later kind would take it.
 */
const tagsByName = new Map<string, Tag>();
for (const tag of tags) {
  for (const name of [tag.name, ...(tag.kind.aliases ?? [])]) tagsByName.set(name.toLowerCase(), tag);
}

/**
 * Recalls by model number. An item that is identified as one of these two models gets the recall, so that the
 * app's recall screens can be tried out.
 */
const recalls: Record<string, Model['recall']> = {
  DM4500HG: {
    title: 'Clothes dryers recalled because of a fire hazard',
    description:
      'The heating element can stay on after the program has ended. Unplug the dryer and ask for a free repair kit.',
  },
  'CB-M100': {
    title: 'Baby monitors recalled: the power adapter can overheat',
    description: 'Stop using the adapter. The maker sends a new one free of charge.',
  },
};

const manufacturers: Manufacturer[] = brands.map(({ name, phone }) =>
  addEntry({ ...entry('Manufacturer', name), name, phone, website: `https://${slug(name)}.example.test` }),
);

export const models: Model[] = brands.flatMap((brand, index) => {
  // manufacturers is mapped from brands, so the same index gives the matching maker.
  const manufacturer = manufacturers[index] as Manufacturer;
  return Object.entries(brand.models).flatMap(([kindName, numbers]) => {
    const tag = tagsByName.get(kindName.toLowerCase());
    // A misspelt kind in brands stops the module from loading instead of leaving a model without a
    // tag.
    if (!tag) throw new Error(`${brand.name} has models of an unknown kind: ${kindName}`);
    return numbers.split(' ').map(number => {
      const row = entry('Model', `${brand.name} ${number}`);
      // Eight hex digits give at most 4294967295, which has ten digits, so padding to twelve adds
      // at least two zeros: ffffffff becomes 004294967295.
      const barCode = String(Number.parseInt(row.uuid.slice(0, 8), 16)).padStart(12, '0');
      return addEntry({ ...row, number, manufacturer, tag, barCode, recall: recalls[number] ?? null });
    });
  });
});

export const findEntry = (idOrUuid: string) => entries.get(idOrUuid);
/**
 * The cast is not checked at run time: pass the uuid of a model, since that of a tag would come
 * back typed as a Model.
 */
export const modelOf = (uuid: string | null) => (uuid ? (entries.get(uuid) as Model | undefined) : undefined);
export const tagOf = (uuid: string | null) => (uuid ? (entries.get(uuid) as Tag | undefined) : undefined);
export const tagNamed = (name: string | null | undefined) =>
  tagsByName.get((name ?? '').trim().toLowerCase());

export const tagsSuggestedFor = (groupName: string) => tags.filter(tag => tag.kind.suggestedIn === groupName);

// Parts, manuals and videos

const productsByTag = new Map<Tag, Product[]>();
/**
 * Builds the products on the first call for a tag and returns the same array afterwards, so
 * callers must not change it. The loop below makes that first call for each tag and registers the
 * products.
 */
export function productsOf(tag: Tag): Product[] {
  let products = productsByTag.get(tag);
  if (!products) {
    products = (tag.kind.parts ?? []).map(name => ({
      ...entry('Product', `${tag.name} ${name}`),
      name,
      tag,
    }));
    productsByTag.set(tag, products);
  }
  return products;
}
for (const tag of tags) productsOf(tag).forEach(addEntry);

const pictureOfKind = (kind: Kind) => `/pictures/${kind.key}.jpg`;

/**
 * The uuid comes from the parent's uuid and the name, so a name may occur only once per parent.
 * The given fields are spread last and override the defaults.
 */
function content(parent: Row, name: string, fields: Partial<Content>): Content {
  return addEntry({
    ...entry('Content', `${parent.uuid} ${name}`),
    parent: parent.uuid,
    title: name,
    description: null,
    link: '',
    thumbnail: null,
    category: 'document',
    mediaType: 'application/pdf',
    curated: true,
    shareStatus: null,
    ...fields,
  } as Content);
}

const picture = (parent: Row, kind: Kind) =>
  content(parent, 'Product picture', {
    link: pictureOfKind(kind),
    category: 'image',
    mediaType: 'image/jpeg',
  });

const modelContents = new Map<Model, Content[]>();
for (const model of models) {
  const { kind } = model.tag;
  const title = `${model.manufacturer.name} ${model.number}`;
  const manual = (name: string, file: string) =>
    content(model, name, {
      description: `${name} of the ${title}`,
      link: `/manuals/${model.uuid}/${file}.pdf`,
      thumbnail: `/pictures/${file}.jpg`,
    });
  modelContents.set(model, [
    picture(model, kind),
    manual("Owner's manual", 'owners-manual'),
    manual('Quick start guide', 'quick-start'),
  ]);
}
export const contentsOfModel = (model: Model) => modelContents.get(model) ?? [];

const tagContents = new Map<Tag, Content[]>();
for (const tag of tags) {
  const videos = (tag.kind.videos ?? []).map(title =>
    content(tag, title, {
      link: `/videos/${tag.kind.key}/${slug(title)}`,
      thumbnail: pictureOfKind(tag.kind),
      category: 'video',
      mediaType: 'text/html',
    }),
  );
  tagContents.set(tag, [picture(tag, tag.kind), ...videos]);
}
export const contentsOfTag = (tag: Tag) => tagContents.get(tag) ?? [];

export const expectedLife = (kind: Kind): { min: Period; max: Period } | null =>
  kind.life
    ? { min: { unit: 'years', value: kind.life[0] }, max: { unit: 'years', value: kind.life[1] } }
    : null;

// Finding kinds, manufacturers and models by what the user has typed

const letters = (text: string | null | undefined) => (text ?? '').toLowerCase().replace(/[^a-z0-9]/g, '');

/**
 * Compares whole names by their letters and digits only, so 'cb m100' equals CB-M100. A missing or
 * empty maker or number gives undefined.
 */
export function findModel(manufacturerName: string | null | undefined, number: string | null | undefined) {
  const [brand, wanted] = [letters(manufacturerName), letters(number)];
  if (!brand || !wanted) return undefined;
  return models.find(model => letters(model.number) === wanted && letters(model.manufacturer.name) === brand);
}

/**
 * Finds entries by name. Names that begin with the term come first, then names in which another word begins
 * with it, then all others that contain it.
 */
export function search<T>(entries: T[], names: (entry: T) => string[], term: string, limit = 10): T[] {
  const wanted = term.trim().toLowerCase();
  if (!wanted) return [];
  const rank = (entry: T) =>
    Math.min(
      ...names(entry).map(name => {
        // Only the first occurrence in a name counts. For 'wash', Washing Machine ranks 0,
        // Pressure Washer 1 and Dishwasher 2.
        const position = name.toLowerCase().indexOf(wanted);
        if (position <= 0) return position === 0 ? 0 : Number.POSITIVE_INFINITY;
        return /[\s-]/.test(name[position - 1] ?? '') ? 1 : 2;
      }),
    );
  // The sort is stable, so entries of equal rank keep their catalogue order.
  return entries
    .map(entry => ({ entry, rank: rank(entry) }))
    .filter(match => match.rank < Number.POSITIVE_INFINITY)
    .sort((one, other) => one.rank - other.rank)
    .slice(0, limit)
    .map(match => match.entry);
}

export const searchTags = (term: string, limit?: number) =>
  search(tags, tag => [tag.name, ...(tag.kind.aliases ?? [])], term, limit);

export const searchManufacturers = (term: string) => search(manufacturers, maker => [maker.name], term);

/**
 * A known maker narrows the candidates first. The number is then offered in two spellings, so
 * 'cbm' finds CB-M100 through 'cbm100'.
 */
export function searchModels(manufacturerName: string | null | undefined, number: string, limit?: number) {
  const brand = letters(manufacturerName);
  const candidates = brand ? models.filter(model => letters(model.manufacturer.name) === brand) : models;
  return search(candidates, model => [model.number, letters(model.number)], number, limit);
}
