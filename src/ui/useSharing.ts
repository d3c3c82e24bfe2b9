import { useState } from 'react';
import { ifStillSignedIn, isUnsent, signOutCheck } from '@/backend';
import { captureException } from '@/device/crash';
import { dispatch } from '@/store';

/**
 * `isPreparing` is true while a file is being downloaded to share it. It becomes false when the system's
 * share sheet opens or an error message shows. After a sign-out, neither appears.
 */
export function useSharing() {
  const [isPreparing, setPreparing] = useState(false);
  const end = () => setPreparing(false);
  function start(share: (onReady: () => void) => Promise<void>) {
    const failIfSignedOut = signOutCheck();
    const onReady = () => {
      failIfSignedOut();
      end();
    };
    setPreparing(true);
    ifStillSignedIn(share(onReady)).catch(error => {
      end();
      if (isUnsent(error)) return;
      captureException(error);
      dispatch(['modal', "This couldn't be shared. Please check your connection and try again."]);
    });
  }
  return { isPreparing, start, end };
}
