/**
 * Draws every picture of `assets/pictures.tsv` in the colours of both editions and writes the registries the
 * app reads them from: `npm run pictures`. It needs Chromium, as the browser tests do.
 *
 * The table's columns: key; kind (`picture` and `logo` become bitmaps, `icon` stays a vector, `glyph` is a
 * drawing of our own that others are made of); art; look (form, colour, options: see `pictures/forms.ts`);
 * size in points. To use other art for a picture, write `file` as its look and put the art at
 * `assets/pictures/abodely/KEY@3x.webp`.
 *
 * The local backend serves the vectors of rooms and suggested items.
 */
import fs from 'node:fs';
import path from 'node:path';
import { chromium } from 'playwright-core';
import { ownPaths } from './pictures/artwork';
import { draw, type Row } from './pictures/forms';
import { editions, paletteOf } from './pictures/palette';

const root = path.join(__dirname, '..');
const bitmapFolder = path.join(root, 'assets/pictures');

interface TableRow extends Row {
  kind: string;
}

function readTable(): TableRow[] {
  const [, ...lines] = fs.readFileSync(path.join(root, 'assets/pictures.tsv'), 'utf8').trimEnd().split('\n');
  const rows = lines.map(line => {
    const [key = '', kind = '', art = '', look = '', size = ''] = line.split('\t');
    const [form = '', color = '', ...options] = look.split(' ');
    const [width = 0, height = width] = size.split('x').map(Number);
    return { key, kind, art, form, color, options, width, height };
  });
  for (const row of rows) if (row.kind === 'glyph') ownPaths.set(row.key, row.art);
  return rows.filter(row => row.kind !== 'glyph');
}

/** Phones show three pixels a point; large backgrounds are soft and do with two. */
const densityOf = (width: number) => (width > 300 ? 2 : 3);

interface Bitmap extends Row {
  svg: string;
  /** Below `assets/pictures`, as the app requires it. */
  name: string;
}

async function main() {
  const rows = readTable();
  // Pictures that look alike, in one edition or in both, share a file.
  const bitmaps = new Map<string, Bitmap>();

  for (const edition of editions) {
    const palette = paletteOf(edition);
    const pictures: string[] = [];
    const icons: string[] = [];
    const rooms: string[] = [];
    for (const row of rows) {
      const svg = row.form === 'file' ? row.key : draw(row, palette);
      if (row.kind === 'icon') {
        icons.push(`  '${row.key}': ${JSON.stringify(svg)},`);
        continue;
      }
      if (row.form === 'tile') rooms.push(`  '${row.key}': ${JSON.stringify(svg)},`);
      const bitmap = bitmaps.get(svg) ?? { ...row, svg, name: `${edition}/${row.key.replace('/', '-')}` };
      bitmaps.set(svg, bitmap);
      pictures.push(`  '${row.key}': require('../../../../../assets/pictures/${bitmap.name}.webp'),`);
    }
    writeModule(`${edition}/pictures.ts`, ['export const pictures = {', ...pictures, '};']);
    writeModule(`${edition}/icons.ts`, ['export const svgIcons = {', ...icons, '};']);
    writeModule(`${edition}/rooms.ts`, ['export const rooms = {', ...rooms, '};']);
    writeModule(`${edition}/index.ts`, ["export * from './icons';", "export * from './pictures';"]);
  }

  await writeBitmaps([...bitmaps.values()].filter(bitmap => bitmap.form !== 'file'));
}

function writeModule(name: string, lines: string[]) {
  const file = path.join(root, 'src/ui/pictures/generated', name);
  fs.mkdirSync(path.dirname(file), { recursive: true });
  fs.writeFileSync(file, ['// Written by scripts/draw-pictures.ts.', ...lines, ''].join('\n'));
}

async function writeBitmaps(bitmaps: Bitmap[]) {
  const executablePath = ['/usr/bin/chromium', '/usr/bin/google-chrome'].find(fs.existsSync);
  const browser = await chromium.launch({ executablePath, args: ['--no-sandbox'] });
  const page = await browser.newPage();
  for (const { name, svg, width, height } of bitmaps) {
    const density = densityOf(width);
    const data = await page.evaluate(
      async ({ source, pixelWidth, pixelHeight }) => {
        const image = new Image(pixelWidth, pixelHeight);
        image.src = `data:image/svg+xml,${encodeURIComponent(source)}`;
        await image.decode();
        const canvas = Object.assign(document.createElement('canvas'), {
          width: pixelWidth,
          height: pixelHeight,
        });
        canvas.getContext('2d')?.drawImage(image, 0, 0, pixelWidth, pixelHeight);
        return canvas.toDataURL('image/webp', 0.9);
      },
      { source: svg, pixelWidth: width * density, pixelHeight: height * density },
    );
    const target = path.join(bitmapFolder, `${name}@${density}x.webp`);
    fs.mkdirSync(path.dirname(target), { recursive: true });
    fs.writeFileSync(target, Buffer.from(data.replace('data:image/webp;base64,', ''), 'base64'));
  }
  await browser.close();
}

main();
