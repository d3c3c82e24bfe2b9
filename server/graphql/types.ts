/*
 * Resolves the fields of the schema's types from stored and catalogue records. A resolver gets its
 * record as the first argument and often follows a uuid in it to another record. It returns that
 * record as it is, so that the resolvers of the next type can continue from there. The request's
 * context adds the account, on which roles, summaries and the records behind a notification
 * depend, and the base for links. A lookup that yields undefined reaches the client as null.
 */
import {
  contentsOfModel,
  contentsOfTag,
  expectedLife,
  findEntry,
  type Manufacturer,
  type Model,
  modelOf,
  type Product,
  productsOf,
  type Tag,
  tagOf,
} from '../catalogue';
import { type ContentFilter, contentsIn, filterContents, levelOf, readableContent } from '../contents';
import { suggestionsFor } from '../groups';
import { groupsOf, homeOf, itemsIn, itemsOf, type Place, parentPlace } from '../household';
import { roomOf } from '../icons';
import { alertStatus, primaryImageOf, recallState, recallsOf } from '../items';
import { providerOf, providersOf } from '../providers';
import { ifReadable, roleIn } from '../rights';
import {
  type Access,
  type Account,
  type Content,
  db,
  type Group,
  type Home,
  type Item,
  type Notification,
  type Provider,
  type Recall,
  type Referral,
  type Task,
} from '../store';
import { nameId, nameUuid } from '../store/nameUuid';
import { statusSummary } from '../summaries';
import { dueState, lastCompletion } from '../taskDates';
import { tasksIn, timelineOf } from '../tasks';
import { ageOf, lifeElapsed, lifeRemaining, warrantyOf, warrantyState } from '../warranties';
import { absolute, type Context } from './context';
import { picture } from './picture';
import { user } from './user';

/**
 * Takes the last part of the path without query or fragment: `/files/a.pdf?v=2` gives `a.pdf`. A
 * link that ends in a slash has no such part and gives null.
 */
