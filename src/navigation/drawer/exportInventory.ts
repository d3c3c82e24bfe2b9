import { buildName, supportEmail } from '@/config';
import { request } from '@/state/requests';
import { dispatch, readSub } from '@/store';

/** The backend sends the inventory by e-mail. */
export function exportInventory(): void {
  dispatch(
    request('mutation/request-user-asset-export', {
      key: 'request-user-asset-export',
      success: ({ requestUserAssetExport }) => {
        if (!requestUserAssetExport?.success) return;
        dispatch([
          'modal',
          [
            'Request sent! \n\nCheck your email\n',
            { bold: readSub('user')?.email ?? '' },
            `\nfor a message with subject "Inventory export for your account in ${buildName}". \nContact `,
            { bold: supportEmail },
            ' if you do not receive the report within the next hour.',
          ],
        ]);
      },
      error: ({ kind }) => {
        if (kind === 'unanswered') dispatch(['modal', 'message/offline']);
      },
    }),
  );
}
