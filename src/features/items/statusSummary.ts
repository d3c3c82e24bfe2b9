import { assetAlertStatus } from './status';

type Items<T> = { assets?: readonly T[] | null } | null;
/** Which items of a property or group need attention, as the backend sorts them. */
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

/** The summary of the home screen, section by section in its order: items, and uuids of the recent ones. */
export function homeSummarySections<T extends { uuid: string }, U extends string>(
  summary: AssetStatusSummary<T> | null | undefined,
  recent: { viewed: readonly U[]; created: readonly U[] },
) {
  const items = (key: SummarySectionKey) => assetStatusSummarySection(summary, key)?.assets ?? [];
  // With one task for today and one overdue, an item is in both.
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

/** For a summary card whose item has no name yet. */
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