const fileName = (link: string) => /([^/?#]+)(?:[?#].*)?$/.exec(link)?.[1] ?? null;

/**
 * The icon of a group or of a kind of item. The app does not download the icons of kinds: it has copies of
 * them, and finds the right copy by the file name in this link.
 */
const icon = (owner: { uuid: string; createdAt: string }, key: string) => {
  // The media type is set here by hand, over whatever `picture` reports. If `picture` returns
  // nothing, that result is passed on.
  const content = picture(owner, 'icon', `/icons/${key}.svg`);
  return content && { ...content, mediaType: 'image/svg+xml' };
};
/**
 * Shared by homes, groups and items. Both fields run the same query, so the count matches the list
 * only if the client sends the same filter with both.
 */
const contented = {
  contents: (place: Place, filter: ContentFilter) => contentsIn(place, filter),
  contentCount: (place: Place, filter: ContentFilter) => contentsIn(place, filter).length,
};

/**
 * Models and tags differ only in how their contents and their tag are found, so both ways are
 * passed in. Products depend on the tag alone: two models with the same tag list the same
 * products.
 */
const fromCatalogue = <T>(contentsOf: (entry: T) => Content[], tagFor: (entry: T) => Tag) => ({
  contents: (entry: T, filter: ContentFilter) => filterContents(contentsOf(entry), filter),
  contentCount: (entry: T, filter: ContentFilter) => filterContents(contentsOf(entry), filter).length,
  products: (entry: T) => productsOf(tagFor(entry)),
  productCount: (entry: T) => productsOf(tagFor(entry)).length,
});

/**
 * Kinds without `care` get null instead of a link.
 */
const proLink = (tag: Tag, { base }: Context) =>
  tag.kind.care ? `${base}/find-a-pro/${tag.kind.key}` : null;

export const types = {
  User: user,

  UserReferral: {
    referrerEmail: ({ referrer }: Referral) => db.accounts.get(referrer)?.email,
    refereeEmail: ({ referee }: Referral) => db.accounts.get(referee)?.email,
  },

  Property: {
    ...contented,
    assetGroups: groupsOf,
    serviceProviders: providersOf,
    // The inner `?? []` and `flat` turn a missing sponsor into an empty list: `[[]].flat()` is
    // `[]`, while a found account stays as the single element.
    sponsors: (home: Home) => [db.accounts.get(home.sponsor) ?? []].flat(),
    propertyRightRole: (home: Home, _: unknown, { account }: Context) => roleIn(account, home),
    // Includes invitations that are still pending. The next field narrows the same rows down to
    // those.
    propertyAccess: (home: Home) => db.accesses.where('home', home.uuid),
    propertyShareRequests: (home: Home) =>
      db.accesses.where('home', home.uuid).filter(({ status }) => status === 'pending'),
    // `requestTransfer` removes earlier transfers of the home before it adds one, so the first row
    // is the current transfer.
    propertyTransferRequest: (home: Home) => db.transfers.where('home', home.uuid)[0],
    // Two groups may suggest the same tag. Both suggestions stay, because their uuids are made
    // from the group and the tag together.
    suggestedAssets: (home: Home) => groupsOf(home).flatMap(suggestionsFor),
    assetStatusSummary: (home: Home, _: unknown, { account }: Context) =>
      statusSummary(itemsIn(home), account),
    tasks: tasksIn,
    timeline: (home: Home, { includeNullDueDate }: { includeNullDueDate?: boolean }) =>
      timelineOf(home, includeNullDueDate ?? false),
    // Counts the entries that have a due state, starting from the timeline without the optional
    // entries that lack a due date.
    timelineCount: (home: Home) => timelineOf(home, false).filter(dueState).length,
  },

  Sponsor: {
    personName: ({ firstName, lastName }: Account) => [firstName, lastName].filter(Boolean).join(' '),
    personImage: (account: Account) => picture(account, 'person', account.personImageLink),
    companyImage: (account: Account) => picture(account, 'company', account.companyImageLink),
    companyWebsite: ({ website }: Account) => website,
    phone: ({ officePhone, mobilePhone }: Account) => officePhone ?? mobilePhone,
  },

  ServiceProvider: { readOnly: (provider: Provider & { readOnly?: true }) => provider.readOnly ?? false },

  PropertyAccess: {
    originatorFirstName: ({ originator }: Access) => db.accounts.get(originator)?.firstName,
    originatorLastName: ({ originator }: Access) => db.accounts.get(originator)?.lastName,
    originatorEmail: ({ originator }: Access) => db.accounts.get(originator)?.email,
  },

  /** A pending invitation to a home. It is stored as an `Access` that nobody has accepted yet. */
  PropertyShareRequest: {
    // `id` and `uuid` must be made from the same text, or they would name different requests. The
    // prefix gives the request an identity apart from the `Access` it is read from, which clients
    // can also get as a `PropertyAccess`.
    id: ({ uuid }: Access) => nameId('PropertyShareRequest', nameUuid(`request ${uuid}`)),
    uuid: ({ uuid }: Access) => nameUuid(`request ${uuid}`),
    originator: ({ originator }: Access) => db.accounts.get(originator),
    email: (access: Access) => access.recipientEmail,
    firstName: (access: Access) => access.recipientFirstName,
    lastName: (access: Access) => access.recipientLastName,
    sentTimestamp: (access: Access) => access.updatedAt,
  },

  AssetGroup: {
    ...contented,
    // The room is derived from the group's name, so renaming a group can change its icon.
    primaryImage: (group: Group) => icon(group, `group/${roomOf(group.name)}`),
    assets: itemsOf,
    assetCount: (group: Group) => db.items.where('group', group.uuid).length,
    suggestedAssets: suggestionsFor,
    assetStatusSummary: (group: Group, _: unknown, { account }: Context) =>
      statusSummary(itemsOf(group), account),
    tasks: tasksIn,
  },

  Asset: {
    ...contented,
    nickname: (item: Item) => item.nickname ?? '',
    model: (item: Item) => modelOf(item.model),
    tag: (item: Item) => tagOf(item.tag),
    parent: (item: Item) => db.groups.get(item.group),
    primaryImage: primaryImageOf,
    alertStatus,
    // The code is shown only while the item is rejected. One that remains on the item after its
    // status has changed stays hidden.
    rejectionCode: (item: Item) => (item.transcriptionStatus === 'rejected' ? item.rejectionCode : null),
    // A rejected item also counts as complete, because nothing more is pending for it.
    contentStatus: (item: Item) => (item.transcriptionStatus === 'pending' ? 'pending' : 'complete'),
    recallState,
    recalls: recallsOf,
    // Compares with null strictly, so an item without a model must store null. With undefined,
    // this field and the next one would be true.
    canAskQuestion: (item: Item) => item.model !== null,
    assetHelpCenterAvailable: (item: Item) => item.model !== null,
    manufactureMonth: (item: Item) => item.manufactureDate?.month,
    manufactureYear: (item: Item) => item.manufactureDate?.year,
    age: ageOf,
    expectedLifeElapsedPercentage: lifeElapsed,
    expectedLifeRemaining: lifeRemaining,
    // The stored installation refers to its installer by a key. The copy replaces this key with
    // the provider, looked up within the item's home, and leaves the stored record alone.
    installation: (item: Item) =>
      item.installation && {
        ...item.installation,
        installer: providerOf(homeOf(item), item.installation.installer),
      },
    manufacturerWarranty: (item: Item) => warrantyOf(item, 'manufacturerWarranty'),
    extendedWarranty: (item: Item) => warrantyOf(item, 'extendedWarranty'),
    warrantyState,
    tasks: tasksIn,
  },

  Recall: { url: ({ url }: Recall, _: unknown, context: Context) => absolute(url, context) },

  Content: {
    link: (content: Content, _: unknown, context: Context) => absolute(content.link, context),
    /** Ignores the requested dimensions: all pictures here are small enough to be sent as they are. */
    imageLink: (content: Content, _: unknown, context: Context) =>
      absolute(content.mediaType.startsWith('image/') ? content.link : content.thumbnail, context),
    // Null for anything but a picture, whereas `imageLink` falls back to the thumbnail.
    image: (content: Content, _: unknown, context: Context) =>
      content.mediaType.startsWith('image/')
        ? {
            fileName: fileName(content.link),
            link: absolute(content.link, context),
            mediaType: content.mediaType,
          }
        : null,
    level: levelOf,
    // The parent of curated content is a catalogue entry, which is not in the database, so it
    // needs another lookup than the parent of a user's content.
    parent: (content: Content) => (content.curated ? findEntry(content.parent) : parentPlace(content)),
  },

  Model: {
    ...fromCatalogue(contentsOfModel, (model: Model) => model.tag),
    tags: ({ tag }: Model) => [tag],
    // The first of the model's contents serves as its picture, so their order matters. Without
    // contents there is none.
    primaryImage: (model: Model) => contentsOfModel(model)[0],
    expectedLife: ({ tag }: Model) => expectedLife(tag.kind),
    manufacturerSupportPhone: ({ manufacturer }: Model) => manufacturer.phone,
    manufacturerSupportWebsite: ({ manufacturer }: Model) => `${manufacturer.website}/support`,
    manufacturerRegistrationWebsite: ({ manufacturer }: Model) => `${manufacturer.website}/register`,
    publicDbLink: ({ uuid }: Model, _: unknown, { base }: Context) =>
      `${base}/product-support/by-uuid/${uuid}`,
    replacementLink: ({ uuid }: Model, _: unknown, { base }: Context) => `${base}/shop/${uuid}`,
    // With two products of this tag the count is 12 + 2 * 3 = 18. Without products it is null, not
    // 12.
    encompassData: (model: Model, _: unknown, { base }: Context) => ({
      productCount: productsOf(model.tag).length ? 12 + productsOf(model.tag).length * 3 : null,
      modelPageLink: `${base}/parts/${model.uuid}`,
    }),
    // Questions that still wait for an answer are left out.
    questions: ({ uuid }: Model) => db.questions.where('model', uuid).filter(({ answer }) => answer),
  },

  Manufacturer: { name: ({ name }: Manufacturer) => name },

  Product: {
    // Lowers the tag's name to fit into the sentence: `Filter` and `Refrigerator` give "Filter for
    // your refrigerator".
    description: ({ name, tag }: Product) => `${name} for your ${tag.name.toLowerCase()}`,
    retailLink: ({ uuid }: Product, _: unknown, { base }: Context) => `${base}/shop/${uuid}`,
    retailLinks: ({ uuid }: Product, _: unknown, { base }: Context) => [
      { retailer: 'Amazon', link: `${base}/shop/${uuid}` },
    ],
    images: (product: Product) => [picture(product, 'part', '/pictures/part.jpg')],
    primaryImage: (product: Product) => picture(product, 'part', '/pictures/part.jpg'),
  },

  Tag: {
    ...fromCatalogue(contentsOfTag, (tag: Tag) => tag),
    aliases: ({ kind }: Tag) => kind.aliases ?? [],
    assetLinkable: () => true,
    transcriptionAvailable: ({ kind }: Tag) => !kind.notMonitored,
    homeAdvisorLink: (tag: Tag, _: unknown, context: Context) => proLink(tag, context),
    primaryImage: (tag: Tag) => icon(tag, tag.kind.key),
  },

  Task: {
    completed: lastCompletion,
    completionHistory: ({ completions }: Task) => completions.map(({ at }) => at),
    // A uuid that the catalogue does not know adds nothing, so the list holds no nulls and can be
    // shorter than the stored one.
    products: ({ products }: Task) => products.flatMap(uuid => findEntry(uuid) ?? []),
    // Contents that cannot be read by this account are dropped in the same way, so two users may
    // see different lists for one task.
    contents: ({ contents }: Task, _: unknown, { account }: Context) =>
      contents.flatMap(id => readableContent(account, id) ?? []),
    // `parent` may be a home, a group or an item. This field and the next two each try one table,
    // and those that do not hold the parent give null.
    property: ({ parent }: Task) => db.homes.get(parent),
    group: ({ parent }: Task) => db.groups.get(parent),
    asset: ({ parent }: Task) => db.items.get(parent),
  },

  Notification: {
    id: ({ uuid }: Notification) => uuid,
    date: ({ createdAt }: Notification) => createdAt,
    // Access is checked whenever the field is read, not when the notification was made. The
    // picture is derived from the item only after this check, and the fields below apply the same
    // check to their own records.
    image: ({ item }: Notification, _: unknown, { account }: Context) => {
      const readable = ifReadable(account, db.items.get(item));
      return readable && primaryImageOf(readable);
    },
    asset: ({ item }: Notification, _: unknown, { account }: Context) =>
      ifReadable(account, db.items.get(item)),
    group: ({ group }: Notification, _: unknown, { account }: Context) =>
      ifReadable(account, db.groups.get(group)),
    property: ({ home }: Notification, _: unknown, { account }: Context) =>
      ifReadable(account, db.homes.get(home)),
    task: ({ task }: Notification, _: unknown, { account }: Context) =>
      ifReadable(account, db.tasks.get(task)),
    questionId: ({ question }: Notification) => question,
  },
};
