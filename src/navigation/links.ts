/**
 * Screens as addresses. An address names the screen on top with its texts and numbers, as in
 * `/tasks-list-group-by-dates?type=due`. Whole records do not fit in there: only a mark stands for them,
 * and the browser tab remembers the screens of each address, so that Back and reload find them again.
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
    // A malformed address names nothing.
    return undefined;
  }
}

/** The item that a link names which reached the phone. No other screen is opened from outside there. */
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
 * The screens to show for an address, the last one on top. Nothing when it belongs to none of the given
 * routes, or to a record that nobody remembers.
 */
export function screensAt(address: string, names: readonly RouteName[]): OpenScreen[] | undefined {
  const [path = '', search] = partsOf(address);
  const start = names[0] as string;
  // With a query it is a link of the deep-link service, which opens it over the home screen.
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
  // Over other screens it needs its way back, which that parameter gives it.
  if (name === 'signin' && start !== 'signin' && !params.anonymous) return undefined;
  return name === start ? [{ name, params }] : [{ name: start }, withShouldFetch({ name, params })];
}
/** Whoever opened the item before had it loaded; a new page has not. */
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
    // Full: the tab forgets, and a reload leads home.
    storage?.removeItem(storageKey);
  }
}
export const forgetRememberedScreens = () => storage?.removeItem(storageKey);
