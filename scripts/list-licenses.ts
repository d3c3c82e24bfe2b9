/**
 * Lists the open-source packages of the app for its attribution screen. Run `npm run licenses` after you have
 * changed the dependencies.
 */
import { existsSync, readFileSync, writeFileSync } from 'node:fs';

const LIST = 'src/features/support/licenses.json';
/** Tools that build the app but are not part of it. Packages that only these tools need are left out, too. */
const tools =
  /^(@babel\/|babel-|metro|@expo\/(cli|config|metro|prebuild|devtools|require-utils)|expo-modules-autolinking|@react-native\/(codegen|babel|community-cli|dev-middleware|gradle|metro)|@sentry\/(cli|babel)|jest|@types\/|typescript$|@bacons\/apple-targets|@config-plugins\/)/;

interface Package {
  name: string;
  version: string;
  license?: string;
  repository?: string | { url?: string };
  homepage?: string;
  dependencies?: Record<string, string>;
}
const read = (folder: string): Package => JSON.parse(readFileSync(`${folder}/package.json`, 'utf8'));

/** Finds the folder of the package `name` as Node does, when the package in the folder `from` imports it. */
function folderOf(name: string, from: string): string | undefined {
  const own = `${from}/node_modules/${name}`;
  if (existsSync(`${own}/package.json`)) return own;
  const above = from.lastIndexOf('/node_modules/');
  if (from !== '.') return folderOf(name, above < 0 ? '.' : from.slice(0, above));
}

const link = ({ repository, homepage }: Package) =>
  (typeof repository === 'string' ? repository : (repository?.url ?? homepage ?? ''))
    .replace(/^git\+|\.git$/g, '')
    .replace(/^(git|ssh):\/\/(git@)?/, 'https://')
    .replace(/^(github:)?([\w.-]+\/[\w.-]+)$/, 'https://github.com/$2');

const licenses: Record<string, Record<string, string>> = {};
const queue = [{ folder: '.', parent: '' }];
for (const { folder, parent } of queue) {
  const packageInfo = read(folder);
  const key = `${packageInfo.name}@${packageInfo.version}`;
  if (licenses[key]) continue;
  if (parent) {
    const repository = link(packageInfo);
    licenses[key] = {
      licenses: packageInfo.license ?? 'Unknown',
      repository,
      licenseUrl: repository,
      parents: parent,
    };
  }
  for (const name of Object.keys(packageInfo.dependencies ?? {})) {
    const next = tools.test(name) ? undefined : folderOf(name, folder);
    if (next) queue.push({ folder: next, parent: packageInfo.name });
  }
}
const sorted = Object.fromEntries(Object.entries(licenses).sort(([a], [b]) => (a < b ? -1 : 1)));
writeFileSync(LIST, `${JSON.stringify(sorted, null, 2)}\n`);
console.log(`${Object.keys(sorted).length} packages in ${LIST}`);
