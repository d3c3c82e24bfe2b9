import type { ServerResponse } from 'node:http';
import { svgIcons as abodelyIcons } from '../src/ui/pictures/generated/abodely/icons';
import { rooms as abodelyRooms } from '../src/ui/pictures/generated/abodely/rooms';
import { svgIcons as rendoIcons } from '../src/ui/pictures/generated/rendo/icons';
import { rooms as rendoRooms } from '../src/ui/pictures/generated/rendo/rooms';
import { notFound } from './refusal';
import { settings } from './settings';

const drawings: Record<string, string> =
  settings.edition === 'rendo' ? { ...rendoIcons, ...rendoRooms } : { ...abodelyIcons, ...abodelyRooms };

/** Longer names come first, so that a group called "Half Bath" gets the icon "half-bath", not "bath". */
const rooms = Object.keys(abodelyRooms)
  .map(key => key.replace('group/', ''))
  .sort((a, b) => b.length - a.length);

/** Finds the icon for a group by the group's name, such as "bedroom" for "Guest Bedroom". */
export function roomOf(groupName: string): string {
  const words = `-${groupName.toLowerCase().replace(/[^a-z0-9]+/g, '-')}-`;
  if (words === '-personal-') return 'personal-inventory';
  return rooms.find(room => words.includes(`-${room}-`)) ?? 'not-found';
}

/** Serves the icons: `/icons/lawn-mower.svg` for a suggested item, `/icons/group/garage.svg` for a group. */
export function answerIcon(response: ServerResponse, path: string): boolean {
  const [, name] = /^\/icons\/(.+)\.svg$/.exec(path) ?? [];
  if (!name) return false;
  const drawing = drawings[name.includes('/') ? name : `suggested-asset/${name}`];
  if (!drawing) throw notFound();
  response.writeHead(200, { 'content-type': 'image/svg+xml', 'cache-control': 'public, max-age=86400' });
  response.end(drawing);
  return true;
}
