/**
 * All routes of the app and their parameters. The browser's history keeps the parameters, even after a
 * reload. So they must be plain values: no functions, and no objects that change. A screen returns its result
 * by dispatching an event, to which the previous screen listens.
 *
 * Pass the id of a record, not the record itself. The screen finds the record in the state or loads it, and
 * so shows the current version. Only files and tasks are passed as whole records: those from a search may not
 * be anywhere else in the state.
 */
import type { AnyFile, KnownTask } from '@/backend';
import type { BarCode } from '@/device/camera/types';
import type { Photo } from '@/device/pictures';
import type { AnyId, Id, Uuid } from '@/lib/ids';
import type { Place } from '@/state/places';

type None = Record<never, never>;

/** What the user has typed or photographed to describe a new item. */
export interface NewItemAnswers {
  /** As typed, or as the catalogue spells it. */
  brandName?: string;
  /** The model number. */
  modelName?: string;
  /** The kind of item, such as "Dishwasher", in the user's words. */
  tagName?: string;
  nameplateImage?: Photo;
  barCodeData?: BarCode;
}

/**
 * What is known so far about an item that is being added. Each screen adds what the user has entered there,
 * and passes everything on to the next screen.
 */
export interface AddFlow {
  /** The home for which the user started to add an item. */
  home?: { id: Id; uuid: Uuid; nickname?: string | null };
  /** The group on whose screen the user tapped to add something. */
  groupId?: Uuid;
  /** The group in which the new item is created. The user can still move the item to another group. */
  parentId?: Uuid;
  /** Opens the menu that offers only ways to add an item, not files or tasks. */
  addItem?: boolean;
  /** The kind of item, such as "Dishwasher", in the user's words or the catalogue's. */
  tagName?: string;
  /** The catalogue's id for the kind of item, if the item was suggested. */
  tagId?: Uuid | null;
  /** The suggested item that the user tapped to start adding an item. */
  suggestedUuid?: Uuid;
  /** How the item is described: by a photo of its label or by typing. */
  addMode?: 'nameplate' | 'manual';
  brandName?: string;
  /** What the user has typed or photographed so far. */
  data?: NewItemAnswers;
  /** The user has described the item by its kind, without a brand. */
  noBrand?: boolean;
  /**
   * Set while it is unknown whether the first attempt has created the item. A retry needs these values to
   * find that item: the group that the item was sent to, the similar items that were already there, and the
   * address of its label photo.
   */
  firstAttempt?: { group: Uuid; older: readonly AnyId[]; label?: string };
  /**
   * Set once the item has been created. After a reload of the page, the screen `add-success` then shows this
   * item instead of creating another one.
   */
  createdItem?: Uuid;
}

/** The place that a file belongs to, if the previous screen knows it. */
interface FilePlace {
  place?: Place;
  addCategory?: string;
}

interface Adding {
  /**
   * A screen below this one lists the files or tasks of this place. After the save, that screen scrolls to
   * the new entry.
   */
  isListedBelow?: boolean;
}

interface OfItem {
  item: Uuid;
}
interface ForTask {
  /** The id of a task editor. What the user adds here is also attached to the task in that editor. */
  editorId?: string;
}
interface UserContentForm extends OfItem, ForTask {
  /** The user chose this form on the screen `add-user-content`. That screen closes together with the form. */
  viaChooser?: boolean;
}
/** What the task editor passes to the screens behind its rows. */
interface OfTaskEditor extends Pick<RouteParams['task-edit'], 'task' | 'duplicate'> {
  editorId: string;
}
interface OfHome {
  /** If omitted: the home that is shown. */
  home?: Uuid;
}

export interface WebPage {
  uri: string;
  screenTitle?: string;
  /** The file that the page shows. The share button shares this file instead of the page. */
  content?: AnyFile;
  hideShare?: boolean;
}

export interface RouteParams {
  // Screens for one home and its groups
  home: None;
  'summary-details': { sectionKey: string };
  'asset-group': { data: { id: Uuid; name?: string | null } };
  'asset-group-edit': { group: Uuid };
  'asset-group-create': None;
  'asset-groups-edit': None;
  'updates-list': None;
  'save-to-cloud': None;
  'social-media': None;
  /** `own`: shows the user's own professional profile, not the professional who looks after the home. */
  sponsor: { own?: boolean };

  // Screens for adding items, photos and videos
  add: AddFlow;
  'add-item': AddFlow;
  'add-asset-model': AddFlow;
  'what-is-this': AddFlow;
  'add-success': AddFlow;
  /** Lets the user choose a home, group or item for the form that opened this screen. */
  'add-to': {
    /** The place that is chosen so far. */
    chosen?: Uuid;
    /** If true, the user can choose the home itself, a group or an item. Otherwise, only a group. */
    showHierarchy?: boolean;
  };
  'batch-uploader': None;
  /** The camera for the product label of a new item. */
  camera: AddFlow;
  'take-photo': Pick<FilePlace, 'place'>;
  'record-video': None;

