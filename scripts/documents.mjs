// npm run documents: checks the GraphQL documents against the schema, and whether their types are up to date.
// npm run types: generates the types again. It runs this script with the option `--write`.
import { execFileSync } from 'node:child_process';
import { copyFileSync, mkdtempSync, readFileSync, rmSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import { bin, fail, root } from './tools.mjs';

const folder = mkdtempSync(join(tmpdir(), 'documents-'));
const tada = (...args) => execFileSync(bin('gql.tada'), args, { cwd: root, stdio: 'inherit' });
try {
  for (const [command, file] of [
    [['generate-output'], 'schema-types.d.ts'],
    [['generate', 'turbo'], 'document-types.d.ts'],
  ]) {
    // Always generates a new file. If the file existed, gql.tada would keep old entries in it, and the text
    // could differ from that of a new file.
    const made = join(folder, file);
    const committed = join(root, 'src/backend', file);
    tada(...command, '--output', made);
    if (process.argv.includes('--write')) copyFileSync(made, committed);
    else if (readFileSync(made, 'utf8') !== readFileSync(committed, 'utf8'))
      fail(`src/backend/${file} is out of date: run npm run types and commit it.`);
  }
  tada('check');
} catch (error) {
  fail(error.message);
} finally {
  rmSync(folder, { recursive: true, force: true });
}
