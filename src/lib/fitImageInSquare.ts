/**
 * The size at which a picked photo is shown whole: as wide as there is room, a portrait as high as that.
 * undefined while the photo's own size is unknown.
 */
export function fitImageInSquare(
  photo: { width?: number | null; height?: number | null },
  availableWidth: number,
): { width: number; height: number } | undefined {
  if (!photo.width || !photo.height) return undefined;
  const scale = availableWidth / Math.max(photo.width, photo.height);
  return { width: photo.width * scale, height: photo.height * scale };
}
