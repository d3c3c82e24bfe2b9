/*
 * Asks the backend for an export and reports the outcome in a modal. The request goes out only
 * after the online check passes, and its reply then selects the confirmation or the failure text.
 */
import { buildName, supportEmail } from '@/config';
import { request } from '@/state/requests';
import { checkOnline, tellFailure } from '@/state/tellFailure';
import { dispatch, readSub } from '@/store';

const notExported = 'The inventory was not exported.';

/** The backend sends the inventory by e-mail. */
export function exportInventory(): void {
  if (!checkOnline()) return;
  dispatch(
    request('mutation/request-user-asset-export', {
      key: 'request-user-asset-export',
      isSave: true,
      // A reply without `requestUserAssetExport` counts as a failure, just like one whose
      // `success` is false.
      success: ({ requestUserAssetExport }) =>
        dispatch(['modal', requestUserAssetExport?.success ? sent() : `${notExported} Please try again.`]),
      error: tellFailure(notExported),
    }),
  );
}

const sent = () => [
  'Request sent! \n\nCheck your email\n',
  { bold: readSub('user')?.email ?? '' },
  `\nfor a message with subject "Inventory export for your account in ${buildName}". \nContact `,
  { bold: supportEmail },
  ' if you do not receive the report within the next hour.',
];
