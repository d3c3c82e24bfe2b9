/*
 * Holds two dialogs built on `PromptModal`, each of which logs an analytics event when it appears.
 * The first closes on its OK button on the web, and elsewhere sends the user to the settings. The
 * second dispatches a request to the store and takes no callback from its parent.
 */
import { useEffect } from 'react';
import { Platform } from 'react-native';
import { buildAppName } from '@/config';
import { logAnalyticsEvent } from '@/device/analytics';
import { openLocationSettings, openSystemSettings } from '@/device/outsideApps';
import { dispatch } from '@/store';
import { PromptModal } from './PromptModal';

export interface PermissionModalProps {
  type: 'camera' | 'location';
  close: () => void;
}

/** Tells that a permission is missing and leads to the settings. It stays until the user cancels it. */
export function PermissionModal({ type, close }: PermissionModalProps) {
  // Runs on mount and again if `type` changes, not on every render. It must stay above the early
  // return for the web, since hooks have to run in the same order each time.
  useEffect(() => {
    logAnalyticsEvent('permissions_default', {
      'screen-name': 'Permissions Modal',
      'app-name': buildAppName,
      permissions_type: type,
    });
  }, [type]);

  const title = `Please allow ${buildAppName} to access your ${type}.`;
  // A page cannot open the browser's settings.
  if (Platform.OS === 'web')
    return <PromptModal title={title} submitText="OK" onSubmit={close} onClose={close} />;

  const openSettings = () => {
    // `type` becomes part of the event's name, as in `open_camera_settings`, and of the title's
    // wording. A new value must suit both, and would open the location settings unless the
    // condition below changes.
    logAnalyticsEvent(`open_${type}_settings`, { 'screen-name': 'Permissions Modal' });
    if (type === 'camera') openSystemSettings();
    else openLocationSettings();
  };
  return (
    <PromptModal
      title={title}
      submitText="GO TO SETTINGS"
      onSubmit={openSettings}
      showClose
      onClose={close}
    />
  );
}

/** Explains the system's question about tracking, which follows the answer. */
export function TrackingPermissionModal() {
  useEffect(() => {
    logAnalyticsEvent('permissions_tracking', {
      'screen-name': 'Tracking Permissions Modal',
      'app-name': buildAppName,
      permissions_type: 'app_tracking_transparency',
    });
  }, []);
  // Nothing here hides the dialog after the tap; that is up to whatever renders it.
  return (
    <PromptModal
      title={`Share a little info with ${buildAppName}?`}
      subtitle={`We'd like permission to store some data about how you found ${buildAppName}.\nThis will help us improve your user experience.`}
      submitText="Continue!"
      onSubmit={() => dispatch(['request-tracking-permission'])}
    />
  );
}
