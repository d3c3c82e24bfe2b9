/** The hardware volume keys as a second shutter. */
import { loadVolumeManager } from '@/device/native/volumeManager';
import { logger } from '@/lib/log';

const log = logger('abodely-mobile.device');

const BURST_MS = 100;
/** Away from both ends, where a press would change nothing and so be missed. */
const LOWEST = 0.1;
const HIGHEST = 0.9;
/** Systems may report a volume a little off from what was set; a press changes more. */
const TOLERANCE = 0.005;

let burst: ReturnType<typeof setTimeout> | undefined;

/**
 * Runs the action once for each press or quick run of presses, until the returned function is called. Of
 * several listeners the latest one acts.
 */
export function interceptVolumeButtons(action: () => void): () => void {
  const service = loadVolumeManager();
  if (!service) return () => {};
  let before: number | undefined;
  /** Where the volume rests between presses; undefined while it is being put there. */
  let level: number | undefined;

  const setRestingVolume = async (volume: number) => {
    try {
      level = undefined;
      // Android rounds down to one of its steps, also what it said itself.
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
    // Android also tells of ring tones and the like, which some devices change along.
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
