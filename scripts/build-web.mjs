// npm run build:web: builds the web app of both editions, in dist/web-abodely and dist/web-rendo.
import { spawnSync } from 'node:child_process';
import { existsSync, readdirSync, renameSync } from 'node:fs';
import { join } from 'node:path';
import { bin, root } from './tools.mjs';

for (const edition of ['abodely', 'rendo']) {
  const { status } = spawnSync(
    bin('expo'),
    ['export', '--platform', 'web', '--output-dir', `dist/web-${edition}`, '--max-workers', '3'],
    { cwd: root, stdio: 'inherit', env: { ...process.env, APP_ENVIRONMENT: `${edition}-production` } },
  );
  if (status !== 0) process.exit(1);
  nameDensePictures(join(root, `dist/web-${edition}`));
}

/**
 * Renames "a@3x.webp" to "a.webp", the name that the web app requests. Expo keeps the density in the name if
 * a picture exists in only one density.
 */
function nameDensePictures(folder) {
  for (const name of readdirSync(folder, { recursive: true })) {
    const plain = name.replace(/@\dx(\.\w+)$/, '$1');
    if (!existsSync(join(folder, plain))) renameSync(join(folder, name), join(folder, plain));
  }
}
