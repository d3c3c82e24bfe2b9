/**
 * A sample household, in the form of the backend's answers. Its pictures need no network. There is no sign-in
 * token, so nothing can be saved.
 */
import type {
  Address,
  Content,
  Group,
  GroupedItem,
  Item,
  ItemContent,
  Me,
  Model,
  Notification,
  Property,
  ServiceProvider,
  Sponsor,
  Task,
} from '@/backend';
import { asId, asUuid } from '@/lib/ids';
import { type AnswerOf, type RequestKey, slotName } from '@/state';
import { outlineOfGroup } from '@/state/household';
import { initialState } from '@/state/initial';
import type { State } from '@/store';
import { samplePhoto } from './samplePhoto';

/**
 * The same type and name give the same pair each time, so records can refer to one another without
 * sharing an object. For example, ids('AssetGroup', catchAll).uuid is both the parent id of the
 * sample item and the id of its group. Two records of one type need different names, or their ids
 * collide.
 */
const ids = (type: string, name: string | number) => ({
  id: asId(`${type}-${name}`),
  uuid: asUuid(`uuid-of-${type}-${name}`),
});
/**
 * Gives an ISO timestamp in UTC, counted from the moment of the call. A day is 86,400,000 ms, and
 * negative numbers reach into the past. The calls here run once, when the module loads, so the
 * sample dates keep their distance from the current day in each new session.
 */
const inDays = (days: number) => new Date(Date.now() + days * 86_400_000).toISOString();
const createdAt = '2024-03-09T15:30:00Z';
const site = 'https://example.test';
/**
 * Spreading this object copies its id too. Where a picture needs an identity of its own, ids must
 * be spread after it, as in the primaryImage of sampleItem.
 */
const picture = { id: asId('Content-picture'), imageLink: samplePhoto, link: samplePhoto };

// Data of the sample user

const address: Address = {
  street1: '14 Juniper Court',
  street2: null,
  locality: 'Boulder',
  region: 'CO',
  postalCode: '80302',
  country: 'US',
};

/**
 * Only the id depends on the number. The sample user gets ten of these, numbered 0 to 9.
 */
const unreadUpdate = (number: number): Notification => ({
  id: ids('Notification', number).uuid,
  type: 'presentable_asset',
  message: 'Your Refrigerator is ready.',
  isRead: false,
  date: createdAt,
  questionId: null,
  image: null,
  asset: null,
  group: null,
  property: null,
  task: null,
});

const person = { firstName: 'Noor', lastName: 'Halloway', email: 'noor@example.test' };
const company = { companyName: 'Halloway Inspections', officePhone: '303-555-0142' };
/**
 * Stands apart from home because me needs the uuid first, while home in turn reads me.id. Taking
 * the uuid from home would make the two definitions circular.
 */
const homeIds = ids('Property', 1);

/**
 * Without a `proReferralLinkPath`, this user does not count as a professional yet. So the form for
 * professionals creates a new profile, rather than change an existing one.
 */
const me: Me = {
  ...person,
  ...company,
  id: asId('User-1'),
  anonymous: false,
  createdAt,
  professionName: 'Home Inspector',
  tagLine: 'Know your house',
  website: site,
  mobilePhone: null,
  address: { ...address, street1: null, country: null },
  personImage: picture,
  companyImage: picture,
  referralLink: `${site}/invite/noor`,
  proReferralLink: `${site}/3035550142`,
  proReferralLinkPath: null,
  ordersLink: null,
  rendoPromoData: [],
  apps: [],
  notifications: Array.from({ length: 10 }, (_, number) => unreadUpdate(number)),
  property: { uuid: homeIds.uuid },
  propertyCount: 1,
  assetCount: 1,
};

// Data of the sample item

const fileKinds = {
  video: { category: 'video', mediaType: 'text/html', link: `${site}/watch` },
  pdf: { category: 'document', mediaType: 'application/pdf', link: `${site}/guide.pdf` },
  jpeg: { category: 'image', mediaType: 'image/jpeg', link: samplePhoto },
  png: { category: 'image', mediaType: 'image/png', link: samplePhoto },
  svg: { category: 'image', mediaType: 'image/svg+xml', link: samplePhoto },
} as const;

