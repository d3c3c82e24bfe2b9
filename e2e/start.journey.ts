/*
 * Takes new and returning users from the first launch through registration or sign-in to a home's
 * screen. The journeys share two helpers, one that types the credentials and one that adds the
 * first home, and add the steps in which they differ. Each step acts on the screen that the step
 * before it left open, so the steps cannot be reordered.
 */
import assert from 'node:assert/strict';
import { type App, journey, password } from './harness';

/**
 * Fills in the two fields but submits nothing, because the callers differ in what follows:
 * registering also needs the checkbox, signing in does not.
 */
async function fillIn(app: App, email: string, secret: string) {
  await app.type('reset-password-input-login-email', email);
  await app.type('signin-input-password', secret);
}

/** Adds the first home, on the screens that the app shows to users without a home. */
async function addFirstHome(app: App) {
  await app.tap('welcome-start-button');
  await app.type('property-address1-input', '1 Elm Street');
  await app.type('property-zipcode-input', '80302');
  await app.tap('welcome-zipcode-result-Boulder');
  await app.tap('create-property-btn');
  // Returning only once the Kitchen group is there lets callers reload the page straight away.
  await app.groupCard('Kitchen').waitFor();
}

journey('a new user gets from the first launch to the first home', {}, async app => {
  assert.equal(await app.page.title(), 'Abodely');
  await app.see('fix it faster');
  await swipeLeft(app);
  await app.see('use it better');
  await swipeLeft(app);
  await app.see('maintain it with\u00A0ease');
  await swipeLeft(app);

  await app.tap('signup-tab-caption');
  await fillIn(app, 'Robin@Example.test ', password);
  // The delay has to be set before the tap that submits. It keeps the request open for a second,
  // in which `isEditable`, which does not wait for a change, can still find the field locked.
  await app.trouble('delay', 'auth/account', { milliseconds: 1000 });
  await app.tap('component-checkbox');
  await app.tap('signin-login-button');
  // While the account is being created, the user cannot change the e-mail address.
  assert.equal(await app.control('reset-password-input-login-email').isEditable(), false);

  await addFirstHome(app);
  await app.see('MY HOME IN BOULDER');
  await app.page.reload();
  await app.see('MY HOME IN BOULDER');
  assert.deepEqual(app.problems, []);
});

/**
 * Drags from x = 300 to x = 100 at a constant height. The five steps send a mouse move every 40
 * pixels instead of a single jump.
 */
async function swipeLeft({ page }: App) {
  await page.mouse.move(300, 400);
  await page.mouse.down();
  await page.mouse.move(100, 400, { steps: 5 });
  await page.mouse.up();
}

journey('an invitation is sent after "Back" and another registration', {}, async app => {
  await app.page.goto(`${app.url}/?referrer-id=1&referral-type=pro`);
  await app.tap('first-launch-skip-tutorial');
  const register = async (email: string) => {
    await app.tap('signup-tab-caption');
    await fillIn(app, email, password);
    await app.tap('component-checkbox');
    await app.tap('signin-login-button');
  };
  await register('robbin@example.test');
  await app.tapText('Back');
  await register('robin@example.test');
  // Listening starts before the home is added, because the answer may arrive while `addFirstHome`
  // is still running.
  const invitation = app.answerTo('userReferral_create');
  await addFirstHome(app);
  await invitation;
});

journey('rendo: a new account has to confirm its e-mail address', { edition: 'rendo' }, async app => {
  assert.equal(await app.page.title(), 'Rendo');
  await app.tap('first-launch-skip-tutorial');
  await app.tap('signup-button');
  await fillIn(app, 'robin@example.test', password);
  await app.tap('component-checkbox');
  await app.tap('signin-login-button');
  await app.dismiss(/^If you have an account with this email address/);

  await app.tap('signin-button-remember-back');
  await app.tap('signin-button');
  await fillIn(app, 'robin@example.test', password);
  await app.tap('signin-login-button');
  await app.dismiss(/^Your email address has not been verified/);

  const [mail] = await app.backend('GET', '/switches/mails');
  // The test process opens the mailed link itself, so the app stays on its sign-in form and only
  // the password is typed again.
  await fetch(app.backendUrl + mail.path);
  await app.type('signin-input-password', password);
  await app.tap('signin-login-button');
  await addFirstHome(app);
  assert.deepEqual(app.problems, []);
});

for (const edition of ['abodely', 'rendo'] as const) {
  journey(`${edition}: the right password signs in after a wrong one`, { edition }, async app => {
    await app.tap('first-launch-skip-tutorial');
    if (edition === 'rendo') await app.tap('signin-button');
    await fillIn(app, 'owner@example.test', 'open-barley');
    await app.tap('signin-login-button');
    await app.see('Email or password incorrect.');
    if (edition === 'rendo') await app.tapText('OK');

    // A user who remembers the password after all can sign in without waiting for the e-mail.
    await app.tap('signin-button-dont-remember');
    await app.trouble('silent', 'resetPassword');
    await app.tap('signin-login-button');
    await app.tap('signin-button-remember-back');
    await app.type('signin-input-password', password);
    // Enter submits the form here, while the wrong password was sent with the button, so both ways
    // are covered.
    await app.control('signin-input-password').press('Enter');
    await app.groupCard('Kitchen').waitFor();
  });
}
