import { join } from 'node:path';
import { dryer } from './clip';
import { papers } from './papers';
import { photos } from './photos';
import { products } from './products';
import { openStudio } from './render';
import type { Scene } from './scene';

// Creates the pictures in `server/pictures`. Run `npx tsx server/pictures/draw` for all pictures, or add the
// names of those that you want.

const folder = join(__dirname, '..');
const wanted = process.argv.slice(2);

/** Shows a product at an angle from above. The zoom makes all products appear equally large. */
const inStudio = ({ parts, tint, size = 1 }: (typeof products)[string]): Scene => ({
  parts,
  ground: tint,
  wall: tint,
  camera: [1.15, 1.15, 3.1],
  target: [0, 0.46 * size, 0],
  zoom: 4.3 / size,
});

async function draw() {
  const { photograph, photographPage, film, close } = await openStudio();
  const each = async <T>(
    pictures: Record<string, T>,
    take: (picture: T, file: string, name: string) => Promise<void>,
  ) => {
    for (const [name, picture] of Object.entries(pictures)) {
      if (!wanted.length || wanted.includes(name)) await take(picture, join(folder, `${name}.jpg`), name);
    }
  };
  await each(products, (product, file) => photograph(inStudio(product), file));
  await each(photos, (scene, file, name) =>
    photograph(scene, file, name.startsWith('photo-') ? [800, 600] : [600, 600]),
  );
  await each(papers, (html, file, name) => {
    const isSquare = /^(pro|company)-/.test(name);
    return photographPage(
      html,
      file,
      isSquare ? [400, 400] : name.startsWith('label-') ? [800, 600] : [600, 800],
    );
  });
  if (!wanted.length || wanted.includes('clip')) await film(dryer, 4, join(folder, 'clip.mp4'));
  await close();
}

draw();
