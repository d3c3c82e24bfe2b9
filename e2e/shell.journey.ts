/*
 * Checks that the app can be navigated by its drawer and by links. The table of entries and
 * addresses drives one journey for each edition: every entry is tapped, must lead to its address,
 * and must lead back home. A further journey opens an item by two forms of link, first with a
 * running session and then signed out, where the link has to survive the sign-in.
 */
import assert from 'node:assert/strict';
import { type App, journey, password } from './harness';
import type { Edition } from './servers';

/**
 * Leaves out the query, so an item's page compares equal to `/asset` whatever its id.
 */
const path = (app: App) => new URL(app.page.url()).pathname;

/** What the drawer leads to. It makes way for places and stays open below pages. */
const drawer: Record<Edition, { places: Record<string, string>; pages: Record<string, string> }> = {
  abodely: {
    places: {
      'Marcus Bell': '/sponsor',
      '12 Alder Lane\nBoulder, CO 80302': '/property-edit-rendo',
      'Service Providers': '/service-providers',
      Tasks: '/tasks',
      Updates: '/updates',
      Search: '/files',
      Help: '/support',
      Account: '/account',
    },
    pages: {
      'Switch Properties': '/properties',
      'Manage Properties': '/properties',
      'Add Property': '/property-create',
      'Multiple Image Upload': '/batch-uploader',
      'Find Us on Social Media': '/social-media',
      'Learn More ›': '/pro-portal-landing',
    },
  },
  rendo: {
    places: {
      'Marcus Bell': '/sponsor',
      '12 Alder Lane\nBoulder, CO 80302': '/property-edit-rendo',
      'Service Providers': '/service-providers',
      Tasks: '/tasks',
      Updates: '/updates',
      Search: '/files',
      Help: '/support',
      'Contact Us': '/contact-us',
      Account: '/account',
    },
    pages: {},
  },
};

for (const edition of ['abodely', 'rendo'] as const) {
  journey(
    `through every entry of the ${edition} drawer and home again`,
    { as: 'owner', edition },
    async app => {
      const { places, pages } = drawer[edition];
      const visit = async (entry: string, address: string) => {
        await app.tapText(entry);
        await app.page.waitForURL(url => url.pathname === address);
        await app.tap('nav-back-button');
        // Back must lead straight to the home screen, because the next entry is tapped from there.
        await app.page.waitForURL(url => url.pathname === '/');
      };
      for (const [entry, address] of Object.entries(places)) {
        await app.tap('home-header-drawer-menu');
        await visit(entry, address);
        // Waits for the closing drawer, so that the next round doesn't find it still in the way.
        await app.control('close-drawer').waitFor({ state: 'hidden' });
      }
      // One tap is enough for all pages, as the drawer stays open below them. For `rendo` the loop
      // is empty, and the drawer is simply open for the export.
      await app.tap('home-header-drawer-menu');
      for (const [entry, address] of Object.entries(pages)) await visit(entry, address);

      await app.tapText('Export My Inventory');
      await app.see(/Request sent!/);
      await app.tapText('OK');
      await app.tapText('Home');
      await app.control('close-drawer').waitFor({ state: 'hidden' });
      assert.deepEqual(app.problems, []);
    },
  );
}

journey('a link to an item opens it, at once or after signing in', { as: 'owner' }, async app => {
  await app.tapText('Clothes Dryer');
  await app.page.waitForURL(/asset/);
  // The id is read from the address, so the links below work with whatever id the backend gave the
  // item.
  const item = new URL(app.page.url()).searchParams.get('id');

  await app.page.goto(`${app.url}/?asset=${item}`);
  await app.page.waitForURL(/\/asset/);
  await app.see('Clothes Dryer');
  await app.tap('nav-back-button');
  await app.tap('home-header-drawer-menu');
  await app.tapText('Sign Out');
  await app.tapText('SIGN OUT');
  // Loading another address too early could interrupt signing out.
  await app.control('first-launch-skip-tutorial').waitFor();

  await app.page.goto(`${app.url}/property/any/asset/${item}`);
  await app.tap('first-launch-skip-tutorial');
  await app.type('reset-password-input-login-email', 'owner@example.test');
  await app.type('signin-input-password', password);
  await app.tap('signin-login-button');
  await app.see('Clothes Dryer');
  assert.equal(path(app), '/asset');
  await app.tap('nav-back-button');
  await app.see('12 Alder Lane');
});
