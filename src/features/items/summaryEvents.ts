/** Updates the home's summary of items that need attention, when one of its sections has changed. */
import type { AnswerTo } from '@/backend';
import type { Uuid } from '@/lib/ids';
import { request } from '@/state/requests';
import { answerIn } from '@/state/shared';
import { dispatch, type State, type StorePart } from '@/store';
import { assetStatusSummarySection, type SummarySectionKey } from './statusSummary';

declare module '@/store' {
  interface Events {
    /**
     * Items were added, deleted or changed. Reloads what the backend works out from the items: the summary,
     * the maintenance tasks, and the feed of updates. The groups are reloaded separately.
     */
    'items-changed': [];
    'remove-asset-from-summary-section': [{ uuid: Uuid; sectionKey: SummarySectionKey }];
    'summary-section-fetch-tasks': [];
    'summary-section-fetch-tasks-success': [answer: AnswerTo<'query/property-asset-status-summary-tasks'>];
    'summary-section-fetch-warranty': [];
    'summary-section-fetch-warranty-success': [
      answer: AnswerTo<'query/property-asset-status-summary-warranty'>,
    ];
  }
}

/** The loaded summary of the home `of`. Undefined if the user has selected another home in the meantime. */
function summaryIn(db: State, of: { uuid: Uuid } | null) {
  const home = answerIn(db, 'property-asset-status-summary')?.data?.property;
  return home && home.uuid === of?.uuid ? home.assetStatusSummary : undefined;
}

export const summaryEvents = {
  'items-changed': () => ({
    'dispatch-n': [['property-fetch-asset-summary-status'], ['get-tasks'], ['fetch-notifications']],
  }),
  'remove-asset-from-summary-section': ({ db }, { uuid, sectionKey }) => {
    const summary = answerIn(db, 'property-asset-status-summary')?.data?.property?.assetStatusSummary;
    const section = assetStatusSummarySection(summary, sectionKey);
    if (section?.assets) section.assets = section.assets.filter(item => item.uuid !== uuid);
  },
  'summary-section-fetch-tasks': ({ state }) => {
    const id = state.store.selectedProperty?.uuid;
    if (!id) return;
    return {
      dispatch: request('query/property-asset-status-summary-tasks', {
        key: 'property-asset-status-summary-tasks',
        variables: { id },
        success: answer => dispatch(['summary-section-fetch-tasks-success', answer]),
      }),
    };
  },
  'summary-section-fetch-tasks-success': ({ db }, { property }) => {
    const summary = summaryIn(db, property);
    // Merged, since the answer does not include the tasks that are due soon.
    if (summary) summary.task = Object.assign({}, summary.task, property?.assetStatusSummary?.task);
  },
  'summary-section-fetch-warranty': ({ state }) => {
    const id = state.store.selectedProperty?.uuid;
    if (!id) return;
    return {
      dispatch: request('query/property-asset-status-summary-warranty', {
        key: 'property-asset-status-summary-warranty',
        variables: { id },
        success: answer => dispatch(['summary-section-fetch-warranty-success', answer]),
      }),
    };
  },
  'summary-section-fetch-warranty-success': ({ db }, { property }) => {
    const summary = summaryIn(db, property);
    if (summary && property?.assetStatusSummary) summary.warranty = property.assetStatusSummary.warranty;
  },
} satisfies StorePart['events'];
