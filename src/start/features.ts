import { accountPart } from '@/features/account';
import { addingPart } from '@/features/adding';
import { filesPart } from '@/features/files';
import { groupsPart } from '@/features/groups';
import { helpPart } from '@/features/help';
import { itemsPart } from '@/features/items';
import { onboardingPart } from '@/features/onboarding/newProperty';
import { propertiesPart } from '@/features/properties';
import { providersPart } from '@/features/providers';
import { purchasePart } from '@/features/purchase';
import { servicesPart } from '@/features/services';
import { sessionPart, watchDevice } from '@/features/session';
import { signInPart } from '@/features/signIn/signIn';
import { supportPart } from '@/features/support';
import { tasksPart } from '@/features/tasks';
import { updatesPart } from '@/features/updates';
import { navigationPart } from '@/navigation/rootView';
import { listenToLinks } from '@/navigation/waitingLink';
import { routesPart } from '@/routes';
import { formEditsPart } from '@/state/formEdits';
import { invalidationPart } from '@/state/invalidation';
import { outlinePart } from '@/state/outline';
import { placesPart } from '@/state/places';
import { connectRequestsToStore, requestsPart } from '@/state/requests';
import { savesPart } from '@/state/saves';
import { searchResultsPart } from '@/state/searchResults';
import { sharedEvents, sharedSubs } from '@/state/shared';
import type { StorePart, Unhandled } from '@/store';

/** What each part of the app adds to the store: its events, effects and subscriptions. */
export const features = [
  { events: sharedEvents, subs: sharedSubs },
  requestsPart,
  invalidationPart,
  savesPart,
  formEditsPart,
  placesPart,
  outlinePart,
  searchResultsPart,
  routesPart,
  navigationPart,
  sessionPart,
  propertiesPart,
  servicesPart,
  supportPart,
  groupsPart,
  itemsPart,
  helpPart,
  purchasePart,
  tasksPart,
  updatesPart,
  addingPart,
  filesPart,
  providersPart,
  signInPart,
  accountPart,
  onboardingPart,
  // Add one line for each new feature.
] satisfies StorePart[];

/** If an event, effect or subscription is declared but not handled, the compiler error here names it. */
type None<Ids extends `test/${string}`> = Ids;
export type AllIsHandled = None<Unhandled<(typeof features)[number]>>;

/**
 * Functions that connect the app to the backend and to the device (network, orientation, links ...). They run
 * once, in this order, before the first event is handled. Events that they dispatch are handled after `init`.
 */
export const startUpHooks: readonly (() => void)[] = [
  connectRequestsToStore,
  watchDevice,
  listenToLinks,
  // Add one line for each new hook.
];