/**
 * The id comes from the title, not from the kind, so two different files must not share a title.
 * Callers that need another category or parent spread the result and override those fields, as
 * homeFile does.
 */
const file = (kind: keyof typeof fileKinds, title: string): ItemContent => ({
  ...ids('Content', title),
  ...fileKinds[kind],
  title,
  description: kind === 'video' ? 'Step by step, in a few minutes.' : null,
  thumbnailLink: samplePhoto,
  level: 'Model',
  createdAt,
  shareStatus: null,
  parent: null,
});

const manual = file('pdf', 'Owner’s manual');
const energyGuide = file('pdf', 'Energy guide');
const videos = [file('video', 'Cleaning the coils'), file('video', 'Levelling the feet')];
/**
 * These belong to the tag, not to the model's own contents. The item's tag carries the files in
 * full, while the tags entry of the model repeats just their ids.
 */
const filesOfKind = [file('video', 'How it cools'), file('png', 'What goes where'), file('svg', 'Symbols')];

/**
 * The name decides the id, so the water filter of curatedTask has the same id as the one among the
 * model's parts. The name is encoded for the link, which turns WATER FILTER into WATER%20FILTER.
 */
const part = (name: string): NonNullable<Model['products']>[number] => ({
  ...ids('Product', name),
  name,
  primaryImage: { ...picture, image: { fileName: 'part.png', link: samplePhoto, mediaType: 'image/png' } },
  retailLinks: [{ link: `${site}/parts/${encodeURIComponent(name)}` }],
});
const picturedParts = [
  'WATER FILTER',
  'AIR FILTER',
  'DOOR GASKET',
  'DOOR BIN',
  'CRISPER DRAWER',
  'GLASS SHELF',
  'ICE MAKER',
  'LED LAMP',
  'FAN MOTOR',
].map(part);

const ownTask: Task = {
  uuid: ids('Task', 1).uuid,
  title: 'Clean the coils',
  description: null,
  due: null,
  completed: null,
  duration: null,
  difficulty: null,
  repeat: null,
  isCurated: false,
  products: [],
  contents: [...videos, energyGuide, manual],
};
/**
 * Due 30 days ago and completed 29 days ago, so it is finished although its due date has passed.
 * Unlike ownTask, it fills in duration, difficulty, repeat and products.
 */
const curatedTask: Task = {
  uuid: ids('Task', 2).uuid,
  title: 'Replace the water filter',
  description: 'A fresh filter keeps water and ice tasting clean.',
  due: inDays(-30),
  completed: inDays(-29),
  duration: { unit: 'minutes', value: 7 },
  difficulty: 'simple',
  repeat: { unit: 'months', value: 6 },
  isCurated: true,
  products: [part('WATER FILTER')],
  contents: [manual],
};

const tag = { ...ids('Tag', 1), name: 'Refrigerator', homeAdvisorLink: null, contents: filesOfKind };
/**
 * Lists ten products: the nine pictured ones and a hinge whose primaryImage is null, which covers
 * the case without a picture. The productCount of 16 is a separate number and not the length of
 * that list.
 */
const model: Model = {
  ...ids('Model', 1),
  publicDbLink: `${site}/product-support/by-uuid/${ids('Model', 1).uuid}`,
  tags: [{ id: tag.id, homeAdvisorLink: null, contents: filesOfKind.map(({ id }) => ({ id })) }],
  questions: [],
  replacementLink: null,
  manufacturerSupportPhone: '800-555-0199',
  manufacturerSupportWebsite: `${site}/support`,
  manufacturerRegistrationWebsite: `${site}/register`,
  expectedLife: { min: { unit: 'years', value: 14 }, max: { unit: 'years', value: 17 } },
  contents: [
    manual,
    energyGuide,
    ...videos,
    file('png', 'Inside'),
    file('jpeg', 'Front'),
    file('svg', 'Sizes'),
  ],
  encompassData: { productCount: 16, modelPageLink: `${site}/parts` },
  products: [...picturedParts, { ...part('HINGE'), primaryImage: null }],
};

/**
 * Shared by the parent of the sample item and by the last group, and the ids of both derive from
 * it. Were the two names to differ, the item would point at a group that is not in the list.
 */
