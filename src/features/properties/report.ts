import { type ListedProperty, RequestFailure, runMutation, runQuery } from '@/backend';
import { dispatch } from '@/store';

const noItems = 'You must add items to the property before requesting a report.';
const sent =
  'Request sent!\n\n This report will overwrite any prior Property Report for this property, if one exists, and will be added to the "PROPERTY DOCUMENTS" section for the property. Contact us if you do not see it within the hour.';
const notSent = 'Your request was not successful.\n\nPlease try again or contact us.';

/**
 * Asks the backend to create a document that lists everything in a home, and shows the user whether the
 * request succeeded.
 */
export async function requestReport(home: Pick<ListedProperty, 'id' | 'uuid'>): Promise<void> {
  const message = await send(home).catch(error => {
    const isKnown = error instanceof RequestFailure && error.kind !== 'unsent' && !error.mayHaveSucceeded;
    // If the backend gave a reason, a dialog with that reason is open already.
    if (isKnown && error.problems.length === 0) return notSent;
    throw error;
  });
  dispatch(['modal', message]);
  if (message === sent) dispatch(['get-property-content']);
}

async function send({ id, uuid }: Pick<ListedProperty, 'id' | 'uuid'>): Promise<string> {
  const { property } = await runQuery('query/property-groups', { id });
  if (!property) return notSent;
  if (!property.assetGroups?.some(group => group.assetCount)) return noItems;
  const { generatePropertyReport } = await runMutation('mutation/generate-property-report', { id: uuid });
  return generatePropertyReport?.success ? sent : notSent;
}
