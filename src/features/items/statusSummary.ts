import { assetAlertStatus } from './status';

type Items<T> = { assets?: readonly T[] | null } | null;
/** The items of a home or group that need attention, in one list for each reason. */
export interface AssetStatusSummary<T = { uuid: string }> {
  recall?: { recalled?: Items<T> } | null;
  transcription?: { rejected?: Items<T>; pending?: Items<T> } | null;
  task?: { soon_due?: Items<T>; due?: Items<T>; past_due?: Items<T> } | null;
  warranty?: { neutral?: Items<T> } | null;
  question?: { unread_reply?: Items<T> } | null;
}

export type SummarySectionKey =
  'recalls' | 'clarifications' | 'due' | 'past_due' | 'warranties' | 'questions';

export function assetStatusSummarySection<T>(
  summary: AssetStatusSummary<T> | null | undefined,
  key: SummarySectionKey,
): Items<T> | undefined {
  switch (key) {
    case 'recalls':
      return summary?.recall?.recalled;
    case 'clarifications':
      return summary?.transcription?.rejected;
    case 'due':
      return summary?.task?.due;
    case 'past_due':
      return summary?.task?.past_due;
    case 'warranties':
      return summary?.warranty?.neutral;
    case 'questions':
      return summary?.question?.unread_reply;
  }
}

/**
 * The sections of the summary on the home's screen, in display order. The recently viewed and created items
 * are given as uuids, all others as items.
 */
export function homeSummarySections<T extends { uuid: string }, U extends string>(
  summary: AssetStatusSummary<T> | null | undefined,
  recent: { viewed: readonly U[]; created: readonly U[] },
) {
  const items = (key: SummarySectionKey) => assetStatusSummarySection(summary, key)?.assets ?? [];
  // An item with one task due today and another one overdue is in both lists, but should be shown once.
  const due = new Map([...items('due'), ...items('past_due')].map(item => [item.uuid, item]));
  return {
    recalls: items('recalls'),
    clarifications: items('clarifications'),
    due: [...due.values()],
    warranties: items('warranties'),
    questions: items('questions'),
    'latest-viewed': recent.viewed,
    'latest-created': recent.created,
  };
}

/** The title of a summary card whose item has no name yet. */
export function homeSummaryAssetFallbackTitle(
  item: Parameters<typeof assetAlertStatus>[0] | null | undefined,
): string {
  switch (item && assetAlertStatus(item)) {
    case 'status/rejected':
      return 'We need some help with your item';
    case 'status/processing':
      return 'We are still working on your item';
    default:
      return 'Asset';
  }
}
