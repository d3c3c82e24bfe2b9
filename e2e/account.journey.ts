/*
 * Drives the app in a browser through registration, login, the professional profile and the
 * deletion of accounts. Each journey starts as the kind of user named in `as` and gets an `app`,
 * whose methods tap, type and wait. Faults are armed with `app.trouble` or `app.goOffline` before
 * the tap that sends the request they should hit. After a fault the journeys check what the user
 * reads, then that a second attempt works or that nothing happened twice. Where the screen alone
 * proves too little, they ask the backend or look into the browser's storage.
 */
import assert from 'node:assert/strict';
import type { Route } from 'playwright-core';
import { photo } from './files';
import { type App, journey, password } from './harness';

/** Checks that this address opens the home screen instead of its own screen. */
async function cannotOpen(app: App, path: string) {
  // The session storage of a tab survives the loading of another address. It is cleared while the
  // old page is still open, so that nothing kept there can influence which screen the new address
  // opens.
  await app.page.evaluate(() => sessionStorage.clear());
  await app.page.goto(app.url + path);
  // The app may change the address only after it has loaded. Waiting for the menu of the home
  // screen first makes sure that the address is read after that change.
  await app.control('home-header-drawer-menu').waitFor();
  await app.at('/');
}

/**
 * Both controls of a page are derived from `step`: "email" gives `create-account-email-input` and
 * `create-account-email-next-btn`. The function does not wait for the next page, so it also serves
 * for answers that the form refuses.
 */
async function answer(app: App, step: string, text: string) {
  await app.type(`create-account-${step}-input`, text);
  await app.tap(`create-account-${step}-next-btn`);
}

/** Answers all questions of the registration, up to the last page, whose button creates the account. */
async function answerAll(app: App, email = 'mia@example.test', hasCode = false) {
  // Loading the address, instead of tapping through the app, starts the form afresh. The function
  // stops before `create-account-success-btn`, so that the caller can first arm a fault or take
  // the email address.
  await app.page.goto(`${app.url}/account-create`);
  await answer(app, 'first-name', 'Mia');
  await answer(app, 'email', email);
  // Pass `hasCode` when the form no longer asks for the zipcode. It then has three steps instead
  // of four, and waiting for the zipcode's input would fail.
  if (!hasCode) await answer(app, 'zipcode', '80205');
  await answer(app, 'password', 'a new password');
  // The submit button stays disabled until this box is ticked.
  await app.tap('component-checkbox');
  await app.tap('create-account-submit-btn');
}

/**
 * Joins all keys and values of the local storage into one string, so that a single pattern can
 * find a trace of the user in any entry.
 */
const stored = (app: App) => app.page.evaluate(() => JSON.stringify({ ...localStorage }));

