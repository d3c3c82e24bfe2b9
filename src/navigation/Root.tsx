import { useEffect } from 'react';
import { buildAppName } from '@/config';
import { openStoreUpdatePage } from '@/device/outsideApps';
import { dispatch, useSub } from '@/store';
import { PromptModal, SplashSpinner, UiRoot } from '@/ui';
import { forgetRememberedScreens } from './links';
import { Navigator } from './Navigator';
import { Overlays } from './Overlays';
import { Splash } from './Splash';
import { routesOfTree } from './trees';

/**
 * Shows the splash screen, the app's screens, or the message that an update is required. The splash screen
 * needs no fonts, so it is shown until the fonts have loaded.
 */
export function Root({ hasFonts }: { hasFonts: boolean }) {
  const { shows: view, isAnonymous } = useSub('root-view');
  const shows = hasFonts ? view : 'splash';
  const online = useSub('online?');
  if (shows === 'update-required') {
    return (
      <UiRoot>
        <UpdateRequired />
      </UiRoot>
    );
  }
  return (
    <UiRoot online={!hasFonts || online}>
      {shows === 'splash' ? (
        <Splash />
      ) : (
        // When a user without an account creates one, `isAnonymous` changes. The new key then restarts the
        // navigator at the home screen.
        <Navigator key={`${shows} ${isAnonymous}`} names={routesOfTree(shows, isAnonymous)} />
      )}
      {hasFonts && <Overlays />}
      <LaunchCount />
      {(shows === 'sign-in' || shows === 'tutorial' || shows === 'good-bye') && <ForgetScreens />}
    </UiRoot>
  );
}

const UpdateRequired = () => (
  <SplashSpinner>
    <PromptModal
      title="App Update Required"
      subtitle={`Update ${buildAppName} to get the latest and greatest. This version of the app is no longer supported.`}
      submitText="Update App"
      onSubmit={openStoreUpdatePage}
    />
  </SplashSpinner>
);

function LaunchCount() {
  const count = useSub('app-opened-count');
  useEffect(() => {
    if (count === 4) dispatch(['reset-app-opened-count']);
  }, [count]);
  return null;
}

/** Makes the browser tab forget the open screens, so that the next user cannot go back to them. */
function ForgetScreens() {
  useEffect(forgetRememberedScreens, []);
  return null;
}
