/*
 * Stacks the app's dialogs and covering pages side by side; each decides for itself, from the
 * store or a flag, whether it shows. None of them keeps an open state of its own: closing
 * dispatches an event or clears the flag, and the change in shared state takes the overlay away.
 * Two of the offline and permission flags carry callbacks, so whoever raises such a prompt also
 * supplies what happens on retry.
 */
import { useEffect } from 'react';
import { buildAppName, editionLink, editionName } from '@/config';
import { addCrashBreadcrumb } from '@/device/crash';
import { openStoreUpdatePage, openUrl } from '@/device/outsideApps';
import { hasCameraPermission } from '@/device/pictures';
import { homeLossWarning } from '@/features/signIn/signIn';
import { navigationRef } from '@/routes';
import { setFlag, showServerError, useFlag } from '@/state/shared';
import { dispatch, useSub } from '@/store';
import {
  ClosablePromptModal,
  GlobalModal,
  MediaViewer,
  NoConnectionPage,
  PermissionRefusedModal,
  PromptModal,
} from '@/ui';

/** The dialogs and pages that can cover the screens. The one that was opened last is on top. */
export const Overlays = () => (
  <>
    <Message />
    <ViewedContent />
    <ItemNotCreated />
    <PropertyNotSaved />
    <CameraRefused />
    <SignOutPrompt />
    <UpdatePrompt />
    <ServerError />
  </>
);

const Message = () => <GlobalModal content={useSub('modal')} onClose={() => dispatch(['modal', null])} />;

const hideContent = () => dispatch(['hide-content']);
/**
 * The listener exists only while there is content. `addListener` returns its unsubscribe function,
 * which the effect hands to React as its cleanup, so new or cleared content removes the old
 * listener.
 */
function ViewedContent() {
  const content = useSub('content');
  // Closes the viewer when a screen opens or closes below it, for example after a notification or the
  // browser's Back button. Otherwise the viewer would hide that screen.
  useEffect(() => (content ? navigationRef.addListener('state', hideContent) : undefined), [content]);
  return content && <MediaViewer content={content} onClose={hideContent} />;
}

/**
 * The line breaks are part of the string, so re-wrapping or indenting this text changes the
 * message itself.
 */
const itemMessage = `No problem.

For now, take the product
label photo using your
camera app.

When you have signal again,
add the product in ${editionName}
using the photo from your
camera roll.`;

function ItemNotCreated() {
  // While it is set, this flag holds an object with the callbacks `retry` and `close`, not just
  // `true`.
  const prompt = useFlag('showAssetCreateOfflinePrompt');
  const hide = () => setFlag('showAssetCreateOfflinePrompt', false);
  if (!prompt) return null;
  return (
    <NoConnectionPage
      message={itemMessage}
      onLearnMore={() => openUrl(editionLink('add-items-offline') ?? '')}
      onRetry={() => {
        // Hiding comes before the retry. If `retry` raises the prompt again, the new one is not
        // cleared by this call.
        hide();
        prompt.retry();
      }}
      onClose={() => {
        // Here hiding comes last, so the page ends up closed whatever `close` does to the flag.
        prompt.close();
        hide();
      }}
    />
  );
}

function PropertyNotSaved() {
  const prompt = useFlag('showPropertyCreateOfflineModal');
  const hide = () => setFlag('showPropertyCreateOfflineModal', false);
  if (!prompt) return null;
  return (
    <NoConnectionPage
      message={
        'Oops.\n\nIt looks like we lost the connection before we could complete updating your property.\n\nPlease check your connection and try again.'
      }
      onRetry={() => {
        hide();
        prompt.retry();
      }}
      onClose={hide}
    />
  );
}

const CameraRefused = () =>
  useFlag('isCameraRefused') && (
    <PermissionRefusedModal
      type="camera"
      isGranted={hasCameraPermission}
      onClose={() => setFlag('isCameraRefused', false)}
    />
  );

const stillSaving = 'Your last changes are still being saved.';

/**
 * Moves through three states: the plain question, then busy with a note while changes are saved,
 * then no longer busy once `maySignOutNow` is set, when another press dispatches `sign-out` again.
 * `maySignOutNow` has no effect unless `isSigningOut` is also true.
 */
function SignOutPrompt() {
  const isWaiting = useFlag('isSigningOut') === true;
  const mayLeaveNow = useFlag('maySignOutNow') === true;
  // `useSub` has to stay the first operand: behind `&&` it would run in some renders only, which
  // React's hook rules forbid. Notes that don't apply are falsy and get filtered out, so an
  // anonymous user who is waiting sees two paragraphs, and a user with no notes an empty subtitle.
  const notes = [
    useSub('anonymous?') && homeLossWarning,
    isWaiting && (mayLeaveNow ? `${stillSaving} SIGN OUT no longer waits for them.` : stillSaving),
  ];
  return (
    <ClosablePromptModal
      isOpen={useFlag('showLogoutPrompt') === true}
      title="Are you sure you want to sign out?"
      subtitle={notes.filter(Boolean).join('\n\n')}
      submitText="SIGN OUT"
      onSubmit={() => {
        addCrashBreadcrumb({ message: 'Logging out' });
        dispatch(['sign-out']);
      }}
      isBusy={isWaiting && !mayLeaveNow}
      onClose={() => dispatch(['stay-signed-in'])}
    />
  );
}

const UpdatePrompt = () => (
  <ClosablePromptModal
    isOpen={useFlag('showUpgradePrompt') === true}
    title="App Update Available"
    subtitle={`Update ${buildAppName} to get the latest and greatest.`}
    submitText="Update App"
    onSubmit={openStoreUpdatePage}
    closeText="Not Now"
    onClose={() => setFlag('showUpgradePrompt', false)}
  />
);

function ServerError() {
  // An error with an empty message still opens the dialog, with the general text below, because
  // `||` also replaces an empty string.
  const error = useSub('server-error');
  const close = () => showServerError(null);
  return (
    <PromptModal
      isOpen={!!error}
      title="Uh Oh!"
      subtitle={error?.message || 'Oops! Something went wrong on our end. Please try again soon.'}
      submitText="OK"
      onSubmit={close}
      onClose={close}
    />
  );
}
