/** The outlines from which the pictures are made: those of free icons, of our own drawings and of letters. */
import fs from 'node:fs';
import { createRequire } from 'node:module';
import opentype from 'opentype.js';
import svgpath from 'svgpath';

const require = createRequire(import.meta.url);

type Point = [x: number, y: number];
/** Left, top, right, bottom. */
export type Box = [number, number, number, number];

/** A closed outline, one of those that make up an icon. */
export interface Piece {
  path: string;
  area: number;
  box: Box;
  /** How many other pieces surround this one. An even number means solid, an odd number means a hole. */
  depth: number;
}
export interface Shape {
  pieces: Piece[];
  box: Box;
  /** The area of the icon's largest piece, in square units of the icon's own coordinates. */
  largest: number;
}

interface IconSet {
  icons: Record<string, { body: string; width?: number }>;
  aliases?: Record<string, { parent: string }>;
  width?: number;
}
const iconSets = new Map<string, IconSet>();

/** Our own drawings from `assets/pictures.tsv`: the SVG path of each, by name. */
export const ownPaths = new Map<string, string>();

/** The paths of an icon such as `mdi:stove` or `own:furnace`, and the size of the square that holds them. */
export function iconOf(id: string): { paths: string[]; side: number } {
  const [setName = '', name = ''] = id.split(':');
  const own = ownPaths.get(name);
  if (setName === 'own' && own) return { paths: [own], side: 24 };

  let set = iconSets.get(setName);
  if (!set) {
    set = JSON.parse(
      fs.readFileSync(require.resolve(`@iconify-json/${setName}/icons.json`), 'utf8'),
    ) as IconSet;
    iconSets.set(setName, set);
  }
  const icon = set.icons[name] ?? set.icons[set.aliases?.[name]?.parent ?? ''];
  if (!icon) throw new Error(`There is no icon "${id}"`);
  return {
    paths: [...icon.body.matchAll(/ d="([^"]+)"/g)].map(match => match[1] ?? ''),
    side: icon.width ?? set.width ?? 16,
  };
}

const shapes = new Map<string, Shape>();

/** Splits an icon into its pieces, so that each can have its own colour. */
export function shapeOf(id: string): Shape {
  const known = shapes.get(id);
  if (known) return known;

  const outlines = iconOf(id)
    .paths.flatMap(closedLines)
    .map(path => ({ path, points: pointsOn(path) }))
    .map(({ path, points }) => ({ path, points, area: areaOf(points), box: boxOf(points) }))
    .filter(outline => outline.area > 0.05);
  const pieces = outlines
    .map(({ path, points, area, box }) => {
      const around = outlines.filter(
        other =>
          other.area > area && points.filter(p => isInside(p, other.points)).length > points.length * 0.6,
      );
      return { path, area, box, depth: around.length };
    })
    .sort((a, b) => a.depth - b.depth || b.area - a.area);

  const shape: Shape = {
    pieces,
    box: boxOf(
      pieces.flatMap(({ box: [left, top, right, bottom] }): Point[] => [
        [left, top],
        [right, bottom],
      ]),
    ),
    largest: Math.max(...pieces.filter(piece => piece.depth === 0).map(piece => piece.area)),
  };
  shapes.set(id, shape);
  return shape;
}

function closedLines(path: string): string[] {
  const lines: string[] = [];
  svgpath(path)
    .abs()
    .iterate(([command, ...values]) => {
      if (command === 'M') lines.push('');
      lines.push(`${lines.pop()}${command}${values.join(' ')}`);
    });
  return lines;
}

/** Turns an outline into a polygon. Each curve becomes eight straight lines. */
function pointsOn(path: string): Point[] {
  const points: Point[] = [];
  svgpath(path)
    .abs()
    .unshort()
    .unarc()
    .iterate(([command, ...values], _, x, y) => {
      const v = values as number[];
      if (command === 'H') points.push([v[0]!, y]);
      else if (command === 'V') points.push([x, v[0]!]);
      else if (command === 'M' || command === 'L') points.push([v[0]!, v[1]!]);
      else if (command === 'C' || command === 'Q') {
        const controls: Point[] = [[x, y]];
        for (let i = 0; i < v.length; i += 2) controls.push([v[i]!, v[i + 1]!]);
        for (let step = 1; step <= 8; step++) points.push(onCurve(controls, step / 8));
      }
    });
  return points;
}

function onCurve(controls: Point[], t: number): Point {
  if (controls.length === 1) return controls[0]!;
  const between = controls
    .slice(1)
    .map(([x, y], i): Point => [controls[i]![0] * (1 - t) + x * t, controls[i]![1] * (1 - t) + y * t]);
  return onCurve(between, t);
}

function areaOf(points: Point[]): number {
  const twice = points.reduce((sum, [x, y], i) => {
    const [nextX, nextY] = points[(i + 1) % points.length]!;
    return sum + x * nextY - nextX * y;
  }, 0);
  return Math.abs(twice / 2);
}

function boxOf(points: Point[]): Box {
  const xs = points.map(point => point[0]);
  const ys = points.map(point => point[1]);
  return [Math.min(...xs), Math.min(...ys), Math.max(...xs), Math.max(...ys)];
}

function isInside([x, y]: Point, polygon: Point[]): boolean {
  let inside = false;
  polygon.forEach(([x1, y1], i) => {
    const [x2, y2] = polygon[(i || polygon.length) - 1]!;
    if (y1 > y !== y2 > y && x < ((x2 - x1) * (y - y1)) / (y2 - y1) + x1) inside = !inside;
  });
  return inside;
}

const fontFile = (face: string) => {
  const bytes = fs.readFileSync(require.resolve(`@expo-google-fonts/figtree/${face}/Figtree_${face}.ttf`));
  return opentype.parse(bytes.buffer.slice(bytes.byteOffset, bytes.byteOffset + bytes.byteLength));
};
const faces = { medium: fontFile('500Medium'), bold: fontFile('700Bold') };

/** Text as a path, so that a picture needs no font. */
export function lettering(
  text: string,
  {
    x,
    y,
    size,
    color,
    face = 'bold',
    align = 'middle',
  }: {
    x: number;
    /** The baseline of the text. */
    y: number;
    size: number;
    color: string;
    face?: keyof typeof faces;
    align?: 'start' | 'middle';
  },
): string {
  const font = faces[face];
  const start = align === 'middle' ? x - font.getAdvanceWidth(text, size) / 2 : x;
  return `<path fill="${color}" d="${font.getPath(text, start, y, size).toPathData(2)}"/>`;
}
export const textWidth = (text: string, size: number): number => faces.bold.getAdvanceWidth(text, size);
