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

/** Decides what the user sees as a whole. Until the fonts are there that is the splash alone, which needs none. */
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
        // Whoever gets an account of their own starts at home, with everything that it offers.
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

/** Counts to four and starts over. */
function LaunchCount() {
  const count = useSub('app-opened-count');
  useEffect(() => {
    if (count === 4) dispatch(['reset-app-opened-count']);
  }, [count]);
  return null;
}

/** The next user must not find the last one's by going back in the browser. */
function ForgetScreens() {
  useEffect(forgetRememberedScreens, []);
  return null;
}
