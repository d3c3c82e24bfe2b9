/**
 * All routes of the app and what each is opened with. Parameters are plain values: they live in the
 * browser's history and survive a reload, so no functions and nothing that changes. A screen that
 * wants to know how things went listens to the event that the other screen dispatches.
 */

/**
 * Records that travel whole from screen to screen, so that the next one has something to show at once.
 * Whoever owns a record declares what it holds:
 *
 *   declare module '@/routes' { interface PassedRecords { task: Task } }
 */
// biome-ignore lint/suspicious/noEmptyInterface: filled by the features
export interface PassedRecords {}
type RecordName =
  | 'content'
  | 'group'
  | 'item'
  | 'profile'
  | 'property'
  | 'propertyMember'
  | 'question'
  | 'serviceProvider'
  | 'task';
interface AnyRecord {
  id?: string;
  uuid?: string;
}
export type Passed<N extends RecordName> = N extends keyof PassedRecords ? PassedRecords[N] : AnyRecord;

type None = Record<never, never>;

/** What the add flow knows so far. Each of its screens hands on all it was given, with its own additions. */
export interface AddFlow {
  /** The group whose screen the flow started from. */
  groupId?: string;
  /** The group the new item is meant for. */
  parentId?: string;
  parentName?: string;
  /** The menu offers one item only, nothing else. */
  addItem?: boolean;
  addCategory?: string;
  /** What the item is, in the user's words or the catalogue's. */
  tagName?: string;
  /** The catalogue's tag of a suggested item. */
  tagId?: string | null;
  /** The uuid of the group the item goes into (a suggestion), or the group itself (the next item). */
  addToGroup?: string | Passed<'group'>;
  parentUuid?: string;
  suggestedUuid?: string;
  groupName?: string;
  /** How the item is described: by a photo of its label or by typing. */
  addMode?: 'nameplate' | 'manual';
  brandName?: string;
  /** The answers of the typed steps and the camera, or the group just used. */
  data?: object;
  /** Described by its kind, without a brand. */
  noBrand?: boolean;
  /** The flow starts over after an item was added. */
  resetFields?: boolean;
}

/** Where a new file belongs. */
export interface FilePlace {
  addCategory?: string;
  /** A group's id. */
  parentId?: string;
  assetId?: string;
  assetName?: string;
  asset?: Passed<'item'>;
  assetGroup?: Passed<'group'>;
  property?: Passed<'property'>;
  /** A parent that overrides all of the above. */
  contentedId?: string;
  groupName?: string;
  addAnything?: boolean;
}

/** What a task is for. */
export interface TaskPlace {
  asset?: Passed<'item'>;
  assetGroup?: Passed<'group'>;
  property?: Passed<'property'>;
}

export interface WebPage {
  uri: string;
  screenTitle?: string;
  /** The content item that the page shows: shared in place of the page. */
  content?: Passed<'content'>;
  hideShare?: boolean;
}

export interface RouteParams {
  // The home and its groups
  home: None;
  'summary-details': { sectionKey: string };
  'asset-group': { data: { id?: string; name?: string } };
  'asset-group-edit': { groupId: string; data?: Passed<'group'> };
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
    /** The groups to choose from. */
    groups: Passed<'group'>[];
    /** The choice so far. Only its id counts. */
    addToGroup?: AnyRecord;
    /** The form that gets the choice. */
    formKey: string;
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
    id: string;
    /** The screen asks the backend for the item when it opens. `navigateToAsset` sets it. */
    shouldFetch?: boolean;
    parentId?: string;
    groupName?: string;
    /** From the group of samples, which can't be edited. */
    isExample?: boolean;
  };
  'asset-edit-parent': { assetData: Passed<'item'> };
  'asset-help-center': { asset: Passed<'item'> };
  'asset-help-center-guides': None;
  'asset-help-center-questions': { asset: Passed<'item'> };
  /** A notification knows only the question's id. */
  'asset-help-center-question': {
    question?: Passed<'question'>;
    questionId?: string;
    canAskQuestion?: boolean;
    asset?: Passed<'item'>;
  };
  'asset-help-center-ask-question': { asset?: Passed<'item'> };
  'asset-help-center-thumbtack': { asset: Passed<'item'> };
  'asset-question': { asset: Passed<'item'> };
  'asset-question-email': { asset: Passed<'item'>; questionText: string };
  'asset-question-result': { email: string; tag?: string };
  'purchase-details-edit': {
    data: Passed<'item'>;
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
  'pick-service-provider': { provider?: Passed<'serviceProvider'> };

  // Files and what users add to an item
  files: None;
  'files-contents': { contentCategory: string };
  'files-detail': FilePlace & { data: Passed<'content'>; disableEdit?: boolean; findAProLink?: string };
  'files-edit': FilePlace;
  'add-user-content': { asset: Passed<'item'>; type?: string };
  'add-user-content-link': { asset: Passed<'item'>; type?: string };
  'add-user-content-note': { asset: Passed<'item'> };
  'add-user-content-file': { asset: Passed<'item'> };

  // Tasks
  tasks: None;
  'tasks-list': None;
  'tasks-list-group-by-dates': { type: 'due' | 'next' | 'completed'; selectedYear?: string };
  'task-detail': TaskPlace & { data: Passed<'task'>; findAProLink?: string };
  'task-edit': TaskPlace & {
    /** Absent for a new one. */
    task?: Passed<'task'>;
    /** The task is the pattern for a new one. */
    duplicate?: boolean;
    addCategory?: string;
    parentId?: string;
    backOnSave?: boolean;
  };
  'task-edit-repeat': None;
  'task-edit-duration': None;
  'task-edit-difficulty': None;
  /** With `move` the task moves at once; otherwise the choice goes back to the editor. */
  'task-edit-parent': TaskPlace & { task?: Passed<'task'>; move?: boolean };
  'task-edit-parts': { asset: Passed<'item'> };
  'task-edit-instructions': TaskPlace;
  'task-history': None;

  // Properties
  properties: { manageProperties?: boolean };
  property: { data: Passed<'property'>; properties?: Passed<'property'>[] };
  'property-edit-rendo': { data?: Passed<'property'> };
  /** `welcome`: the user's first one. `data`: what a postal code told. */
  'property-create': {
    welcome?: boolean;
    data?: { city?: string; state?: string; zipcode?: string };
  };
  'property-add-success': { data: Passed<'property'> };
  'property-access': { data: Passed<'property'> };
  'property-access-member': { data: Passed<'propertyMember'>; property: Passed<'property'> };
  'property-access-member-new': { property: Passed<'property'> };
  'property-transfer': { data: Passed<'property'> };

  // Service providers
  'service-providers': None;
  'service-provider': { id: string; data?: Passed<'serviceProvider'> };
  /** Without `data` a new one. */
  'service-provider-edit': { id?: string; data?: Passed<'serviceProvider'> | null; propertyId?: string };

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
  'pro-portal-post-registration': { profile?: Passed<'profile'> };
  'pro-portal-registration-success': { profile?: Passed<'profile'> };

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
