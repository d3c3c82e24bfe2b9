import { useState } from 'react';
import type { Uuid } from '@/lib/ids';
import { useSurroundings } from '@/state/useSurroundings';
import { readSub, useSub } from '@/store';
import { propertyDisplayName } from './names';
import type { NamedProperty } from './selection';

/**
 * The home that a form belongs to: the home of `place`, or without `place` the home that the app shows. If
 * the user selects another home while the form is open, the form's home stays the same.
 */
export function useHomeOfForm(place?: Uuid): NamedProperty | undefined {
  const shown = useSub('shown-property') ?? undefined;
  const { home: own } = useSurroundings(place);
  const currentHome: NamedProperty | undefined = place ? own : shown;
  const [home, setHome] = useState(currentHome);
  if (!home && currentHome) setHome(currentHome);
  return home ?? currentHome;
}

/**
 * For forms in which the user cannot choose the home, such as the form for a new group. If the form's home
 * was deleted, the save fails, and the app shows another home. The form then switches to that other home, so
 * that the user can save again.
 *
 * Pass `onHomeDeleted` to `explainIfTargetDeleted` as its `advice`. The error message then ends with a
 * sentence from `adviceFor`, such as "Tap CREATE to add the group to Villa instead."
 */
export function useReplaceableHome(opened: NamedProperty | undefined, adviceFor: (name: string) => string) {
  const [next, setNext] = useState<NamedProperty>();
  return {
    home: next ?? opened,
    onHomeDeleted(): string {
      const shown = readSub('shown-property') ?? undefined;
      setNext(shown);
      return shown ? adviceFor(propertyDisplayName(shown)) : '';
    },
  };
}
