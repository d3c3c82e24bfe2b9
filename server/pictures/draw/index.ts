import { join } from 'node:path';
import { products } from './products';
import { openStudio } from './render';
import type { Scene } from './scene';

// Draws the pictures beside this folder. `npx tsx server/pictures/draw [names]`: all, or only the named ones.

const folder = join(__dirname, '..');
const wanted = process.argv.slice(2);

/** A three-quarter view that shows every product equally large. */
const studio = ({ parts, tint, size = 1 }: (typeof products)[string]): Scene => ({
  parts,
  ground: tint,
  wall: tint,
  camera: [1.15, 1.15, 3.1],
  target: [0, 0.46 * size, 0],
  zoom: 4.3 / size,
});

async function draw() {
  const { photograph, close } = await openStudio();
  for (const [name, product] of Object.entries(products)) {
    if (wanted.length && !wanted.includes(name)) continue;
    await photograph(studio(product), join(folder, `${name}.jpg`));
  }
  await close();
}

draw();
