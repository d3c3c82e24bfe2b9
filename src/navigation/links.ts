/**
 * Converts between screens and the browser's addresses. An address names the top screen, with those
 * parameters that are texts, numbers or `true`, as in `/tasks-list-group-by-dates?type=due`. A whole record
 * does not fit into an address, so the address only contains a `~` and the record's id. For each address, the
 * browser tab remembers all open screens, so that Back and a reload can show them again.
 */
import { screenScheme } from '@/config/environments';
import { asUuid, type Uuid } from '@/lib/ids';
import type { RouteName } from '@/routes';
import { routes } from './routes';

export interface OpenScreen {
  name: string;
  params?: object;
}

const scheme = `${screenScheme}://`;
const itemLink = /^property\/[^/]+\/asset\/([^/]+)$/;
const recordMark = '~';

const partsOf = (address: string) => address.replace(scheme, '').replace(/^\//, '').split('?');

function itemAt(path: string): Uuid | undefined {
  const item = itemLink.exec(path)?.[1];
  try {
    return item ? asUuid(decodeURIComponent(item)) : undefined;
  } catch {
    // The address is malformed, so it names no item.
    return undefined;
  }
}

/** The item that a link opens on a phone. Undefined if the link does not lead to an item. */
export const linkedItem = (link: string) =>
  link.startsWith(scheme) ? itemAt(partsOf(link)[0] ?? '') : undefined;

export function addressOf({ name, params = {} }: OpenScreen, [start]: readonly RouteName[]): string {
  const query = new URLSearchParams();
  for (const [key, value] of Object.entries(params)) {
    if (value === undefined || value === null || value === false) continue;
    query.set(key, typeof value === 'object' ? recordMark + (value.uuid ?? value.id ?? '') : String(value));
  }
  return `/${name === start ? '' : name}${query.size ? `?${query}` : ''}`;
}

/**
 * The screens to show for an address, the last one on top. Undefined if the address cannot be opened: its
 * screen is not among the given routes, or needs data that this browser tab does not remember.
 */
export function screensAt(address: string, names: readonly RouteName[]): OpenScreen[] | undefined {
  const [path = '', search] = partsOf(address);
  const start = names[0] as string;
  // An address with a query but no path, such as `/?code=7`, comes from the deep-link service. That service
  // opens the link over the home screen. Until there is a home screen, the link has to wait.
  if (!path) return search && start !== 'home' ? undefined : [{ name: start }];
  const item = itemAt(path);
  const name = item ? 'asset' : path;
  if (!names.includes(name as RouteName)) return undefined;
  const remembered = readScreens(address);
  if (remembered?.every(screen => names.includes(screen.name as RouteName)))
    return remembered.map(withShouldFetch);

  if (routes[name as RouteName].byAddress === false) return undefined;
  if (item) return [{ name: start }, withShouldFetch({ name, params: { id: item } })];

  const params: Record<string, unknown> = {};
  for (const [key, value] of new URLSearchParams(search)) {
    if (value.startsWith(recordMark)) return undefined;
    params[key] = value === 'true' ? true : value;
  }
  // Over other screens, the sign-in needs a Back button. It has one only with the parameter `anonymous`, so
  // without this parameter the address opens nothing.
  if (name === 'signin' && start !== 'signin' && !params.anonymous) return undefined;
  return name === start ? [{ name, params }] : [{ name: start }, withShouldFetch({ name, params })];
}
/**
 * Makes an item's screen load the item. After a reload of the page, the state no longer contains the item.
 */
const withShouldFetch = (screen: OpenScreen): OpenScreen =>
  screen.name === 'asset' ? { ...screen, params: { ...screen.params, shouldFetch: true } } : screen;

const storage = typeof sessionStorage === 'undefined' ? undefined : sessionStorage;
const storageKey = 'screens';
const maxRemembered = 20;

type Memory = [address: string, screens: OpenScreen[]][];
const readMemory = (): Memory => JSON.parse(storage?.getItem(storageKey) ?? '[]');
const readScreens = (address: string) => readMemory().find(([known]) => known === address)?.[1];

export function rememberScreens(address: string, screens: readonly OpenScreen[]): void {
  const plain = screens.map(({ name, params }) => ({ name, params }));
  const memory = [[address, plain], ...readMemory().filter(([known]) => known !== address)];
  try {
    storage?.setItem(storageKey, JSON.stringify(memory.slice(0, maxRemembered)));
  } catch {
    // The storage is full. Delete all remembered screens, as a reload could otherwise restore outdated ones.
    storage?.removeItem(storageKey);
  }
}
export const forgetRememberedScreens = () => storage?.removeItem(storageKey);
