import { readSvgCache, writeSvgCache } from '@/device/keyValueStore';

/** SVG texts by file name: read once a launch, on the first icon that needs it. */
let stored: Promise<Record<string, string>> | undefined;
const downloads = new Map<string, Promise<string>>();

/** The text of a drawing on the web. Each is downloaded once per installation. */
export async function fetchSvg(link: string, fileName: string): Promise<string> {
  stored ??= readSvgCache().then(
    icons => icons ?? {},
    () => ({}),
  );
  const icons = await stored;
  const known = icons[fileName];
  if (known !== undefined) return known;

  const running = downloads.get(fileName);
  if (running) return running;
  const download = downloadSvg(link).then(svg => {
    icons[fileName] = svg;
    writeSvgCache(icons);
    return svg;
  });
  downloads.set(fileName, download);
  try {
    return await download;
  } finally {
    downloads.delete(fileName);
  }
}

async function downloadSvg(link: string): Promise<string> {
  const response = await fetch(link);
  const text = await response.text();
  // An error page would be kept for good.
  if (!response.ok || !text.includes('<svg')) throw new Error(`No drawing at ${link}: ${response.status}`);
  return text;
}
