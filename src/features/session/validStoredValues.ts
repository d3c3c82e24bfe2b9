/** Checks values from the key-value store: they may be damaged, or written by another version of the app. */
import { PropertyBaseFragment, replaceNullLists } from '@/backend';
import type { StoredState } from '@/state';

type Check = (value: unknown) => boolean;

const isText: Check = value => typeof value === 'string';
const isFlag: Check = value => typeof value === 'boolean';
const isAbsentOr = (check: Check) => (value: unknown) => value == null || check(value);
const isListOf = (check: Check) => (value: unknown) => Array.isArray(value) && value.every(check);
const isMapWith =
  (fields: Record<string, Check>): Check =>
  value =>
    typeof value === 'object' &&
    value !== null &&
    !Array.isArray(value) &&
    Object.entries(fields).every(([name, check]) => check((value as Record<string, unknown>)[name]));
const isMap = isMapWith({});
const areRecords = isAbsentOr(isListOf(isMap));

const checks: Record<keyof StoredState, Check> = {
  auth: isMapWith({ user: isAbsentOr(isMap) }),
  emailFieldValue: isText,
  biometricEnabled: isFlag,
  shortAuthEnabled: isFlag,
  appOpenedCount: Number.isInteger,
  firstLaunchTutorialSeen: isFlag,
  selectedProperty: isMapWith({
    id: isText,
    uuid: isText,
    nickname: isAbsentOr(isText),
    address: isAbsentOr(isMap),
    tasks: areRecords,
    sponsors: areRecords,
    contents: areRecords,
  }),
  selectedPropertyUserId: isText,
  pushUserId: isText,
  latestCreatedAssets: isListOf(isText),
  latestViewedAssets: isListOf(isText),
};

/** Leaves out the stored values that are damaged, or that this version of the app does not know. */
export function validStoredValues(stored: Record<string, unknown>): Partial<StoredState> {
  const validValues: Partial<StoredState> = Object.fromEntries(
    Object.entries(checks).flatMap(([field, check]) =>
      check(stored[field]) ? [[field, stored[field]]] : [],
    ),
  );
  replaceNullLists(PropertyBaseFragment, validValues.selectedProperty);
  return validValues;
}