// Walks through the whole form with its detours, and at the end logs in with the new account to
// prove that it exists on the backend.
journey('a user without an account creates one and keeps the home', { as: 'anonymous' }, async app => {
  await app.tap('save-to-cloud-button');
  await app.tap('save-to-cloud-create-account-button');
  await answer(app, 'first-name', 'Nobody');
  await app.tap('account-create-flow-close-btn');
  await app.tap('save-to-cloud-create-account-button');
  // Closing the form discards its answers: "Nobody" must not come back when the form is opened
  // again.
  assert.equal(await app.control('create-account-first-name-input').inputValue(), '');

  await answer(app, 'first-name', 'Mia');
  await app.control('Step 2 of 4').waitFor();
  await answer(app, 'email', 'mia');
  await app.see('That’s not a real email address.');
  // If the user corrects the address while it is being checked, the new address is checked, too.
  await app.trouble('delay', 'checkEmail', { milliseconds: 1000 });
  // The first address has a typing error, the second belongs to an existing account. If the check
  // of the first one decided, the form would move on to the zipcode instead of showing the message
  // below. The capital O shows that the check ignores case.
  await answer(app, 'email', 'ownr@example.test');
  await answer(app, 'email', 'Owner@example.test');
  await app.see(/^Hey Mia, we already have an account for you/);
  // Pressing Enter again while the address is being checked must not skip a page.
  await app.trouble('delay', 'checkEmail', { milliseconds: 1000 });
  await app.type('create-account-email-input', 'Mia <Mia@Example.test>');
  await app.page.keyboard.press('Enter');
  await app.page.keyboard.press('Enter');
  // This answer also proves that the second Enter did no harm. Had it skipped a page, the
  // zipcode's input would not be on the screen.
  await answer(app, 'zipcode', '80205');

  // The user returns to the first page, and double-taps NEXT. The second tap must not skip the second page,
  // whose NEXT button is enabled because its question has already been answered.
  await app.control('Step 4 of 4').waitFor();
  // Goes back from step 4 to 3, 2 and 1. Waiting for each step keeps the next Back from arriving
  // while the page is still changing.
  for (const step of [3, 2, 1]) {
    await app.back();
    await app.control(`Step ${step} of 4`).waitFor();
  }
  await app.control('create-account-first-name-next-btn').dblclick();
  // Finds its button only if the double tap stopped at the second page. Nothing is typed here or
  // on the next page, because the form has kept the earlier answers.
  await app.tap('create-account-email-next-btn');
  await app.tap('create-account-zipcode-next-btn');

  await app.type('create-account-password-input', 'short');
  // A password that is too short is not reported by a message: it keeps the button disabled.
  assert.ok(await app.control('create-account-password-next-btn').isDisabled());
  await answer(app, 'password', 'a new password');
  assert.ok(await app.control('create-account-submit-btn').isDisabled());
  await app.tap('component-checkbox');
  await app.tap('create-account-submit-btn');
  await app.see(/^Welcome, Mia!/);

  // The button on this page creates the account. But the page already says "Welcome", so closing the page
  // must create the account, too.
  await app.goOffline();
  // Closing the page tries to create the account, which fails without a connection. The page must
  // then stay open, because the same registration is sent again from its button below.
  await app.tap('account-create-flow-close-btn');
  await app.dismiss(/^Your account was not created/);
  await app.goOffline(false);
  await app.tap('create-account-success-btn');
  // The place is derived from the zipcode 80205. The Kitchen group shows that the home from before
  // the registration is still there.
  await app.see(/Denver, CO 80205/);
  await app.groupCard('Kitchen').waitFor();
  // With an account, neither the registration nor the login for anonymous users may open any more.
  await cannotOpen(app, '/account-create');
  await cannotOpen(app, '/signin?anonymous=true');

  await app.openFromDrawer('Sign Out');
  await app.tapText('SIGN OUT');
  await app.tap('first-launch-skip-tutorial');
  await app.type('reset-password-input-login-email', 'mia@example.test');
  await app.type('signin-input-password', 'a new password');
  await app.tap('signin-login-button');
  // After signing out and in again, the home can be shown only if it belongs to the new account.
  await app.see('MY HOME IN DENVER');
});

