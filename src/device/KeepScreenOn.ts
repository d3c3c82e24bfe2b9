import { useKeepAwake } from 'expo-keep-awake';

/** Keeps the phone from locking itself while this component is mounted. */
export function KeepScreenOn(): null {
  useKeepAwake(undefined, { suppressDeactivateWarnings: true });
  return null;
}