const catchAll = 'Everything Else';
/**
 * The const assertion keeps state as the literal 'unknown' rather than a plain string. The
 * expiring item spreads this object and replaces state and duration, while its expiration fields
 * stay null.
 */
const unknownWarranty = {
  state: 'unknown',
  approximate: true,
  duration: null,
  durationBasis: null,
  expiration: null,
  expirationDate: null,
  expirationPeriod: null,
} as const;

/**
 * An item whose model is known, but not its age, purchase or warranty. Its screen shows no banner, because
 * nothing about the item is urgent.
 */
export const sampleItem: Item = {
  ...ids('Asset', 1),
  createdAt,
  nickname: '',
  tagName: tag.name,
  manufacturerName: 'Northwind',
  modelNumber: 'NW-300',
  serialNumber: null,
  manufactureYear: null,
  manufactureMonth: null,
  manufactureDate: null,
  age: null,
  parent: { id: ids('AssetGroup', catchAll).uuid, name: catchAll, sample: false },
  recallState: 'recall_free',
  recalls: [],
  alertStatus: null,
  transcriptionStatus: 'complete',
  rejectionCode: null,
  contentStatus: 'pending',
  assetHelpCenterAvailable: true,
  canAskQuestion: false,
  manufacturerWarranty: null,
  extendedWarranty: null,
  purchase: null,
  installation: null,
  expectedLifeRemaining: null,
  expectedLifeElapsedPercentage: null,
  warrantyState: unknownWarranty,
  primaryImage: { ...picture, ...ids('Content', 'item'), level: 'Model', mediaType: 'image/jpeg' },
  tasks: [ownTask, curatedTask],
  tag,
  contents: [],
  model,
};

/**
 * The order of the spreads matters: the new ids replace those of sampleItem, and state comes last
 * so that it wins. A field in state replaces the whole field without merging, so the overdue item
 * has one task, not three. Other nested objects are shared with sampleItem, so changing one in
 * place would change it for all items.
 */
const itemThatIs = (name: string, state: Partial<Item>): Item => ({
  ...sampleItem,
  ...ids('Asset', name),
  ...state,
});
/**
 * The due date of the overdue item is cut to its first ten characters, which leaves a plain date
 * such as 2024-03-09 without a time. sampleState stores an answer for each of these items under
 * its uuid, so an item added here needs no further registration there.
 */
export const itemsWithBanner = [
  itemThatIs('overdue', { tasks: [{ ...ownTask, due: inDays(-3).slice(0, 10) }] }),
  itemThatIs('unreadable', { alertStatus: 'errored', transcriptionStatus: 'rejected' }),
  itemThatIs('expiring', {
    warrantyState: { ...unknownWarranty, state: 'neutral', duration: { unit: 'years', value: 2 } },
  }),
  itemThatIs('recalled', {
    recallState: 'recalled',
    recalls: [
      {
        id: asId('Recall-1'),
        title: 'The ice maker can overheat.',
        description: 'Switch it off until it was repaired.',
        status: 'notified',
        url: `${site}/recall`,
      },
    ],
  }),
  itemThatIs('processing', { alertStatus: 'processing', transcriptionStatus: 'pending' }),
];

// Data of the sample home: its groups, files, sponsor and providers

const groupedItem: GroupedItem = {
  ...sampleItem,
  model: { id: model.id, number: 'NW-300' },
  primaryImage: {
    ...picture,
    mediaType: 'image/jpeg',
    image: { fileName: 'item.png', link: samplePhoto, mediaType: 'image/png' },
  },
};

/** A group without items or a photo. In place of a photo, the app shows a drawing that fits the name. */
const emptyGroup = (name: string): Group => ({
  groupId: ids('AssetGroup', name).id,
  id: ids('AssetGroup', name).uuid,
  name,
  primaryImage: null,
  assets: [],
  tasks: [],
  contents: [],
  assetStatusSummary: { warranty: null, recall: null, transcription: null, task: null },
});
const none = { count: 0 };
const groups: Group[] = [
  ...[
    'Kitchen',
    'Laundry',
    'Garage',
    'Living Room',
    'Office',
    'Mechanical',
    'Electronics',
    'Building Finishes',
    'Plants & Trees',
    'Pool',
    'Personal',
  ].map(emptyGroup),
  {
    ...emptyGroup(catchAll),
    assets: [groupedItem],
    assetStatusSummary: {
      warranty: { neutral: none },
      recall: { recalled: none },
      transcription: { pending: none, rejected: none },
      task: { soon_due: none },
    },
  },
];

