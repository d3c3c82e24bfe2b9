import { useState } from 'react';
import type { Uuid } from '@/lib/ids';
import { useSurroundings } from '@/state/useSurroundings';
import { readSub, useSub } from '@/store';
import { propertyDisplayName } from './names';
import type { NamedProperty } from './selection';

/**
 * The home that a form was opened for: the home of `place`, or without a place the home that is shown. It
 * stays the same while the form is open, even if the user selects another home. If the form's home is
 * deleted, `explainIfTargetDeleted` reports that when the user saves.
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
 * For forms in which the user cannot choose the home. If the form's home is deleted, or no longer shared with
 * the user, the next attempt to save uses the home that is shown by then. Pass `onHomeDeleted` as the
 * `advice` of `explainIfTargetDeleted`: it switches the form to the new home, and returns the text that
 * `adviceFor` makes from that home's name.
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
