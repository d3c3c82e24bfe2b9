/**
 * `npm run pictures` draws every picture of `assets/pictures.tsv` in the colours of both editions, and writes
 * the modules from which the app imports the pictures. It needs Chromium, as the end-to-end tests do.
 *
 * The table has these columns:
 * - key
 * - kind: a `picture` or `logo` becomes a bitmap, an `icon` stays a vector, a `launcher` is the app's icon or
 *   splash screen, and a `glyph` is a drawing of our own from which other pictures are made
 * - art: the icons or letters to draw
 * - look: form, colour and options, see `pictures/forms.ts`
 * - size in points
 *
 * To use a bitmap of your own for a picture, write `file` as its look and save the bitmap as
 * `assets/pictures/abodely/KEY@3x.webp`.
 *
 * The local backend also serves some of the generated vectors: those of suggested items, and those of groups
 * (`rooms.ts`).
 */
import fs from 'node:fs';
import path from 'node:path';
import { chromium } from 'playwright-core';
import { ownPaths } from './pictures/artwork';
import { draw, type Row } from './pictures/forms';
import { type Edition, editions, paletteOf } from './pictures/palette';

const root = path.join(__dirname, '..');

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

interface Bitmap {
  /** The path of the file to write, relative to `assets`. */
  file: string;
  svg: string;
  width: number;
  height: number;
}

const launcherIcon = ({ key, width, height }: Row, svg: string, edition: Edition): Bitmap => ({
  file: `launcher/${edition}/${key}.png`,
  svg,
  width,
  height,
});

function picture({ key, width, height }: Row, svg: string, edition: Edition): Bitmap {
  // Most phones show three pixels per point. Large backgrounds have few details, so two are enough for them.
  const density = width > 300 ? 2 : 3;
  const file = `pictures/${edition}/${key.replace('/', '-')}@${density}x.webp`;
  return { file, svg, width: width * density, height: height * density };
}

const quoted = (key: string, svg: string) => `  '${key}': ${JSON.stringify(svg)},`;
const required = (key: string, file: string) =>
  `  '${key}': require('../../../../../assets/${file.replace(/@\dx/, '')}'),`;

async function main() {
  const rows = readTable();
  // The keys are the SVG texts. So pictures that look the same share one file, even across editions.
  const bitmaps = new Map<string, Bitmap>();

  for (const edition of editions) {
    const palette = paletteOf(edition);
    const drawn = rows.map(row => ({
      row,
      svg: row.form === 'file' ? `file ${row.key}` : draw(row, palette),
    }));
    const ofKind = (...kinds: string[]) => drawn.filter(({ row }) => kinds.includes(row.kind));

    for (const { row, svg } of ofKind('launcher')) bitmaps.set(svg, launcherIcon(row, svg, edition));
    const pictures = ofKind('picture', 'logo').map(({ row, svg }) => {
      const bitmap = bitmaps.get(svg) ?? picture(row, svg, edition);
      bitmaps.set(svg, bitmap);
      return required(row.key, bitmap.file);
    });
    const icons = ofKind('icon').map(({ row, svg }) => quoted(row.key, svg));
    const rooms = drawn.filter(({ row }) => row.form === 'tile').map(({ row, svg }) => quoted(row.key, svg));

    writeModule(`${edition}/pictures.ts`, ['export const pictures = {', ...pictures, '};']);
    writeModule(`${edition}/icons.ts`, ['export const svgIcons = {', ...icons, '};']);
    writeModule(`${edition}/rooms.ts`, ['export const rooms = {', ...rooms, '};']);
    writeModule(`${edition}/index.ts`, ["export * from './icons';", "export * from './pictures';"]);
  }

  await writeBitmaps([...bitmaps.values()].filter(({ svg }) => svg.startsWith('<svg')));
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
  for (const { file, ...bitmap } of bitmaps) {
    const data = await page.evaluate(
      async ({ svg, width, height, type }) => {
        const image = new Image(width, height);
        image.src = `data:image/svg+xml,${encodeURIComponent(svg)}`;
        await image.decode();
        const canvas = Object.assign(document.createElement('canvas'), { width, height });
        canvas.getContext('2d')?.drawImage(image, 0, 0, width, height);
        return canvas.toDataURL(type, 0.9).split(',')[1] ?? '';
      },
      { ...bitmap, type: file.endsWith('.png') ? 'image/png' : 'image/webp' },
    );
    const target = path.join(root, 'assets', file);
    fs.mkdirSync(path.dirname(target), { recursive: true });
    fs.writeFileSync(target, Buffer.from(data, 'base64'));
  }
  await browser.close();
}

main();
