import { useEffect, useEffectEvent } from 'react';
import type { Uuid } from '@/lib/ids';
import { useIsScreenInFront } from '@/routes';
import { dispatch, useSub } from '@/store';
import type { SectionKey } from './sectionRows';

interface Sections {
  /** The group that these sections belong to. Absent for the sections of the home itself. */
  groupUuid?: Uuid;
  open: (section: SectionKey) => void;
  scrollTo: (section: SectionKey) => void;
}

/**
 * After a form has added a file or task, opens the section of the list that contains the new entry. A second
 * later, scrolls to this section.
 */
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
      // If the user leaves the screen before the list has scrolled, forget the new content. Otherwise the
      // list would scroll by itself when the user returns.
      end();
    };
  }, [section, isInFront]);
}
