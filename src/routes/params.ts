/**
 * All routes of the app and what each is opened with. Parameters are plain values: they live in the
 * browser's history and survive a reload, so no functions and nothing that changes. A screen that
 * wants to know how things went listens to the event that the other screen dispatches.
 *
 * Records travel whole where the next screen has something to show at once with them. Whoever owns a
 * screen narrows or widens their types here to what it reads.
 */
import type {
  Content,
  GroupContent,
  Item,
  ItemContent,
  ListedProperty,
  OpenTask,
  Property,
  PropertyAccess,
  QuestionAnswer,
  ServiceProvider,
  Task,
  TimelineTask,
} from '@/backend';
import type { BarCode } from '@/device/camera/types';
import type { Photo } from '@/device/pictures';
import type { AnyId, Id, Uuid } from '@/lib/ids';
import type { Forms } from '@/state';

type AnyTask = Task | TimelineTask | OpenTask;
type AnyContent = Content | GroupContent | ItemContent;
type AnyProperty = Property | ListedProperty;
type GroupRef = { id: AnyId; name?: string | null };

type None = Record<never, never>;

/** What the typed steps and the label camera have learned about a new item. */
export interface NewItemAnswers {
  /** As typed, or as the catalogue spells it. */
  brandName?: string;
  /** The model number. */
  modelName?: string;
  /** What the item is, in the user's words. */
  tagName?: string;
  nameplateImage?: Photo;
  barCodeData?: BarCode;
}

/** What the add flow knows so far. Each of its screens hands on all it was given, with its own additions. */
export interface AddFlow {
  /** The group whose screen the flow started from. */
  groupId?: Uuid;
  /** The group the new item is meant for. */
  parentId?: Uuid;
  parentName?: string;
  /** The menu offers one item only, nothing else. */
  addItem?: boolean;
  addCategory?: string;
  /** What the item is, in the user's words or the catalogue's. */
  tagName?: string;
  /** The catalogue's tag of a suggested item. */
  tagId?: Uuid | null;
  /** The group that was chosen for the item. */
  addToGroup?: Uuid;
  parentUuid?: Uuid;
  suggestedUuid?: Uuid;
  groupName?: string;
  /** How the item is described: by a photo of its label or by typing. */
  addMode?: 'nameplate' | 'manual';
  brandName?: string;
  /** The answers of the typed steps and the camera. */
  data?: NewItemAnswers;
  /** Described by its kind, without a brand. */
  noBrand?: boolean;
  /** The item is there: opened again, the last step only shows it. */
  createdItem?: Uuid;
}

/** Where a new file belongs. */
export interface FilePlace {
  addCategory?: string;
  /** A group's. */
  parentId?: Uuid;
  assetId?: AnyId;
  assetName?: string;
  asset?: Item;
  assetGroup?: GroupRef;
  property?: AnyProperty;
  /** A parent that overrides all of the above. */
  contentedId?: AnyId;
  groupName?: string;
  addAnything?: boolean;
}

/** What a task is for. */
export interface TaskPlace {
  asset?: Item;
  assetGroup?: GroupRef;
  property?: AnyProperty;
}

export interface WebPage {
  uri: string;
  screenTitle?: string;
  /** The content item that the page shows: shared in place of the page. */
  content?: AnyContent;
  hideShare?: boolean;
}

export interface RouteParams {
  // The home and its groups
  home: None;
  'summary-details': { sectionKey: string };
  'asset-group': { data: { id: Uuid; name?: string | null } };
  'asset-group-edit': { groupId: AnyId; data?: GroupRef };
  'asset-group-create': None;
  'asset-groups-edit': None;
  'updates-list': None;
  'save-to-cloud': None;
  'social-media': None;
  sponsor: None;

  // Adding
  add: AddFlow;
  'add-item': AddFlow;
  'add-asset-model': AddFlow;
  'what-is-this': AddFlow;
  'add-success': AddFlow;
  'add-to': {
    /** The choice so far. Only its id counts. */
    addToGroup?: { id?: AnyId | null };
    /** The form that gets the choice, as `addToGroup`. */
    formKey: keyof Forms;
    /** Shows the property first, and the items of each group. */
    showHierarchy?: boolean;
  };
  'batch-uploader': None;
  /** The product label's camera. */
  camera: AddFlow;
  'take-photo': FilePlace;
  'record-video': FilePlace;

