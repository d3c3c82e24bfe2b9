// npm run documents: the GraphQL documents fit the schema, and the types made from them are up to date.
import { execFileSync } from 'node:child_process';
import { mkdtempSync, readFileSync, rmSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import { bin, fail, root } from './tools.mjs';

const folder = mkdtempSync(join(tmpdir(), 'documents-'));
const tada = (...args) => execFileSync(bin('gql.tada'), args, { cwd: root, stdio: 'inherit' });
try {
  tada('check');
  for (const [command, file] of [
    [['generate-output'], 'schema-types.d.ts'],
    [['generate', 'turbo'], 'document-types.d.ts'],
  ]) {
    const made = join(folder, file);
    tada(...command, '--output', made);
    if (readFileSync(made, 'utf8') !== readFileSync(join(root, 'src/backend', file), 'utf8')) {
      fail(`src/backend/${file} is out of date: run npm run types and commit it.`);
    }
  }
} catch (error) {
  fail(error.message);
} finally {
  rmSync(folder, { recursive: true, force: true });
}
