import { isUnsent, RequestFailure, runMutation, runQuery } from '@/backend';
import { fetchRecordCounts } from '@/features/properties/homeCounts';
import { withSharedHomeWarning } from '@/features/properties/sharing';
import { counted } from '@/lib/text';
import { homesOf } from '@/state/household';
import { request } from '@/state/requests';
import { setFlag } from '@/state/shared';
import { dispatch } from '@/store';

const uncounted =
  'This will permanently delete all your data, including your properties with their groups, items, service providers, photos, videos, documents, notes and receipts. This cannot be undone.';

/**
 * The warning that names what is deleted with the account: the user's own homes. Homes that other people
 * share with the user remain.
 */
export async function fetchAccountDeletionWarning(): Promise<string> {
  try {
    const { me } = await runQuery('query/properties');
    if (!me) return uncounted;
    const own = homesOf(me).filter(home => home.propertyRightRole === 'owner');
    const counts = await fetchRecordCounts(own.map(home => home.id));
    const warning = counts
      ? `This will permanently delete all your data,including ${own.length} ${own.length === 1 ? 'property' : 'properties'} with ${counted(counts.groups, 'group')}, ${counted(counts.items, 'item')}, ${counted(counts.providers, 'service provider')}, and ${counts.files} photos, videos, documents, notes and receipts. This cannot be undone.`
      : uncounted;
    return withSharedHomeWarning(warning, own);
  } catch (error) {
    if (error instanceof RequestFailure) return uncounted;
    throw error;
  }
}

/**
 * Deletes the account. An export is requested before the deletion, because afterwards there is nothing left
 * to export.
 */
export async function deleteAccount({ withExport }: { withExport: boolean }): Promise<void> {
  if (withExport) {
    const { requestUserAssetExport } = await runMutation('mutation/request-user-asset-export');
    if (!requestUserAssetExport?.success) throw new Error('The backend did not accept the export request.');
  }
  // The answer to the deletion may get lost. If the backend then refuses the session, the account was
  // deleted. This is certain only if the session was valid before, so check that first.
  await runQuery('query/account');
  setDeletionUnanswered(true);
  try {
    await runMutation('mutation/current-user-delete');
  } catch (error) {
    if (isUnsent(error)) throw error;
    const success = () => setDeletionUnanswered(false);
    dispatch(request('query/account', { key: 'account-after-deletion', untilAnswered: true, success }));
    throw error;
  }
  dispatch(['account-deleted']);
}

const setDeletionUnanswered = (isUnanswered: boolean) => setFlag('isDeletionUnanswered', isUnanswered);