  // The item
  asset: {
    id: Uuid;
    /** The screen asks the backend for the item when it opens. `navigateToAsset` sets it. */
    shouldFetch?: boolean;
    parentId?: Uuid;
    groupName?: string;
    /** From the group of samples, which can't be edited. */
    isExample?: boolean;
  };
  'asset-edit-parent': { assetData: Item };
  'asset-help-center': { asset: Item };
  'asset-help-center-guides': None;
  'asset-help-center-questions': { asset: Item };
  /** A notification knows only the question's id. */
  'asset-help-center-question': {
    question?: QuestionAnswer;
    questionId?: AnyId;
    canAskQuestion?: boolean;
    asset?: Item;
  };
  'asset-help-center-ask-question': { asset?: Item };
  'asset-help-center-thumbtack': { asset: Item };
  'asset-question': { asset: Item };
  'asset-question-email': { asset: Item; questionText: string };
  'asset-question-result': { email: string; tag?: string };
  'purchase-details-edit': {
    data: Item;
    /** The field to open at once. */
    fieldKey?:
      | 'purchaseDate'
      | 'installationDate'
      | 'installer'
      | 'manufacturerWarranty'
      | 'extendedWarranty';
  };
  'manufacturer-warranty': None;
  'extended-warranty': None;
  'pick-service-provider': { provider?: ServiceProvider };

  // Files and what users add to an item
  files: None;
  'files-contents': { contentCategory: string };
  'files-detail': FilePlace & { data: AnyContent; disableEdit?: boolean; findAProLink?: string };
  'files-edit': FilePlace;
  'add-user-content': { asset: Item; type?: string };
  'add-user-content-link': { asset: Item; type?: string };
  'add-user-content-note': { asset: Item };
  'add-user-content-file': { asset: Item };

  // Tasks
  tasks: None;
  'tasks-list': None;
  'tasks-list-group-by-dates': { type: 'due' | 'next' | 'completed'; selectedYear?: string };
  'task-detail': TaskPlace & { data: AnyTask; findAProLink?: string };
  'task-edit': TaskPlace & {
    /** Absent for a new one. */
    task?: AnyTask;
    /** The task is the pattern for a new one. */
    duplicate?: boolean;
    addCategory?: string;
    parentId?: AnyId;
    backOnSave?: boolean;
  };
  'task-edit-repeat': None;
  'task-edit-duration': None;
  'task-edit-difficulty': None;
  /** With `move` the task moves at once; otherwise the choice goes back to the editor. */
  'task-edit-parent': TaskPlace & { task?: AnyTask; move?: boolean };
  'task-edit-parts': { asset: Item };
  'task-edit-instructions': TaskPlace;
  'task-history': None;

  // Properties
  properties: { manageProperties?: boolean };
  property: { data: AnyProperty; properties?: AnyProperty[] };
  'property-edit-rendo': { data?: AnyProperty };
  /** `welcome`: the user's first one. `data`: what a postal code told. */
  'property-create': {
    welcome?: boolean;
    data?: { city?: string; state?: string; zipcode?: string };
  };
  'property-add-success': { data: AnyProperty };
  'property-access': { data: AnyProperty };
  'property-access-member': { data: PropertyAccess; property: AnyProperty };
  'property-access-member-new': { property: AnyProperty };
  'property-transfer': { data: AnyProperty };

  // Service providers
  'service-providers': None;
  'service-provider': { id: Id; data?: ServiceProvider };
  /** Without `data` a new one. */
  'service-provider-edit': { id?: Id; data?: ServiceProvider | null; propertyId?: AnyId };

  // The account, help, professionals
  updates: None;
  account: None;
  'account-edit': None;
  'account-create': None;
  'account-delete': None;
  'account-delete-good-bye': None;
  support: None;
  attribution: None;
  'pro-portal-landing': None;
  /** `landing`: Back leads to the landing page. */
  'pro-portal-form': { landing?: boolean };
  'pro-portal-post-registration': { profile?: object };
  'pro-portal-registration-success': { profile?: object };

  // Web pages
  web: WebPage;
  'asset-webview': WebPage;
  'support-web': WebPage;
  'contact-us': None;

  // Before the first home
  'first-launch-tutorial': None;
  'select-sign-in-type': None;
  /** `anonymous`: the user is in already, without an account, and can go back. */
  signin: { anonymous?: boolean; setSignUp?: boolean };
  welcome: None;
  'welcome-zipcode': None;
}

export type RouteName = keyof RouteParams;
/** A route with its parameters, which may be left out where none is needed: `['asset', { id }]`, `['home']`. */
export type Destination = {
  [N in RouteName]: None extends RouteParams[N]
    ? [name: N, params?: RouteParams[N]]
    : [name: N, params: RouteParams[N]];
}[RouteName];
export type ParamsOf<N extends RouteName> = None extends RouteParams[N]
  ? [params?: RouteParams[N]]
  : [params: RouteParams[N]];