journey(
  'a refused registration shows the reason, and a late answer closes no other form',
  { as: 'anonymous' },
  async app => {
    await answerAll(app);
    // Registers the same address directly at the backend. This must happen after `answerAll`,
    // because the form has by then checked the address and found it free. Only the final request
    // can now be refused.
    await app.backend('PUT', '/api/v1/auth/account', { email: 'mia@example.test', password: 'was faster' });
    await app.tap('create-account-success-btn');
    await app.dismiss(/An account with this email address already exists/);
    await app.page.reload();
    // After the reload the form has three steps, without the zipcode. This is why the next call
    // passes `true`.
    await app.control('Step 1 of 3').waitFor();

    await answerAll(app, 'pia@example.test', true);
    // Catches the next registration request and keeps it unanswered. The promise resolves with the
    // request's route as soon as the app sends it, and `times: 1` leaves later requests alone. It
    // must be set up before the tap that sends the request.
    const registration = new Promise<Route>(resolve =>
      app.page.route('**/auth/account', resolve, { times: 1 }),
    );
    await app.tap('create-account-success-btn');
    // Waits until the request is really on its way, so that the form is closed during the
    // registration and not before it.
    const held = await registration;
    await app.tap('account-create-flow-close-btn');
    await app.openFromDrawer('Add Property');
    await app.type('property-city-input', 'Boulder');
    // Lets the request continue to the backend while another form is open. The late success may
    // show its message, but must neither close that form nor empty it: "Boulder" has to stay.
    await held.fallback();
    await app.dismiss('Your account was created, with the email address pia@example.test.');
    assert.equal(await app.control('property-city-input').inputValue(), 'Boulder');
    await app.back();
    await app.openFromDrawer('Sign Out');
  },
);

journey('a registration with a lost answer creates only one account', { as: 'anonymous' }, async app => {
  await answerAll(app);
  // The connection is cut before the tap, so that the registration reaches the backend while its
  // answer does not reach the app.
  const { over } = await app.cut('tracking-id', 1);
  await app.tap('create-account-success-btn');
  // The app cannot tell a lost request from a lost answer. So its message must leave open whether
  // the account exists.
  await app.dismiss(/^Your account was not created.* It may still have gone through\.$/);
  await over;

  await app.tap('account-create-flow-close-btn');
  await app.tap('save-to-cloud-button');
  await app.tap('save-to-cloud-create-account-button');
  await answer(app, 'first-name', 'Mia');
  // A second attempt with another address must not create a second account. Instead the app finds
  // the first one and names its address.
  await answer(app, 'email', 'another@example.test');
  await app.dismiss(
    /^Your account was already created when you tried before, with the email address mia@example\.test/,
  );
  await app.see('MY HOME IN DENVER');
  await cannotOpen(app, '/account-create');
  const login = { email: 'mia@example.test', password: 'a new password' };
  // Asks the backend directly, with the address and password of the first attempt. This proves
  // that the first registration is the one that counts.
  assert.ok((await app.backend('POST', '/api/v1/auth/login', login)).result);
});

journey('logging in to another account warns that the home would be lost', { as: 'anonymous' }, async app => {
  // Stops at the warning, before anything is lost. The caller then decides whether to cancel or to
  // go on.
  const logIn = async () => {
    await app.tapText('Log In');
    await app.type('reset-password-input-login-email', 'reader@example.test');
    await app.type('signin-input-password', password);
    await app.tap('signin-login-button');
    await app.see(/you would lose this home/);
  };
  await app.tap('home-header-drawer-menu');
  await logIn();
  // Cancelling must leave the anonymous home untouched. The second login confirms the warning, and
  // the home of the other account takes its place.
  await app.tap('prompt-modal-button-cancel');
  await app.tap('signin-button-remember-back');
  await app.see('MY HOME IN DENVER');

  await logIn();
  await app.tap('prompt-modal-button-submit');
  await app.see('12 Alder Lane');
});

