import { useState } from 'react';
import { captureException } from '@/device/crash';
import { dispatch } from '@/store';

/** A file is downloaded before it is shared. That wait ends when the system's sheet opens, or with a message. */
export function useSharing() {
  const [isPreparing, setPreparing] = useState(false);
  const end = () => setPreparing(false);
  function start(share: (onReady: () => void) => Promise<void>) {
    setPreparing(true);
    share(end).catch(error => {
      end();
      captureException(error);
      dispatch(['modal', "This couldn't be shared. Please check your connection and try again."]);
    });
  }
  return { isPreparing, start, end };
}
