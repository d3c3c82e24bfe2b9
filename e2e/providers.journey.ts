/*
 * Adds, changes and deletes service providers through the form, the list and the search. The
 * journeys break single requests or change records from another phone, then check that no provider
 * is doubled, lost or shown after its deletion. The first stays in the selected home, while the
 * second works on a provider of a home that is not selected.
 */
import assert from 'node:assert/strict';
import { type App, journey } from './harness';

const field = (app: App, name: string) => app.control(`service-provider-edit-input-${name}`);
const save = (app: App) => app.tap('service-provider-update-button');

/**
 * Starts on the provider's own screen and ends on the list of providers, wherever that screen was
 * opened from.
 */
async function deleteFromForm(app: App, name: string) {
  await app.tap('service-provider-button-edit');
  await app.tap('service-provider-delete-button');
  await app.see(`Are you sure you want to delete ${name}?`);
  await app.tap('prompt-modal-button-submit');
  await app.at('/service-providers');
  await app.seeNoMore(name);
}

journey('a provider is added, changed and deleted', { as: 'owner' }, async app => {
  // On a screen this small the form does not fit, so the check below can tell whether the app
  // scrolls.
  await app.page.setViewportSize({ width: 320, height: 568 });
  await app.tap('home-add-button');
  await app.tapText('SERVICE PROVIDER');
  await field(app, 'mobile-phone').fill('(303) 555 019');
  await save(app);
  await app.see('Phone number is too short (requires 10 digits)');
  // After the failed save, the form must scroll so that the first name is not hidden at the top.
  // The function runs in the browser, so it gets the field as an element handle.
  await app.page.waitForFunction(
    input => (input?.getBoundingClientRect().top ?? 0) > 60,
    await field(app, 'first-name').elementHandle(),
  );
  // The number has nine digits, one too few, but is still formatted.
  assert.equal(await field(app, 'mobile-phone').inputValue(), '303-555-019');
  await field(app, 'first-name').fill('Ines');
  await field(app, 'company-name').fill('Pipeworks');
  await field(app, 'mobile-phone').fill('');

  await app.goOffline();
  await app.see('You are offline');
  await save(app);
  await app.dismiss(/^It looks like you're offline/);
  await app.goOffline(false);
  await app.see('You are connected');
  // The backend stores Ines with the company Pipeworks, but the app does not learn this. The next
  // save has other values and must change that record instead of adding another.
  await app.trouble('lost', 'serviceProvider_create');
  await save(app);
  await app.dismiss(/^The service provider was not saved/);
  await field(app, 'company-name').fill('');
  await field(app, 'mobile-phone').fill('(303) 555 0199');
  await save(app);

  await app.openFromDrawer('Service Providers');
  await app.see('303-555-0199');
  // One Ines and no Pipeworks prove that the retry has replaced the first version. The phone
  // number is awaited before, because `count` does not wait.
  assert.equal(await app.page.getByText('Ines').count(), 1);
  assert.equal(await app.page.getByText('Pipeworks').count(), 0);

  // The backend creates Otto, but its answer is lost, and the user leaves the form. Otto must be listed
  // anyway, and Olga, who is added next, must not replace him.
  await app.tap('service-provider-add-button');
  await field(app, 'first-name').fill('Otto');
  await app.trouble('lost', 'serviceProvider_create');
  await save(app);
  await app.dismiss(/^The service provider was not saved/);
  await app.tap('nav-x-back-button');
  await app.see('Otto');
  await app.tap('service-provider-add-button');
  await field(app, 'first-name').fill('Olga');
  await save(app);
  await app.see('Olga');
  await app.see('Otto');
  await app.tapText('Ines');
  await app.tap('service-provider-button-edit');
  await field(app, 'last-name').fill('Moll');
  await app.trouble('graphql-error', 'serviceProvider_update');
  await save(app);
  await app.tapText('OK');
  // The form must still contain the new last name after the error, because nothing is typed again.
  await save(app);
  await app.at('/service-provider');
  await app.see('Ines Moll');
  await deleteFromForm(app, 'Ines Moll');

  await app.tap('service-providers-button-done');
  await app.seeNoMore('Marcus Bell');
  await app.tap('service-providers-item-delete');
  await app.see('Are you sure you want to delete Olga?');
  await app.tap('prompt-modal-button-submit');
  await app.seeNoMore('Olga');
  await app.back();
  await app.at('/');
});

journey("another home's provider is found, changed and deleted", { as: 'owner' }, async app => {
  await app.tap('properties-list-text');
  await app.tapText('LAKE CABIN');
  await app.tap('home-header-drawer-menu');
  await app.tap('hamburger-menu-files-btn');
  await app.page.getByRole('textbox').locator('visible=true').last().fill('velez');
  // Rosa belongs to Alder Lane, so a search within the selected Lake Cabin would not find her.
  await app.tap('All Properties');
  await app.tapText('Rosa Velez');
  await app.see('303-555-0140');
  await app.tap('service-provider-button-edit');
  await field(app, 'first-name').fill('Rosalia');
  await save(app);
  await app.see('Rosalia Velez');
  await app.back();
  await app.at('/files');
  await app.tapText('Rosalia Velez');

  // The deleted provider belongs to Alder Lane, but the selected home is Lake Cabin. The app must then list
  // the providers of Lake Cabin.
  await deleteFromForm(app, 'Rosalia Velez');
  await app.see('Marcus Bell');
  // Tom belongs to Alder Lane. Marcus Bell is awaited first, so the list is already filled when
  // this counts.
  assert.equal(await app.text('Tom Okafor').count(), 0);
  await app.page.goBack();
  await app.at('/files');
  await app.seeNoMore('Rosalia Velez');

  await app.page.getByRole('textbox').locator('visible=true').last().fill('okafor');
  await app.see('Tom Okafor');
  const { me } = await app.askAs('owner', '{ me { property { serviceProviders { id firstName } } } }');
  const tom = me.property.serviceProviders.find(
    ({ firstName }: { firstName: string }) => firstName === 'Tom',
  );
  await app.askAs('owner', `mutation { serviceProvider_delete(id: "${tom.id}") { __typename } }`);
  // The search still lists Tom, although the backend has already deleted him. Opening him must
  // report this and remove him from the results.
  await app.tapText('Tom Okafor');
  await app.dismiss('Tom Okafor is no longer there.');
  await app.at('/files');
  await app.see('Nothing was found.');
});
