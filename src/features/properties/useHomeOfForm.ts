import { useState } from 'react';
import type { Uuid } from '@/lib/ids';
import { useSurroundings } from '@/state/useSurroundings';
import { readSub, useSub } from '@/store';
import { propertyDisplayName } from './names';
import type { NamedProperty } from './selection';

/**
 * The home that a form was opened for: that of the place it adds to, else the one that is shown. It stays so, whichever
 * home is shown when the form is sent, and also when it has gone by then: see `explainIfTargetDeleted`.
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
 * For a form without a field for its home: once that has gone, who tries again means the one that is shown then.
 * `onHomeDeleted` is the advice for `explainIfTargetDeleted`, with `offerOf` the home's name.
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
