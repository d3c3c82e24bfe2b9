import assert from 'node:assert/strict';
import { journey } from './harness';

/** The drawer makes way for them. */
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
/** It stays open below them. */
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
    `through every entry of the ${edition} drawer and home again`,
    { as: 'owner', edition },
    async app => {
      const visit = async (entry: string, address: string) => {
        await app.tapText(entry);
        await app.page.waitForURL(url => url.pathname === address);
        await app.tap('nav-back-button');
        await app.page.waitForURL(url => url.pathname === '/');
      };
      for (const [entry, address] of Object.entries(drawer[edition].places)) {
        await app.tap('home-header-drawer-menu');
        await visit(entry, address);
        await app.control('close-drawer').waitFor({ state: 'hidden' });
      }
      await app.tap('home-header-drawer-menu');
      for (const [entry, address] of Object.entries<string>(drawer[edition].pages))
        await visit(entry, address);

      await app.tapText('Export My Inventory');
      await app.see(/Request sent!/);
      await app.tapText('OK');
      await app.tapText('Home');
      await app.control('close-drawer').waitFor({ state: 'hidden' });
      assert.deepEqual(app.problems, []);

      await app.backend('POST', '/switches/trouble', { kind: 'server-error', matching: 'AssetExport' });
      await app.tap('home-header-drawer-menu');
      await app.tapText('Export My Inventory');
      await app.see(/^The inventory was not exported/);
    },
  );
}
