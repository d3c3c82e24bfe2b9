import { useEffect, useEffectEvent } from 'react';
import type { Uuid } from '@/lib/ids';
import { useIsScreenInFront } from '@/routes';
import { dispatch, useSub } from '@/store';
import type { SectionKey } from './sectionRows';

interface Sections {
  /** Of the group that holds them; left out for those of the home itself. */
  groupUuid?: Uuid;
  open: (section: SectionKey) => void;
  scrollTo: (section: SectionKey) => void;
}

/** A section that a new file or task came into opens, and a second later it is in view. */
export function useRevealAddedContent({ groupUuid, open, scrollTo }: Sections): void {
  const added = useSub('content-added');
  const section = added?.groupUuid === groupUuid ? added?.section : undefined;
  const isInFront = useIsScreenInFront();

  const onArrival = useEffectEvent(open);
  const show = useEffectEvent(scrollTo);
  useEffect(() => {
    if (section) onArrival(section);
  }, [section]);
  useEffect(() => {
    if (!section || !isInFront) return;
    const end = () => dispatch(['content-added', null]);
    const timer = setTimeout(() => {
      show(section);
      end();
    }, 1000);
    return () => {
      clearTimeout(timer);
      // Who has gone on by then does not come back to a list that moves.
      end();
    };
  }, [section, isInFront]);
}
