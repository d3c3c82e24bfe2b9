/*
 * Provides the export as a hook, because sending goes through `save` from `useSendEmail`. On a
 * tap, the online check comes first, then the mutation runs inside `save`, and its reply decides
 * which modal appears.
 */
import { runMutation } from '@/backend';
import { editionName, supportEmail } from '@/config';
import { checkOnlineOrWarn } from '@/state/showRequestFailure';
import { useSendEmail } from '@/state/useSave';
import { dispatch, readSub } from '@/store';

const exportFailureMessage = 'The inventory was not exported.';

/** Returns a function that makes the backend send the inventory to the user by e-mail. */
export function useInventoryExport(): () => void {
  const { save } = useSendEmail(exportFailureMessage, 'inventory');
  return () => {
    if (!checkOnlineOrWarn()) return;
    save(async () => {
      // If the mutation rejects, the lines below are skipped and the error passes to `save`, so no
      // modal is dispatched from here.
      const { requestUserAssetExport } = await runMutation('mutation/request-user-asset-export', {});
      dispatch([
        'modal',
        requestUserAssetExport?.success ? sentMessage() : `${exportFailureMessage} Please try again.`,
      ]);
    });
  };
}

/**
 * A function, so that the user's address is read when the reply arrives and not when the module
 * loads.
 */
const sentMessage = () => [
  'Request sent! \n\nCheck your email\n',
  { bold: readSub('user')?.email ?? '' },
  `\nfor a message with subject "Inventory export for your account in ${editionName}". \nContact `,
  { bold: supportEmail },
  ' if you do not receive the report within the next hour.',
];
