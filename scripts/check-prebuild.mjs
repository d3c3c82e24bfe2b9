// Part of npm run build:native: tests whether both native projects can be created from app.config.ts. They
// are created in a copy of the app, which is deleted afterwards.
import { spawn } from 'node:child_process';
import { cpSync, mkdtempSync, rmSync, symlinkSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { join, relative } from 'node:path';
import { bin, root } from './tools.mjs';

/**
 * Files and folders that are left out of the copy of the app: they are large or generated, or other steps of
 * `npm test` may change them at the same time.
 */
const excluded = /^(\.git|\.expo|\.tsbuildinfo|node_modules|dist|android|ios|server|screenshots|tmp)$/;

for (const signal of ['SIGHUP', 'SIGINT', 'SIGTERM']) {
  process.on(signal, () => {
    // An interrupted Expo command exits with code 0, which would look like a success.
    process.exitCode = 1;
    prebuild.kill();
  });
}
const folder = mkdtempSync(join(tmpdir(), 'prebuild-'));
process.on('exit', () => rmSync(folder, { recursive: true, force: true, maxRetries: 3 }));
const copy = join(folder, 'app');
cpSync(root, copy, { recursive: true, filter: file => !excluded.test(relative(root, file)) });
symlinkSync(join(root, 'node_modules'), join(copy, 'node_modules'));
const prebuild = spawn(bin('expo'), ['prebuild', '--no-install'], {
  cwd: copy,
  stdio: 'inherit',
  // Expo leaves its project template in the folder for temporary files. With this setting, the template is
  // deleted together with the copy of the app.
  env: { ...process.env, TMPDIR: folder },
});
prebuild.on('exit', code => {
  process.exitCode ||= code ?? 1;
});
