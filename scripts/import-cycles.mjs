// Part of npm run lint: fails if features import each other in a circle, directly or through other features.
import { readdirSync, readFileSync } from 'node:fs';
import { join, sep } from 'node:path';
import { fail, root } from './tools.mjs';

const folder = join(root, 'src/features');

/** For each feature: the other features that it imports, each with a file that contains such an import. */
const imports = new Map();
for (const file of readdirSync(folder, { recursive: true })) {
  if (!/\.tsx?$/.test(file) || file.includes('__tests__')) continue;
  const [feature] = file.split(sep);
  const others = imports.get(feature) ?? new Map();
  imports.set(feature, others);
  for (const [, other] of readFileSync(join(folder, file), 'utf8').matchAll(/from '@\/features\/(\w+)/g))
    if (other !== feature) others.set(other, file);
}

const cleared = new Set();
function follow(way) {
  const feature = way.at(-1);
  if (cleared.has(feature)) return;
  for (const other of imports.get(feature)?.keys() ?? []) {
    if (way.includes(other)) {
      const circle = [...way.slice(way.indexOf(other)), other];
      const steps = circle.slice(1).map((to, i) => `  ${imports.get(circle[i]).get(to)} imports ${to}`);
      fail(['Features import each other in a circle (see docs/architecture.md):', ...steps].join('\n'));
    }
    follow([...way, other]);
  }
  cleared.add(feature);
}
for (const feature of imports.keys()) follow([feature]);
