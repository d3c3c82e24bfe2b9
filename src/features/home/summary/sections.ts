import type { SummaryItem, TimelineTask } from '@/backend';
import { homeSummarySections } from '@/features/items/statusSummary';
import { isDue } from '@/features/tasks/rules';
import type { Uuid } from '@/lib/ids';
import { useAnswer } from '@/state/shared';
import { useSub } from '@/store';
import type { SvgIconName } from '@/ui/pictures';

/** An item that needs attention. Only recalled items have `recalls`. */
export type AttentionItem = SummaryItem & {
  recalls?: readonly { title?: string | null; status?: string | null }[] | null;
};
/** The items last viewed or last added are given only by their uuids. */
export type SummaryEntry = AttentionItem | Uuid;

interface SectionTexts {
  icon?: SvgIconName;
  /** The title above a slide. Its `count` comes from `summaryCount`. */
  slideTitle: (count: number) => string;
  /** The title of the screen that lists all items of the section. */
  screenTitle: string;
}

const s = (count: number) => (count > 1 ? 'S' : '');

/** The slides of the summary appear in this order. */
export const summarySections = {
  recalls: {
    icon: 'recalled-badge',
    slideTitle: n => `${n} RECALLED PRODUCT${s(n)}`,
    screenTitle: 'RECALLED PRODUCTS',
  },
  clarifications: {
    icon: 'rejected-badge',
    slideTitle: n => `${n}  ITEM${s(n)} NEED${n > 1 ? '' : 'S'} CLARIFICATION`,
    screenTitle: 'ITEMS NEED CLARIFICATION',
  },
  due: { icon: 'task-badge', slideTitle: n => `${n} TASK${s(n)} DUE`, screenTitle: 'TASKS DUE' },
  warranties: {
    icon: 'warranty-exp-badge',
    slideTitle: n => `${n} EXPIRING WARRANT${n > 1 ? 'IES' : 'Y'}`,
    screenTitle: 'EXPIRING WARRANTIES',
  },
  questions: {
    icon: 'help-faq',
    slideTitle: n => `${n} QUESTION${s(n)} ANSWERED`,
    screenTitle: 'QUESTIONS ANSWERED',
  },
  'latest-viewed': { slideTitle: () => 'LAST VIEWED', screenTitle: 'LAST VIEWED' },
  'latest-created': { slideTitle: () => 'LAST ADDED', screenTitle: 'LAST ADDED' },
} satisfies Record<string, SectionTexts>;

export type SummaryKey = keyof typeof summarySections;
export const summaryTexts = (key: SummaryKey): SectionTexts => summarySections[key];
export const isSummarySection = (key: string): key is SummaryKey => Object.hasOwn(summarySections, key);

export const uuidOf = (entry: SummaryEntry): Uuid => (typeof entry === 'string' ? entry : entry.uuid);

/**
 * The number in a slide's title. The slide for due tasks counts tasks, as in "3 TASKS DUE". All other slides
 * count items. The number is never lower than the number of items, since some tasks may not be loaded yet.
 */
export function summaryCount(
  key: SummaryKey,
  entries: readonly SummaryEntry[],
  tasks: readonly TimelineTask[] | undefined,
  today: number,
): number {
  if (key !== 'due' || !tasks) return entries.length;
  const items = new Set(entries.map(uuidOf));
  const due = tasks.filter(task => task.asset && items.has(task.asset.uuid) && isDue(task, today));
  return Math.max(entries.length, due.length);
}

/** The selected home's summary, by section. Undefined until the backend has answered. */
export function useHomeSummary(): Record<SummaryKey, readonly SummaryEntry[]> | undefined {
  const home = useSub('shown-property');
  const isHomeLoading = useSub('selected-property')?.id !== home?.id;
  const slot = useAnswer('property-asset-status-summary');
  const viewed = useSub('latest-visited-assets');
  const created = useSub('latest-created-assets');

  const answered = slot?.data?.property;
  const isOfThisHome = answered?.uuid === home?.uuid;
  // Undefined while the summary may still arrive. If its request has failed, only the items last viewed and
  // last added are shown: the app itself keeps track of these.
  if (!isOfThisHome && (isHomeLoading || slot?.loading !== false)) return undefined;
  const summary = isOfThisHome ? answered?.assetStatusSummary : undefined;
  return homeSummarySections<AttentionItem, Uuid>(summary, { viewed, created });
}