journey("a user's name is changed after an abandoned edit and a refused save", { as: 'owner' }, async app => {
  await app.groupCard('Kitchen').waitFor();
  await app.trouble('server-error', 'AccountQuery');
  await app.openFromDrawer('Account');
  await app.see('This account could not be loaded.');
  // The email address must be shown even though the query for the account has failed.
  await app.see('owner@example.test');

  await app.tap('account-edit-button');
  await app.type('account-edit-input-last-name', 'Abandoned');
  // Leaving the form with Back drops the typed last name. The check for "Marlow" below would fail
  // if a later save still sent "Abandoned".
  await app.back();
  await app.tap('account-edit-button');
  await app.type('account-edit-input-first-name', 'Adele');
  await app.trouble('graphql-error', 'MeUpdate');
  await app.tap('account-edit-text-done');
  // After a refused save the form stays open, so the journey goes on typing without opening it
  // again.
  await app.dismiss('Uh Oh!');
  // Text that is typed during a save stays in the form, and is sent with the next save.
  await app.trouble('delay', 'MeUpdate', { milliseconds: 4000 });
  await app.type('account-edit-input-first-name', 'Adel');
  // Starts to listen before the tap, so that the answer cannot be missed.
  const saved = app.answerTo('MeUpdate');
  await app.tap('account-edit-text-done');
  // Gives the save time to start with "Adel". The delay of 4000 milliseconds leaves ample time to
  // type "Adele" before the answer arrives. If the answer overwrote the input, the second save
  // would send "Adel" again.
  await app.page.waitForTimeout(600);
  await app.type('account-edit-input-first-name', 'Adele');
  await saved;
  await app.tap('account-edit-text-done');
  await app.see('Adele');
  await app.see('Marlow');

  await app.tap('pro-edit-professional-profile-button');
  // The form for the professional profile must start with the name that was just saved.
  assert.equal(await app.control('pro-portal-form-input-first-name').inputValue(), 'Adele');
});

