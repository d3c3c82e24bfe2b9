/**
 * All routes of the app and what each is opened with. Parameters are plain values: they live in the
 * browser's history and survive a reload, so no functions and nothing that changes. A screen that
 * wants to know how things went listens to the event that the other screen dispatches.
 *
 * Routes carry ids, not records: a screen reads its record from the state and loads what is missing, so it shows
 * the present one, and an address opens it. Only files and tasks travel whole, as a search hit stands nowhere else.
 */
import type { AnyFile, KnownTask } from '@/backend';
import type { BarCode } from '@/device/camera/types';
import type { Photo } from '@/device/pictures';
import type { AnyId, Id, Uuid } from '@/lib/ids';
import type { Place } from '@/state/places';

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
  /** The home that the flow was started for. */
  home?: { id: Id; uuid: Uuid; nickname?: string | null };
  /** The group whose screen the flow started from. */
  groupId?: Uuid;
  /** The group the new item is meant for. */
  parentId?: Uuid;
  /** The menu offers one item only, nothing else. */
  addItem?: boolean;
  /** What the item is, in the user's words or the catalogue's. */
  tagName?: string;
  /** The catalogue's tag of a suggested item. */
  tagId?: Uuid | null;
  /** The suggestion that the item answers. */
  suggestedUuid?: Uuid;
  /** How the item is described: by a photo of its label or by typing. */
  addMode?: 'nameplate' | 'manual';
  brandName?: string;
  /** The answers of the typed steps and the camera. */
  data?: NewItemAnswers;
  /** Described by its kind, without a brand. */
  noBrand?: boolean;
  /**
   * Nobody knows whether it created the item: where it was sent, the equal items that stood there before, and the address
   * of its label photo.
   */
  firstAttempt?: { group: Uuid; older: readonly AnyId[]; label?: string };
  /** The item is there: opened again, the last step only shows it. */
  createdItem?: Uuid;
}

/** Where a file belongs, as far as the opener knows. */
interface FilePlace {
  place?: Place;
  addCategory?: string;
}

interface Adding {
  /** The screen below lists what is there: whoever waits for the answer is led to what was added. */
  isListedBelow?: boolean;
}

interface OfItem {
  item: Uuid;
}
interface ForTask {
  /** The task's editor that takes what is added. */
  editorId?: string;
}
interface UserContentForm extends OfItem, ForTask {
  /** The chooser lies below, and closes with the form. */
  viaChooser?: boolean;
}
/** What the screens behind its rows are told by the editor of a task. */
interface OfTaskEditor extends Pick<RouteParams['task-edit'], 'task' | 'duplicate'> {
  editorId: string;
}
interface OfHome {
  /** Left out: the home that is shown. */
  home?: Uuid;
}

export interface WebPage {
  uri: string;
  screenTitle?: string;
  /** The content item that the page shows: shared in place of the page. */
  content?: AnyFile;
  hideShare?: boolean;
}

export interface RouteParams {
  // The home and its groups
  home: None;
  'summary-details': { sectionKey: string };
  'asset-group': { data: { id: Uuid; name?: string | null } };
  'asset-group-edit': { group: Uuid };
  'asset-group-create': None;
  'asset-groups-edit': None;
  'updates-list': None;
  'save-to-cloud': None;
  'social-media': None;
  /** `own`: the user's card as a professional, whoever looks after the home. */
  sponsor: { own?: boolean };

  // Adding
  add: AddFlow;
  'add-item': AddFlow;
  'add-asset-model': AddFlow;
  'what-is-this': AddFlow;
  'add-success': AddFlow;
  /** Hands the chosen place to the form below. */
  'add-to': {
    /** The choice so far. */
    chosen?: Uuid;
    /** Shows the property first, and the items of each group. */
    showHierarchy?: boolean;
  };
  'batch-uploader': None;
  /** The product label's camera. */
  camera: AddFlow;
  'take-photo': Pick<FilePlace, 'place'>;
  'record-video': None;

