import { useKeepAwake } from 'expo-keep-awake';

/** While this component is there, the phone does not lock itself. */
export function KeepScreenOn(): null {
  useKeepAwake(undefined, { suppressDeactivateWarnings: true });
  return null;
}
