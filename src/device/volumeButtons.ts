/** Lets the hardware volume keys work as a second shutter button. */
import { loadVolumeManager } from '@/device/native/volumeManager';
import { logger } from '@/lib/log';

const log = logger('abodely-mobile.device');

const BURST_MS = 100;
/**
 * A press of a volume key is only noticed if the volume changes. At full volume, for example, the upper key
 * changes nothing. So the volume is kept between these limits while the keys are watched.
 */
const LOWEST = 0.1;
const HIGHEST = 0.9;
/** Systems may report a slightly different volume than the one that was set. A press changes it by more. */
const TOLERANCE = 0.005;

let burst: ReturnType<typeof setTimeout> | undefined;

/**
 * Runs the action at each press of a volume key. Several quick presses count as one. Call the returned
 * function to stop. If this was called several times, only the action of the latest call runs.
 */
export function interceptVolumeButtons(action: () => void): () => void {
  const service = loadVolumeManager();
  if (!service) return () => {};
  let before: number | undefined;
  /** The volume that is restored after each press; undefined while it is being set. */
  let level: number | undefined;

  const setRestingVolume = async (volume: number) => {
    try {
      level = undefined;
      // Android rounds the volume down to one of its steps. Without the small addition, a volume that is
      // exactly on a step could end up one step lower.
      await service.setVolume(Math.min(1, volume + 0.001), { showUI: false });
      level = (await service.getVolume()).volume;
    } catch (error) {
      log.info('[ERROR] Volume keys', error);
    }
  };
  const start = async () => {
    await service.showNativeVolumeUI({ enabled: false });
    before = (await service.getVolume()).volume;
    await setRestingVolume(Math.min(HIGHEST, Math.max(LOWEST, before)));
  };
  start().catch(error => log.info('[ERROR] Volume keys', error));

  const subscription = service.addVolumeListener(({ volume, type = 'music' }) => {
    // Android also reports changes of other volumes, such as the ring tone's. Ignore them.
    if (type !== 'music' || level === undefined || Math.abs(volume - level) < TOLERANCE) return;
    setRestingVolume(level);
    clearTimeout(burst);
    burst = setTimeout(action, BURST_MS);
  });

  return () => {
    subscription.remove();
    clearTimeout(burst);
    if (before !== undefined) setRestingVolume(before);
    service.showNativeVolumeUI({ enabled: true });
  };
}
