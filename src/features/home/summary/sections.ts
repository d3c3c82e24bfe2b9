import type { SummaryItem, TimelineTask } from '@/backend';
import { homeSummarySections } from '@/features/items/statusSummary';
import { isDue } from '@/features/tasks/rules';
import type { Uuid } from '@/lib/ids';
import { useAnswer } from '@/state/shared';
import { useSub } from '@/store';
import type { SvgIconName } from '@/ui/pictures';

/** An item that wants attention. Only recalled ones know their recalls. */
export type AttentionItem = SummaryItem & {
  recalls?: readonly { title?: string | null; status?: string | null }[] | null;
};
/** An item among those added or opened last is known by its uuid. */
export type SummaryEntry = AttentionItem | Uuid;

interface SectionTexts {
  icon?: SvgIconName;
  /** Above the slide, for what `summaryCount` gives. */
  slideTitle: (count: number) => string;
  /** Of the screen that lists them all. */
  screenTitle: string;
}

const s = (count: number) => (count > 1 ? 'S' : '');

/** In the order of the slides. */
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

/** What a slide's title counts: its items or, where these have tasks to do, all such tasks that are known. */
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

/** What the selected home's summary holds; undefined until the backend has answered. */
export function useHomeSummary(): Record<SummaryKey, readonly SummaryEntry[]> | undefined {
  const home = useSub('shown-property');
  const isHomeLoading = useSub('selected-property')?.id !== home?.id;
  const slot = useAnswer('property-asset-status-summary');
  const viewed = useSub('latest-visited-assets');
  const created = useSub('latest-created-assets');

  const answered = slot?.data?.property;
  const isOfThisHome = answered?.uuid === home?.uuid;
  // Without an answer the request failed: what the app knows by itself still shows.
  if (!isOfThisHome && (isHomeLoading || slot?.loading !== false)) return undefined;
  const summary = isOfThisHome ? answered?.assetStatusSummary : undefined;
  return homeSummarySections<AttentionItem, Uuid>(summary, { viewed, created });
}
