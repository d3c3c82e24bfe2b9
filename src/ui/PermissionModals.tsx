import { useEffect, useEffectEvent } from 'react';
import { AppState, Platform } from 'react-native';
import { buildAppName } from '@/config';
import { logAnalyticsEvent } from '@/device/analytics';
import { openLocationSettings, openSystemSettings } from '@/device/outsideApps';
import { dispatch } from '@/store';
import { PromptModal } from './PromptModal';

export interface PermissionRefusedModalProps {
  type: 'camera' | 'microphone' | 'location';
  onClose: () => void;
  /**
   * Called when the user returns to the app, such as from the settings. If it resolves to true, the dialog
   * closes.
   */
  isGranted?: () => Promise<boolean>;
}

/** Reports that a permission was refused, and leads to the settings. */
export function PermissionRefusedModal({ type, onClose, isGranted }: PermissionRefusedModalProps) {
  // A video needs both camera and microphone. Analytics count the two as one permission.
  const loggedType = type === 'microphone' ? 'camera' : type;
  useEffect(() => {
    logAnalyticsEvent('permissions_default', {
      'screen-name': 'Permissions Modal',
      'app-name': buildAppName,
      permissions_type: loggedType,
    });
  }, [loggedType]);

  const closeIfGranted = useEffectEvent(async () => {
    if (await isGranted?.()) onClose();
  });
  useEffect(() => {
    const subscription = AppState.addEventListener('change', state => {
      if (state === 'active') closeIfGranted();
    });
    return () => subscription.remove();
  }, []);

  const title = `Please allow ${buildAppName} to access your ${type}.`;
  // A web page cannot open the browser's settings, so there is only an OK button.
  if (Platform.OS === 'web')
    return <PromptModal title={title} submitText="OK" onSubmit={onClose} onClose={onClose} />;

  const openSettings = () => {
    logAnalyticsEvent(`open_${loggedType}_settings`, { 'screen-name': 'Permissions Modal' });
    if (type === 'location') openLocationSettings();
    else openSystemSettings();
  };
  return (
    <PromptModal
      title={title}
      submitText="GO TO SETTINGS"
      onSubmit={openSettings}
      showClose
      onClose={onClose}
    />
  );
}

/** Explains the system's own dialog about tracking, which opens after a tap on the button. */
export function TrackingPermissionModal() {
  useEffect(() => {
    logAnalyticsEvent('permissions_tracking', {
      'screen-name': 'Tracking Permissions Modal',
      'app-name': buildAppName,
      permissions_type: 'app_tracking_transparency',
    });
  }, []);
  return (
    <PromptModal
      title={`Share a little info with ${buildAppName}?`}
      subtitle={`We'd like permission to store some data about how you found ${buildAppName}.\nThis will help us improve your user experience.`}
      submitText="Continue!"
      onSubmit={() => dispatch(['request-tracking-permission'])}
    />
  );
}
