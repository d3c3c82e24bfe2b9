import { settings } from '../settings';
import { Database } from './database';
import { type Row, Table } from './table';

export interface Address {
  country?: string | null;
  region?: string | null;
  locality?: string | null;
  street1?: string | null;
  street2?: string | null;
  postalCode?: string | null;
}

export type PeriodUnit = 'minutes' | 'hours' | 'days' | 'weeks' | 'months' | 'years';

export interface Period {
  unit: PeriodUnit;
  value: number;
}

/** A date without a time, such as the date on a receipt. `month` is 1 to 12. */
export interface CalendarDate {
  day: number;
  month: number;
  year: number;
}

export interface Account extends Row<'User'> {
  email: string;
  passwordHash: string | null;
  /** True until the user registers with an e-mail address and a password. */
  anonymous: boolean;
  verified: boolean;
  trackingId: string | null;
  firstName: string | null;
  lastName: string | null;
  defaultHome: string | null;
  apps: { id: string; deviceToken: string | null; platform?: string | null }[];
  professionName: string | null;
  companyName: string | null;
  tagLine: string | null;
  website: string | null;
  officePhone: string | null;
  mobilePhone: string | null;
  address: Address | null;
  personImageLink: string | null;
  companyImageLink: string | null;
  /** The ten digits at the end of a professional's link for inviting customers. Null for all other users. */
  proReferralLinkPath: string | null;
}

/** Tokens are stored as hashes only. */
export interface Token extends Row<'Token'> {
  account: string;
  purpose: 'auth' | 'refresh' | 'verify-email' | 'reset-password';
  hash: string;
  expiresAt: string;
}

export interface Home extends Row<'Property'> {
  nickname: string;
  address: Address;
  /** The uuid of the professional who looks after this home. */
  sponsor: string | null;
}

export type ShareType = 'owner' | 'full_access' | 'read_only';

/** One person's access to a home. The owner has such a record, and so has everybody who was invited. */
export interface Access extends Row<'PropertyAccess'> {
  home: string;
  /** Null until the invited person has accepted. */
  account: string | null;
  originator: string;
  recipientEmail: string;
  recipientFirstName: string | null;
  recipientLastName: string | null;
  shareType: ShareType;
  status: 'pending' | 'accepted';
}

export interface Transfer extends Row<'PropertyTransferRequest'> {
  home: string;
  email: string;
  firstName: string | null;
  lastName: string | null;
  comment: string | null;
}

export interface Group extends Row<'AssetGroup'> {
  home: string;
  name: string;
  sortOrder: number;
  sample: boolean;
  /** The app suggests items for a group. These are the uuids of the kinds that the user has dismissed. */
  ignoredTags: string[];
}

export interface Purchase {
  store?: { name?: string | null; location?: string | null } | null;
  date?: CalendarDate | null;
  price?: string | number | null;
  salesTax?: string | number | null;
  shippingFee?: string | number | null;
  notes?: string | null;
}

export interface Installation {
  date?: CalendarDate | null;
  /** A service provider's uuid. */
  installer?: string | null;
}

export interface Warranty {
  durationBasis?: string | null;
  duration?: Period | null;
  startDate?: CalendarDate | null;
  isForLife?: boolean | null;
  notes?: string | null;
  provider?: string | null;
  premium?: string | number | null;
  deductible?: string | number | null;
}

export interface Item extends Row<'Asset'> {
  group: string;
  sortOrder: number;
  nickname: string | null;
  manufacturerName: string | null;
  modelNumber: string | null;
  serialNumber: string | null;
  tagName: string | null;
  /** `model` and `tag` are uuids of entries in the catalogue. */
  model: string | null;
  tag: string | null;
  sample: boolean;
  primaryImage: string | null;
  transcriptionStatus: 'pending' | 'complete' | 'rejected';
  transcriptionComment: string | null;
  rejectionCode: string | null;
  /** Set while this backend pretends to identify the item. The result is already chosen at the start. */
  identification: { endsAt: string; model: string | null; rejectionCode: string | null } | null;
  manufactureDate: { month: number; year: number } | null;
  purchase: Purchase | null;
  installation: Installation | null;
  manufacturerWarranty: Warranty | null;
  extendedWarranty: Warranty | null;
}