  // The item
  asset: {
    id: Uuid;
    /** The screen asks the backend for the item when it opens. `navigateToAsset` sets it. */
    shouldFetch?: boolean;
    /** From the group of samples, which can't be edited. */
    isExample?: boolean;
  };
  'asset-edit-parent': OfItem;
  'asset-help-center': OfItem;
  'asset-help-center-guides': Partial<OfItem>;
  'asset-help-center-questions': OfItem;
  /** A notification knows only the question's id. */
  'asset-help-center-question': Partial<OfItem> & { questionId: string; canAskQuestion?: boolean };
  'asset-help-center-ask-question': OfItem;
  'asset-help-center-thumbtack': OfItem;
  'asset-question': OfItem;
  'asset-question-email': OfItem & { questionText: string };
  'asset-question-result': { email: string; tag?: string };
  'purchase-details-edit': OfItem & {
    /** The field to open at once. */
    fieldKey?:
      | 'purchaseDate'
      | 'installationDate'
      | 'installer'
      | 'manufacturerWarranty'
      | 'extendedWarranty';
  };
  'manufacturer-warranty': OfItem;
  'extended-warranty': OfItem;
  'pick-service-provider': OfItem;

  // Files and what users add to an item
  files: None;
  'files-contents': { contentCategory: string };
  'files-detail': FilePlace & { data: AnyFile; disableEdit?: boolean };
  'files-edit': FilePlace & Adding & ForTask;
  'add-user-content': OfItem & ForTask;
  'add-user-content-link': UserContentForm & { type?: string };
  'add-user-content-note': UserContentForm;
  'add-user-content-file': UserContentForm;

  // Tasks
  tasks: None;
  'tasks-list': None;
  'tasks-list-group-by-dates': {
    type: 'due' | 'next' | 'completed';
    selectedYear?: string;
    /** What was searched before it opened. */
    search?: string;
  };
  'task-detail': { data: KnownTask; place: Place; findAProLink?: string };
  'task-edit': Adding & {
    /** What the task is for. Left out: the home that is shown. */
    place?: Place;
    /** Absent for a new one. */
    task?: KnownTask;
    /** The task is the pattern for a new one. */
    duplicate?: boolean;
    /** A new task is not opened. */
    backOnSave?: boolean;
    /** For the screen of the new task. */
    findAProLink?: string;
    /** The editor's own name. It gives itself one, which a reload must not change while a row's screen is open. */
    editorId?: string;
  };
  'task-edit-repeat': OfTaskEditor;
  'task-edit-duration': OfTaskEditor;
  'task-edit-difficulty': OfTaskEditor;
  /** Without an editor the task moves at once; otherwise the choice goes back there. */
  'task-edit-parent': { task: KnownTask; place: Place; duplicate?: boolean; editorId?: string };
  'task-edit-parts': OfTaskEditor & OfItem;
  'task-edit-instructions': OfTaskEditor & { place: Place };
  'task-history': { task: KnownTask };

  // Properties
  properties: { manageProperties?: boolean };
  property: OfHome;
  'property-edit-rendo': OfHome;
  /** `welcome`: the user's first one. `data`: what a postal code told. */
  'property-create': {
    welcome?: boolean;
    data?: { city?: string; state?: string; zipcode?: string };
  };
  'property-add-success': None;
  'property-access': OfHome;
  'property-access-member': OfHome & { member: Id };
  'property-access-member-new': OfHome;
  'property-transfer': OfHome;

  // Service providers
  'service-providers': None;
  'service-provider': OfHome & { provider: Id };
  /** Without `provider` a new one. */
  'service-provider-edit': OfHome & { provider?: Id };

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
  'pro-portal-form': None;
  'pro-portal-post-registration': None;
  /** `updating`: the profile was there before. */
  'pro-portal-registration-success': { updating?: boolean };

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
