import { buildAppName } from '@/config';
import { TrackingTransparency } from '@/device/native/trackingTransparency';
import { logger } from '@/lib/log';
import { logAnalyticsEvent } from './analytics';

const log = logger('abodely-mobile.redesign.events.app-tracking-transparency');

/** "unavailable": the system has no such permission. Only iOS has one. */
export type TrackingStatus = 'not-determined' | 'authorized' | 'denied' | 'unavailable';

const names = { undetermined: 'not-determined', granted: 'authorized', denied: 'denied' } as const;
const service = TrackingTransparency?.isAvailable() ? TrackingTransparency : undefined;

/** Whether the user allows tracking; undefined if the status cannot be read. Does not ask the user. */
export async function readTrackingStatus(): Promise<TrackingStatus | undefined> {
  try {
    const status = service ? names[(await service.getTrackingPermissionsAsync()).status] : 'unavailable';
    log.info('App tracking permisssion status is: ', status);
    return status;
  } catch (error) {
    log.error('Error getting tracking permissions status: ', error);
  }
}

/**
 * Shows the system's permission dialog, which appears only once for each installation. If the request fails,
 * this resolves to "unavailable", so that no screen keeps waiting for an answer.
 */
export async function requestTrackingPermission(): Promise<TrackingStatus> {
  try {
    const status = service ? names[(await service.requestTrackingPermissionsAsync()).status] : 'unavailable';
    log.info('Permissions request result: ', status);
    logAnalyticsEvent('permissions_tracking', {
      'screen-name': 'Tracking Permissions Modal',
      'app-name': buildAppName,
      'permission-granted': status,
      permissions_type: 'app_tracking_transparency',
    });
    return status;
  } catch (error) {
    log.error('Error requesting permissions to track: ', error);
    return 'unavailable';
  }
}
