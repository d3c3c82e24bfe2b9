// Part of npm run build:native: creates both native projects from app.config.ts, in a copy that is deleted afterwards.
import { spawn } from 'node:child_process';
import { cpSync, mkdtempSync, rmSync, symlinkSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { join, relative } from 'node:path';
import { bin, root } from './tools.mjs';

/** Not copied: what is large, generated, or may change during the copying, as steps of npm test run side by side. */
const excluded = /^(\.git|\.expo|\.tsbuildinfo|node_modules|dist|android|ios|server|screenshots|tmp)$/;

for (const signal of ['SIGHUP', 'SIGINT', 'SIGTERM']) {
  process.on(signal, () => {
    // An interrupted Expo command ends with exit code 0.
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
  // Expo unpacks its template into the folder for temporary files and leaves it there.
  env: { ...process.env, TMPDIR: folder },
});
prebuild.on('exit', code => {
  process.exitCode ||= code ?? 1;
});