export interface Recall extends Row<'Recall'> {
  item: string;
  title: string;
  description: string;
  url: string;
  extId: string;
  match: number;
  status: string;
  statusTimestamp: string;
}

/** A photo, document, video, receipt, note or link of a home, a group or an item. */
export interface Content extends Row<'Content'> {
  parent: string;
  title: string | null;
  description: string | null;
  link: string;
  thumbnail: string | null;
  category: string;
  mediaType: string;
  curated: boolean;
  /** Set if the user has offered to share the content with other owners of the same product. */
  shareStatus: string | null;
}

export interface Task extends Row<'Task'> {
  /** The uuid of a home, a group or an item. */
  parent: string;
  title: string;
  description: string | null;
  repeat: Period | null;
  duration: Period | null;
  difficulty: string | null;
  due: string | null;
  /** Oldest first. `due` is the due date before this completion: undoing the completion restores it. */
  completions: { at: string; due: string | null }[];
  /** Whether the task comes from the catalogue, not from the user. */
  isCurated: boolean;
  products: string[];
  contents: string[];
}

export interface Provider extends Row<'ServiceProvider'> {
  home: string;
  firstName: string | null;
  lastName: string | null;
  companyName: string | null;
  professionName: string | null;
  mobilePhone: string | null;
  homePhone: string | null;
  officePhone: string | null;
  otherPhone: string | null;
  iphonePhone: string | null;
  email: string | null;
  website: string | null;
  note: string | null;
}

export type NotificationType =
  | 'presentable_asset'
  | 'rejected_asset'
  | 'recalled_asset'
  | 'task_soon_due'
  | 'task_due'
  | 'task_past_due'
  | 'rendo_question_answered';

export interface Notification extends Row<'Notification'> {
  account: string;
  type: NotificationType;
  isRead: boolean;
  message: string;
  home: string | null;
  group: string | null;
  item: string | null;
  task: string | null;
  /** In a reminder of a task: the due date that the task had at the time. Otherwise null. */
  due: string | null;
  question: number | null;
}

export interface Question extends Row<'Question'> {
  number: number;
  model: string | null;
  item: string | null;
  account: string | null;
  userName: string | null;
  text: string;
  answer: string | null;
  answeredAt: string | null;
  votes: number;
  products: string[];
  /** Whether the user who asked has seen the answer. */
  seen: boolean;
}

export interface Referral extends Row<'UserReferral'> {
  referrer: string;
  referee: string;
  kind: string;
}

/** The storage address of one file. This record is created before the app uploads the file. */
export interface Upload extends Row<'Upload'> {
  account: string;
  /** The last part of the file's address. It cannot be guessed: anybody who knows it may read the file. */
  name: string;
  mediaType: string;
  secret: string;
  received: boolean;
}

export const database = new Database(settings.dataDir);

export const db = {
  accounts: new Table<Account>(database, 'User', ['email']),
  tokens: new Table<Token>(database, 'Token', ['hash', 'account']),
  homes: new Table<Home>(database, 'Property', ['sponsor']),
  accesses: new Table<Access>(database, 'PropertyAccess', ['home', 'account', 'recipientEmail']),
  transfers: new Table<Transfer>(database, 'PropertyTransferRequest', ['home']),
  groups: new Table<Group>(database, 'AssetGroup', ['home']),
  items: new Table<Item>(database, 'Asset', ['group', 'transcriptionStatus']),
  recalls: new Table<Recall>(database, 'Recall', ['item']),
  contents: new Table<Content>(database, 'Content', ['parent']),
  tasks: new Table<Task>(database, 'Task', ['parent']),
  providers: new Table<Provider>(database, 'ServiceProvider', ['home']),
  notifications: new Table<Notification>(database, 'Notification', ['account', 'item', 'task']),
  questions: new Table<Question>(database, 'Question', ['model', 'item', 'number']),
  referrals: new Table<Referral>(database, 'UserReferral', ['referrer']),
  uploads: new Table<Upload>(database, 'Upload', ['name']),
};
