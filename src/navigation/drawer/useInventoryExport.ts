import { runMutation } from '@/backend';
import { buildName, supportEmail } from '@/config';
import { checkOnline } from '@/state/tellFailure';
import { useMail } from '@/state/useSave';
import { dispatch, readSub } from '@/store';

const notExported = 'The inventory was not exported.';

/** The backend sends the inventory by e-mail. */
export function useInventoryExport(): () => void {
  const { save } = useMail(notExported, 'inventory');
  return () => {
    if (!checkOnline()) return;
    save(async () => {
      const { requestUserAssetExport } = await runMutation('mutation/request-user-asset-export', {});
      dispatch(['modal', requestUserAssetExport?.success ? sent() : `${notExported} Please try again.`]);
    });
  };
}

const sent = () => [
  'Request sent! \n\nCheck your email\n',
  { bold: readSub('user')?.email ?? '' },
  `\nfor a message with subject "Inventory export for your account in ${buildName}". \nContact `,
  { bold: supportEmail },
  ' if you do not receive the report within the next hour.',
];