const nickname = 'JUNIPER HOUSE';
/**
 * Category and parent come after the spread, so they replace the 'image' and the null that file
 * sets. A receipt is therefore still a JPEG file, but with the category 'receipt'.
 */
const homeFile = (category: 'receipt' | 'image', title: string): Content => ({
  ...file('jpeg', title),
  category,
  imageLink: samplePhoto,
  parent: { id: homeIds.id, nickname, address },
});
const homeFiles = [homeFile('receipt', '03-09-2024'), homeFile('image', '04-21-2024')];

const sponsor: Sponsor = {
  ...person,
  ...company,
  personName: `${person.firstName} ${person.lastName}`,
  companyWebsite: site,
  phone: null,
  mobilePhone: null,
  personImage: picture,
  companyImage: picture,
};

/**
 * sampleState selects this property, and the outline and the answers reuse its ids. Its one
 * service provider is a reference by id to the sample user.
 */
const home: Property = {
  ...homeIds,
  createdAt,
  nickname,
  address,
  timelineCount: 2,
  propertyTransferRequest: null,
  tasks: [],
  serviceProviders: [{ id: me.id }],
  sponsors: [sponsor],
  contents: homeFiles,
};

/**
 * Has a name but no contact details. It is the last entry of the list below and also the base of
 * the other two, which must spread their own ids after it to stay distinct.
 */
const bareProvider: ServiceProvider = {
  ...ids('ServiceProvider', 2),
  firstName: 'Teo',
  lastName: 'Marsh',
  companyName: null,
  professionName: null,
  email: null,
  website: null,
  note: null,
  officePhone: null,
  mobilePhone: null,
  homePhone: null,
  iphonePhone: null,
  otherPhone: null,
  readOnly: false,
};
/**
 * The first entry is the sample user as a provider: ids('User', 1) passes User-1 to asId, the same
 * string that me.id is made from. It is also the one entry that is read-only.
 */
const serviceProviders: ServiceProvider[] = [
  {
    ...bareProvider,
    ...ids('User', 1),
    ...person,
    ...company,
    professionName: me.professionName,
    website: site,
    readOnly: true,
  },
  {
    ...bareProvider,
    ...ids('ServiceProvider', 1),
    firstName: 'Ada',
    lastName: 'Brook',
    companyName: 'Brook & Daughters Plumbing',
    professionName: 'Plumber',
    email: 'ada@example.test',
    website: site,
    note: 'Knows where the main valve is.',
    officePhone: '3035550110',
    mobilePhone: '3035550111',
    homePhone: '3035550112',
    iphonePhone: '3035550113',
  },
  bareProvider,
];

// The app's state with all of this sample data

const answer = <const K extends RequestKey>(key: K, data: AnswerOf<K>) =>
  [slotName(key), { loading: false, data }] as const;

/** The app's state after the home has loaded and each item has been opened. */
export const sampleState = (): State => ({
  ...initialState(),
  store: { auth: { user: { ...person, id: me.id, anonymous: false } }, selectedProperty: home },
  outline: {
    properties: [{ ...homeIds, nickname, address, assetGroups: groups.map(({ id }) => id) }],
    groupsByUuid: Object.fromEntries(groups.map(group => [group.id, outlineOfGroup(group)])),
  },
  data: {
    mutations: {},
    queries: Object.fromEntries([
      answer('initial-data', { me }),
      answer('asset-groups', {
        property: { id: home.id, assetGroups: groups, contents: homeFiles, suggestedAssets: [] },
      }),
      answer('property-content', { property: { ...homeIds, contents: homeFiles } }),
      answer(['service-providers', home.uuid], { property: { id: home.id, serviceProviders } }),
      ...[sampleItem, ...itemsWithBanner].map(asset => answer(['asset', asset.uuid], { asset })),
    ]),
  },
});
