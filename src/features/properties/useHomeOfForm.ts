import { useState } from 'react';
import type { Uuid } from '@/lib/ids';
import { useSurroundings } from '@/state/useSurroundings';
import { useSub } from '@/store';
import type { NamedProperty } from './selection';

/**
 * The home that a form was opened for: that of the place it adds to, else the one that is shown. It stays so, whichever
 * home is shown when the form is sent, and also when it has gone by then: see `unlessLost`.
 */
export function useHomeOfForm(place?: Uuid): NamedProperty | undefined {
  const shown = useSub('shown-property') ?? undefined;
  const { home: own } = useSurroundings(place);
  const found: NamedProperty | undefined = place ? own : shown;
  const [home, keep] = useState(found);
  if (!home && found) keep(found);
  return home ?? found;
}
