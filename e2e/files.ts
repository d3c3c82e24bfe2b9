/** Helpers for the journeys about files: files to pick, and a function that opens an item. */
import type { App } from './harness';

export const pdf = (name: string) => ({
  name,
  mimeType: 'application/pdf',
  buffer: Buffer.from('%PDF-1.4\n%%EOF\n'),
});

/** A picture that is so large that the app shrinks it before the upload. Its right half is transparent. */
export async function photo(app: App, name: string, mimeType = 'image/png') {
  const address = await app.page.evaluate(type => {
    const canvas = Object.assign(document.createElement('canvas'), { width: 3000, height: 1500 });
    const pen = canvas.getContext('2d')!;
    pen.fillStyle = 'teal';
    pen.fillRect(0, 0, 1500, 1500);
    return canvas.toDataURL(type);
  }, mimeType);
  return { name, mimeType, buffer: Buffer.from(address.split(',')[1]!, 'base64') };
}

/** Opens an item that is visible on the current screen, and returns its uuid. */
export async function openShownItem(app: App, name: string) {
  await app.tapText(name);
  await app.page.waitForURL(/asset\?/);
  return new URL(app.page.url()).searchParams.get('id');
}
