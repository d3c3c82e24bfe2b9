import { useEffect, useEffectEvent, useState } from 'react';
import type { Uuid } from '@/lib/ids';
import { useIsScreenInFront } from '@/routes';
import { dispatch, useSub } from '@/store';
import type { AddingContent } from './adding';

interface Sections {
  /** Of the group that holds them; left out for those of the home itself. */
  groupUuid?: Uuid;
  countOf: (section: AddingContent['section']) => number;
  open: (section: AddingContent['section']) => void;
  scrollTo: (section: AddingContent['section']) => void;
}

/** A section that a new file or task came into opens, and a second later it is in view. */
export function useAddedContent({ groupUuid, countOf, open, scrollTo }: Sections): void {
  const adding = useSub('adding-content');
  const section = adding?.groupUuid === groupUuid ? adding?.section : undefined;
  const count = section ? countOf(section) : 0;

  const home = useSub('selected-property')?.id;
  const [start, setStart] = useState({ adding, home, count });
  if (start.adding !== adding || start.home !== home) setStart({ adding, home, count });
  const hasArrived = section !== undefined && count > start.count;
  const isInFront = useIsScreenInFront();

  const onArrival = useEffectEvent(() => section && open(section));
  const show = useEffectEvent(() => {
    if (!section) return;
    dispatch(['adding-content', null]);
    scrollTo(section);
  });
  useEffect(() => {
    if (hasArrived) onArrival();
  }, [hasArrived]);
  useEffect(() => {
    if (!hasArrived || !isInFront) return;
    const timer = setTimeout(() => show(), 1000);
    return () => clearTimeout(timer);
  }, [hasArrived, isInFront]);
}
