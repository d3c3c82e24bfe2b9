/*
 * Walks an owner through adding a link, a file and a note to one item, and checks the GraphQL
 * variables that each save sends. For each kind, `choose` opens the form and submits it empty, the
 * test fills in the fields, and `add` saves and returns the variables. The listing is then checked
 * for the three titles, and a last save runs after the item has been deleted.
 */
import assert from 'node:assert/strict';
import { openShownItem, pdf } from './files';
import { journey } from './harness';

journey('a link, a file and a note are offered to other owners', { as: 'owner' }, async app => {
  const item = await openShownItem(app, 'Clothes Dryer');
  const choose = async (row: string) => {
    await app.page.goto(`${app.url}/add-user-content?item=${item}`);
    await app.tap(`add-user-content-${row}`);
    await app.tap('add-link-user-content');
  };
  const add = async () => {
    // The wait starts before the tap, because a request sent before anyone listens would be
    // missed.
    const sent = app.page.waitForRequest(request => /ContentCreate/.test(request.postData() ?? ''));
    await app.tap('add-link-user-content');
    const { variables } = (await sent).postDataJSON();
    // Saving also closes the screen on which the kind of content was chosen.
    await app.see('12 Alder Lane');
    assert.deepEqual([variables.contentedId, variables.share], [item, true]);
    return variables;
  };

  await choose('Add a Link');
  await app.see('Link is required');
  await app.type('user-content-link', 'example.test/lint');
  await app.tap('add-link-user-content');
  await app.see('Title is required');
  await app.type('edit-file-input-title', 'Lint guide');
  assert.equal((await add()).link, 'https://example.test/lint');

  await choose('Upload a File');
  await app.see('File is required');
  await app.tap('asset-add-user-content-file');
  await app.pickFiles(app.text('UPLOAD FILE'), pdf('Manual.pdf'));
  await app.see('REMOVE');
  await app.type('files-edit-input-title', 'Dryer v1.2');
  const file = await add();
  assert.match(`${file.category} ${file.link}`, /^document .*\.pdf/);

  await choose('Write a Note');
  await app.see('Body text is required');
  // Two fields share this label. The first is the title, so "Wool" must not show up in the link
  // below.
  await app.page.getByLabel('user-content-link').first().fill('Wool');
  await app.type('user-content-link', '100% wool & silk');
  assert.equal((await add()).link, 'data:,100%25%20wool%20%26%20silk');

  // Content that is shared with other owners is not listed among the item's own files.
  await openShownItem(app, 'Clothes Dryer');
  await app.see('MY DOCUMENTS');
  const own = await app.page.getByLabel('asset-content-card').allInnerTexts();
  assert.doesNotMatch(own.join(), /Lint guide|Dryer v1|Wool/);
  assert.deepEqual(app.problems, []);

  // Comes last because it deletes the item while the form is open, so that saving has to report
  // the loss.
  await choose('Write a Note');
  await app.page.getByLabel('user-content-link').first().fill('Silk');
  await app.type('user-content-link', 'Cold');
  await app.askAs('owner', `mutation { asset_delete(id: "${item}") { __typename } }`);
  await app.tap('add-link-user-content');
  await app.dismiss(/Clothes Dryer is no longer there/);
});
