import { readSvgCache, writeSvgCache } from '@/device/keyValueStore';

/** The stored SVG texts, by file name. Read once per launch, when the first icon needs them. */
let stored: Promise<Record<string, string>> | undefined;
const downloads = new Map<string, Promise<string>>();

/** Returns the text of an SVG icon from the web. Each icon is downloaded only once per installation. */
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
  // An error page must not be stored, or it would replace the icon for good.
  if (!response.ok || !text.includes('<svg')) throw new Error(`No drawing at ${link}: ${response.status}`);
  return text;
}
