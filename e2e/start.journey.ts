import assert from 'node:assert/strict';
import { journey } from './harness';

for (const [edition, title] of [
  ['abodely', 'Abodely'],
  ['rendo', 'Rendo'],
] as const) {
  journey(`the ${edition} edition starts`, { edition }, async app => {
    await app.page.locator('#root :visible').first().waitFor();
    assert.equal(await app.page.title(), title);
    assert.deepEqual(app.problems, []);
  });
}
