/*
 * Walks through the drawer of both editions and checks where each listed entry leads and whether
 * the drawer stays open. The entries come from two tables, which differ in what the drawer does
 * after a tap, so each table has its own loop. The inventory export opens no screen and is tested
 * last, first with a slow answer and then with a server error.
 */
import assert from 'node:assert/strict';
import { journey } from './harness';

/** The entries that close the drawer, with the address of the screen that each of them opens. */
const places = {
  'Marcus Bell': '/sponsor',
  '12 Alder Lane\nBoulder, CO 80302': '/property-edit-rendo',
  'Service Providers': '/service-providers',
  Tasks: '/tasks',
  Updates: '/updates',
  Search: '/files',
  Help: '/support',
  Account: '/account',
};
/** The entries that leave the drawer open, so that it is visible again after Back. */
const pages = {
  'Switch Properties': '/properties',
  'Manage Properties': '/properties',
  'Add Property': '/property-create',
  'Multiple Image Upload': '/batch-uploader',
  'Find Us on Social Media': '/social-media',
  'Learn More ›': '/pro-portal-landing',
};
const drawer = {
  abodely: { places, pages },
  rendo: { places: { ...places, 'Contact Us': '/contact-us' }, pages: {} },
};

for (const edition of ['abodely', 'rendo'] as const) {
  journey(
    `${edition}: every entry of the drawer opens its screen, and Back returns to the home`,
    { as: 'owner', edition },
    async app => {
      const visit = async (entry: string, address: string) => {
        await app.tapText(entry);
        await app.at(address);
        await app.back();
        await app.at('/');
      };
      for (const [entry, address] of Object.entries(drawer[edition].places)) {
        await app.tap('home-header-drawer-menu');
        await visit(entry, address);
        // The next round taps the menu button again, so the drawer must be gone by then.
        await app.control('close-drawer').waitFor({ state: 'hidden' });
      }
      await app.tap('home-header-drawer-menu');
      // The drawer was opened once for the whole loop. For rendo the table is empty and nothing is
      // visited.
      for (const [entry, address] of Object.entries<string>(drawer[edition].pages))
        await visit(entry, address);

      const mails = app.watchRequests('AssetExport');
      // The delay keeps the first export under way during the second tap, which must not send
      // another request.
      await app.trouble('delay', 'AssetExport');
      await app.tapText('Export My Inventory');
      await app.tapText('Export My Inventory');
      await app.dismiss(/Request sent!/);
      assert.equal(mails.length, 1);
      await app.tapText('Home');
      await app.control('close-drawer').waitFor({ state: 'hidden' });
      // Checked before the server error is provoked, so that this error cannot count as a problem.
      assert.deepEqual(app.problems, []);

      await app.trouble('server-error', 'AssetExport');
      await app.openFromDrawer('Export My Inventory');
      await app.see(/^The inventory was not exported/);
    },
  );
}
