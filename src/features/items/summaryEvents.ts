/** The home's summary of items that want attention, after something changed one of its sections. */
import type { AnswerTo } from '@/backend';
import type { Uuid } from '@/lib/ids';
import { answerIn } from '@/state/generic';
import { request } from '@/state/requests';
import type { Handler, Handlers } from '@/store';
import { removeFromSummarySection } from './lists';
import type { SummarySectionKey } from './statusSummary';

type SectionAnswer =
  | AnswerTo<'query/property-asset-status-summary-tasks'>
  | AnswerTo<'query/property-asset-status-summary-warranty'>;

declare module '@/store' {
  interface Events {
    'remove-asset-from-summary-section': [{ uuid: Uuid; sectionKey: SummarySectionKey }];
    'summary-section-fetch-tasks': [];
    'summary-section-fetch-tasks-success': [answer: SectionAnswer, ...unknown[]];
    'summary-section-fetch-warranty': [];
    'summary-section-fetch-warranty-success': [answer: SectionAnswer, ...unknown[]];
  }
}

/** The answer holds its own section only; the others stay. */
const takeOver: Handler<'summary-section-fetch-tasks-success'> = ({ db }, { property }) => {
  const home = answerIn(db, 'property-asset-status-summary')?.data?.property;
  // Meanwhile another home may have been selected.
  if (home?.assetStatusSummary && home.uuid === property?.uuid)
    Object.assign(home.assetStatusSummary, property.assetStatusSummary);
};

export const summaryEvents: Handlers<
  | 'remove-asset-from-summary-section'
  | 'summary-section-fetch-tasks'
  | 'summary-section-fetch-tasks-success'
  | 'summary-section-fetch-warranty'
  | 'summary-section-fetch-warranty-success'
> = {
  'remove-asset-from-summary-section': ({ db }, { uuid, sectionKey }) =>
    removeFromSummarySection(db, uuid, sectionKey),
  'summary-section-fetch-tasks': ({ state }) => {
    const id = state.store.selectedProperty?.uuid;
    if (!id) return;
    return {
      dispatch: request('query/property-asset-status-summary-tasks', {
        key: 'property-asset-status-summary-tasks',
        fetchPolicy: 'network-only',
        variables: { id },
        success: 'summary-section-fetch-tasks-success',
      }),
    };
  },
  'summary-section-fetch-tasks-success': takeOver,
  'summary-section-fetch-warranty': ({ state }) => {
    const id = state.store.selectedProperty?.uuid;
    if (!id) return;
    return {
      dispatch: request('query/property-asset-status-summary-warranty', {
        key: 'property-asset-status-summary-tasks',
        fetchPolicy: 'network-only',
        variables: { id },
        success: 'summary-section-fetch-warranty-success',
      }),
    };
  },
  'summary-section-fetch-warranty-success': takeOver,
};
