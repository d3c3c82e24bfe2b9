// npm run build:web: the app for the browser, once for each edition, in dist/web-abodely and dist/web-rendo.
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

/** A browser asks for "a.webp"; Expo leaves a picture that exists in one density only at "a@3x.webp". */
function nameDensePictures(folder) {
  for (const name of readdirSync(folder, { recursive: true })) {
    const plain = name.replace(/@\dx(\.\w+)$/, '$1');
    if (!existsSync(join(folder, plain))) renameSync(join(folder, name), join(folder, plain));
  }
}
