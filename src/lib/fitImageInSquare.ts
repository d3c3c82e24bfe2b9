/** Scales a photo so that its longer side equals the available width. Undefined if its size is unknown. */
export function fitImageInSquare(
  photo: { width?: number | null; height?: number | null },
  availableWidth: number,
): { width: number; height: number } | undefined {
  if (!photo.width || !photo.height) return undefined;
  const scale = availableWidth / Math.max(photo.width, photo.height);
  return { width: photo.width * scale, height: photo.height * scale };
}