  // Screens for one item, called an asset in the code
  asset: {
    id: Uuid;
    /** Makes the screen load the item when it opens. `navigateToAsset` sets this. */
    shouldFetch?: boolean;
    /** The item belongs to the group of examples, which cannot be edited. */
    isExample?: boolean;
  };
  'asset-edit-parent': OfItem;
  'asset-help-center': OfItem;
  'asset-help-center-guides': Partial<OfItem>;
  'asset-help-center-questions': OfItem;
  /** If a notification opens the screen, only the question's id is known, and `item` is missing. */
  'asset-help-center-question': Partial<OfItem> & { questionId: string; canAskQuestion?: boolean };
  'asset-help-center-ask-question': OfItem;
  'asset-help-center-thumbtack': OfItem;
  'asset-question': OfItem;
  'asset-question-email': OfItem & { questionText: string };
  'asset-question-result': { email: string; tag?: string };
  'purchase-details-edit': OfItem & {
    /** The field to edit first: its date picker or its own screen opens at once. */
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

  // Screens for files, links and notes
  files: None;
  'files-contents': { contentCategory: string };
  'files-detail': FilePlace & { data: AnyFile; disableEdit?: boolean };
  'files-edit': FilePlace & Adding & ForTask;
  'add-user-content': OfItem & ForTask;
  'add-user-content-link': UserContentForm & { type?: string };
  'add-user-content-note': UserContentForm;
  'add-user-content-file': UserContentForm;

  // Screens for tasks: lists, a single task, and the editor with the screens that it opens
  tasks: None;
  'tasks-list': None;
  'tasks-list-group-by-dates': {
    type: 'due' | 'next' | 'completed';
    selectedYear?: string;
    /** The search text of the screen that opened this one. */
    search?: string;
  };
  'task-detail': { data: KnownTask; place: Place; findAProLink?: string };
  'task-edit': Adding & {
    /** The place that the task belongs to. If omitted: the home that is shown. */
    place?: Place;
    /** Absent for a new task. */
    task?: KnownTask;
    /** Creates a copy of `task` instead of changing it. */
    duplicate?: boolean;
    /** After saving a new task, returns to the screen below instead of opening the task. */
    backOnSave?: boolean;
    /** The link behind the FIND A PRO button on the screen of the new task. */
    findAProLink?: string;
    /**
     * The id of this editor, which the screens for its fields get, too. The editor sets this parameter
     * itself. Parameters survive a reload of the page, so the editor then still has the same id.
     */
    editorId?: string;
  };
  'task-edit-repeat': OfTaskEditor;
  'task-edit-duration': OfTaskEditor;
  'task-edit-difficulty': OfTaskEditor;
  /**
   * Chooses another place for a task. With `editorId`, the task editor gets the chosen place and saves it
   * later. Without `editorId`, the task moves at once.
   */
  'task-edit-parent': { task: KnownTask; place: Place; duplicate?: boolean; editorId?: string };
  'task-edit-parts': OfTaskEditor & OfItem;
  'task-edit-instructions': OfTaskEditor & { place: Place };
  'task-history': { task: KnownTask };

  // Screens for the user's homes, called properties in the code
  properties: { manageProperties?: boolean };
  property: OfHome;
  'property-edit-rendo': OfHome;
  /** `welcome`: this is the user's first home. `data`: what is known of the address from its postal code. */
  'property-create': {
    welcome?: boolean;
    data?: { city?: string; state?: string; zipcode?: string };
  };
  'property-add-success': None;
  'property-access': OfHome;
  'property-access-member': OfHome & { member: Id };
  'property-access-member-new': OfHome;
  'property-transfer': OfHome;

  // Screens for service providers, such as the installer of an item
  'service-providers': None;
  'service-provider': OfHome & { provider: Id };
  /** Without `provider`, the form creates a new one. */
  'service-provider-edit': OfHome & { provider?: Id };

  // Screens for the account, for help, and for users who offer services as professionals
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
  /** `updating`: an existing profile was changed. */
  'pro-portal-registration-success': { updating?: boolean };

  // Screens that show web pages
  web: WebPage;
  'asset-webview': WebPage;
  'support-web': WebPage;
  'contact-us': None;

  // Screens for users who are not signed in or have no home yet
  'first-launch-tutorial': None;
  'select-sign-in-type': None;
  /** `anonymous`: the user already uses the app without an account, and can go back. */
  signin: { anonymous?: boolean; setSignUp?: boolean };
  welcome: None;
  'welcome-zipcode': None;
}

export type RouteName = keyof RouteParams;
/** A route with its parameters, which may be omitted if none is required: `['asset', { id }]`, `['home']`. */
export type Destination = {
  [N in RouteName]: None extends RouteParams[N]
    ? [name: N, params?: RouteParams[N]]
    : [name: N, params: RouteParams[N]];
}[RouteName];
export type ParamsOf<N extends RouteName> = None extends RouteParams[N]
  ? [params?: RouteParams[N]]
  : [params: RouteParams[N]];