journey('a profile is refused for its link, then saved, previewed and edited', { as: 'owner' }, async app => {
  const type = (field: string, text: string) => app.type(`pro-portal-form-input-${field}`, text);
  const save = () => app.tap('pro-portal-form-save-profile');
  // The page that congratulates on a registration must not open for someone who has not
  // registered.
  await cannotOpen(app, '/pro-portal-registration-success');
  await app.openFromDrawer('Account');
  await app.see('Learn More ›');
  await app.tap('pro-edit-professional-profile-button');
  const mobilePhone = app.control('pro-portal-form-input-mobile-phone');
  assert.equal(await mobilePhone.inputValue(), '303-555-0123');
  // Empties a number that the form took from the account. The check of `me` below expects an empty
  // string, so the save must delete the old number instead of leaving it out.
  await mobilePhone.fill('');
  await type('company-name', 'Marlow Homes');
  // Only seven digits. The form copies them into the Pro Link, so both fields are reported as too
  // short.
  await type('office-phone', '5550100');
  await app.tap('pro-portal-form-pro-portal-adding-profile-photo-image-select');
  await app.pickFiles('camera-or-gallery-choose', await photo(app, 'ada.png'));
  await save();
  await app.see('Your Office Phone is too short (requires 10 digits)');
  await app.see('Your Pro Link is too short (requires 10 digits)');
  // Matches only when this input has the focus: the refused save must take the user to the Pro
  // Link.
  await app.control('pro-portal-form-input-referral-link').and(app.page.locator(':focus')).waitFor();

  // The form has copied the office phone number into the Pro Link. So correcting the number also corrects the
  // link.
  const link = app.control('pro-portal-form-input-referral-link');
  await type('office-phone', '3035550100');
  assert.equal(await link.inputValue(), '303-555-0100');
  await type('referral-link', '');
  await app.control('pro-portal-form-input-office-phone').click();
  await save();
  await app.see('Please check your Pro Link: everyone can see it.');
  await type('referral-link', '3035550160');
  await app.trouble('server-error', 'generateFormDataUpload');
  await save();
  // A failed upload of the picture stops the save, but the form keeps its contents for the next
  // attempt.
  await app.dismiss(/^A picture could not be uploaded/);
  const website = 'https://ada.example.test';
  await app.askAs(
    'owner',
    `mutation { me_update(email: "owner@example.test", website: "${website}") { id } }`,
  );
  await save();
  // Another phone has added a website to the profile. The form must show the website before the profile is
  // published.
  await app.dismiss(/^Your account has changed in the meantime/);
  assert.equal(await app.control('pro-portal-form-input-website').inputValue(), website);
  await type('website', `See ${website}`);
  await save();
  await app.dismiss('Uh Oh!');
  // Only the backend knows that another user has the link for 303-555-0160. The form stays open,
  // so that the user can choose another number.
  await app.see('Referral link already in use.');
  await type('referral-link', '3035550199');
  await save();
  // Waits for a picture that has been uploaded: its address contains `/files/`.
  await app.control('sponsor-image-view').locator('img[src*="/files/"]').waitFor();
  const { me } = await app.askAs('owner', '{ me { mobilePhone officePhone website } }');
  assert.deepEqual(me, { mobilePhone: '', officePhone: '303-555-0100', website });
  await app.back();
  await app.see('DELETE ACCOUNT');
  // Counting does not wait. So the text that is expected on the screen has to be seen first, or
  // the count could be zero because the screen is still empty.
  assert.equal(await app.text('Learn More ›').count(), 0);

  await app.page.goForward();
  await app.at('/pro-portal-post-registration');
  // The preview must also work after a reload, when the app has to fetch the profile again.
  await app.page.reload();
  await app.see('Marlow Homes');
  await app.control('sponsor-image-view').locator('img[src*="/files/"]').waitFor();
  await app.tap('pro-portal-post-register-screen-next-btn');
  await app.see('Welcome, Ada Marlow\nYou are now a Abodely Pro!');
  // A foreign number does not fit the form's pattern of ten digits. The form must leave it as it
  // is when the user changes other fields, which the check of `numbers` proves.
  const abroad = '+44 20 7946 0000';
  await app.askAs(
    'owner',
    `mutation { me_update(email: "owner@example.test", mobilePhone: "${abroad}") { id } }`,
  );
  await app.tap('pro-done-button');

  await app.openFromDrawer('Professional Profile');
  await app.tap('pro-edit-professional-profile-button');
  await app.see('Edit your Professional Profile');
  // The country code and the punctuation are dropped: the backend must receive 303-555-0101.
  await type('office-phone', '+1 (303) 555-0101');
  // This time the Pro Link does not follow the office phone. It was chosen separately before, and
  // changing it would break the link that the user has already given to others.
  assert.equal(await link.inputValue(), '303-555-0199');
  await app.tapText('REMOVE');
  await type('company-name', 'Marlow & Daughters');
  await save();
  await app.see('Your profile has been updated!');
  const numbers = await app.askAs('owner', '{ me { mobilePhone officePhone } }');
  assert.deepEqual(numbers.me, { mobilePhone: abroad, officePhone: '303-555-0101' });
  await app.tap('pro-done-button');
  await app.openFromDrawer('Professional Profile');
  await app.see('Marlow & Daughters');
  // The picture was removed with REMOVE, so the profile must show no image. The new company name
  // is awaited first, because counting does not wait.
  assert.equal(await app.control('sponsor-image-view').count(), 0);
});

journey('deleting an account fails offline, then leaves no data on the phone', { as: 'owner' }, async app => {
  await cannotOpen(app, '/account-delete-good-bye');
  await app.openFromDrawer('Account');
  await app.tapText('DELETE ACCOUNT');
  await app.tapText('DELETE');
  // The numbers must not be zero: `[1-9]\d*` accepts 1 or 25, but not 0. A zero would mean that
  // the warning appeared before the contents of the homes were counted.
  await app.see(/including 2 properties with [1-9]\d* groups, [1-9]\d* items/);
  await app.seeNoMore('This cannot be undone.');
  // Proves that the phone does store data of the home. Without this check, the search after the
  // deletion could succeed for the wrong reason.
  assert.match(await stored(app), /Alder Lane/);

  await app.goOffline();
  await app.tapText('DELETE');
  // Without an answer the app must not claim that the account still exists or that it is gone. The
  // question stays open, so that DELETE can be tapped again.
  await app.dismiss(/^We could not confirm that your account was deleted/);
  await app.goOffline(false);
  await app.tapText('DELETE');
  await app.see('Bye.');

  await app.away(0);
  // Polls instead of checking once, because the stored data may disappear a moment after the
  // screen has changed.
  await app.page.waitForFunction(() => !/Alder Lane|owner@/.test(JSON.stringify({ ...localStorage })));
  await app.tapText('CREATE NEW ACCOUNT');
  await app.tap('first-launch-skip-tutorial');
  // The login form must not suggest the address of the deleted account.
  assert.equal(await app.control('reset-password-input-login-email').inputValue(), '');
});

