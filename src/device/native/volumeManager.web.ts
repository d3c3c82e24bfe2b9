export const VolumeManager = undefined;