/**
 * The button has to be tapped twice. The earlier text must be gone before the second tap, because
 * the button says DELETE both times and the tap could hit the old one.
 */
async function confirmDeletion(app: App) {
  await app.tapText('DELETE');
  await app.see(/^This will permanently delete/);
  await app.seeNoMore('This cannot be undone.');
  await app.tapText('DELETE');
}

journey('a deletion with a lost answer still ends on the good-bye screen', { as: 'owner' }, async app => {
  await app.openFromDrawer('Account');
  await app.tapText('DELETE ACCOUNT');
  // The deletion reaches the backend, but the app never gets the answer. It must find out by
  // itself that the account is gone, without bothering the user with the message for doubtful
  // cases.
  await app.trouble('lost', 'me_delete');
  await confirmDeletion(app);
  await app.see('Bye.');
  await app.seeNoMore(/could not confirm/);
  await app.page.waitForFunction(() => !/Alder Lane|owner@/.test(JSON.stringify({ ...localStorage })));
});

journey('a session that ends is not mistaken for a deleted account', { as: 'owner' }, async app => {
  await app.openFromDrawer('Account');
  await app.tapText('DELETE ACCOUNT');
  // The opposite of the journey above: the deletion fails, so the account still exists when the
  // session ends.
  await app.trouble('server-error', 'me_delete');
  await confirmDeletion(app);
  await app.dismiss(/could not confirm/);
  // The session can no longer be renewed, so the refusal with status 401 below ends it. The app
  // must then say that the user was signed out, and not show the good-bye screen.
  await app.backend('POST', '/switches/refuse-refresh', { refuse: true });
  // Only the request that comes before the deletion is refused. With an expired token, the session could end
  // before the tap: the app reloads the home shortly after a failed save.
  await app.trouble('graphql-error', 'AccountQuery', { status: 401 });
  await app.tapText('DELETE');
  await app.see(/^You have been signed out/);
});

journey('the list of items is sent by e-mail before the account is deleted', { as: 'reader' }, async app => {
  await app.page.goto(`${app.url}/account-delete`);
  await app.tapText('EMAIL EXPORT & DELETE ACCOUNT');
  await confirmDeletion(app);
  await app.see('Bye.');
  // The mail is read from the backend after the deletion, which shows that deleting the account
  // did not prevent it from being sent.
  assert.match(JSON.stringify(await app.backend('GET', '/switches/mails')), /The list of all your items/);
});

// Runs the same journey for both editions, which differ in their version text and in the entries
// of the help menu.
for (const edition of ['abodely', 'rendo'] as const) {
  journey(`${edition}: the help menu opens pages and attributions`, { as: 'owner', edition }, async app => {
    await app.openFromDrawer('Help');
    await app.see(edition === 'rendo' ? /^Version: The Rendo App 1\./ : /^Version: Abodely 4\./);
    // Only one edition has this entry. The version is awaited first, so the menu is on the screen
    // when the entries are counted.
    assert.equal(await app.control('How To Find a Product Label').count(), edition === 'rendo' ? 0 : 1);
    const page = edition === 'rendo' ? 'Contact Us' : 'Frequently Asked Questions';
    await app.tap(page);
    // The title of the opened page is the entry's text in capitals.
    await app.see(page.toUpperCase());
    await app.page.goBack();
    await app.tap('Attribution');
    await app.see(/^client@\d/);
  });
}
