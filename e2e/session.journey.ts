/*
 * Follows a session through the browser: signing in, relaunching, renewing the token, signing out,
 * and launching while the network or the backend fails. Each journey taps through the app's
 * screens, while Playwright routes and backend switches create the failure it needs. Some routes
 * are kept in variables or arrays instead of being answered at once, which lets a journey decide
 * when a request gets through. For this reason handlers, listeners and waits are set up before the
 * tap or reload that sends the request.
 */
import assert from 'node:assert/strict';
import type { Request, Route } from 'playwright-core';
import { photo } from './files';
import { type App, journey, password } from './harness';

/** Returns everything that the browser stores for the next launch, but only the names of the secrets. */
const stored = (app: App) =>
  app.page.evaluate(async () => {
    // This function runs inside the page, so it can't use variables of the test, and its result
    // must be serializable. The events of the open request fire in a later task, which leaves time
    // to attach the handlers below.
    const open = indexedDB.open('secure-store', 1);
    const secrets = await new Promise<string[]>((resolve, reject) => {
      open.onerror = () => reject(open.error);
      open.onsuccess = () => {
        // Reads only the keys of the store, so no secret value leaves the page or ends up in a
        // failure message.
        const names = open.result.transaction('secrets').objectStore('secrets').getAllKeys();
        names.onsuccess = () => {
          // An open connection would block a later upgrade or deletion of this database, so it is
          // closed before the names are returned.
          open.result.close();
          resolve(names.result.map(String));
        };
      };
    });
    // Spreading turns both storages into plain records. `tab` covers only this browser tab, while
    // `entries` outlive it.
    return { entries: { ...localStorage }, tab: { ...sessionStorage }, secrets };
  });

/** Types an account's address and password into the login form, and taps the button. */
async function logIn(app: App, name: string) {
  await app.type('reset-password-input-login-email', `${name}@example.test`);
  await app.type('signin-input-password', password);
  await app.tap('signin-login-button');
}

/**
 * Runs an action that leads to the home screen. Checks that the app sends each query only once, and with the
 * device's id.
 */
async function loadsOnce(app: App, action: () => Promise<unknown>) {
  const sent: Request[] = [];
  // `&&` skips requests to other addresses, and `void` drops the result of `push`.
  const note = (request: Request) => void (request.url().includes('/graphql') && sent.push(request));
  // The wait begins before the action, because the answer may arrive while the action is still
  // running.
  const lastLoad = app.answerTo('ChangeParentScreenQuery');
  app.page.on('request', note);
  await action();
  await lastLoad;
  await app.see('12 Alder Lane');
  // Without this, the listener would outlive the call and keep collecting requests.
  app.page.off('request', note);
  const loads = sent.map(request => request.postData());
  // The set drops repeated bodies: [A, B, A] becomes [A, B], and the comparison fails. The same
  // query with other variables has another body and passes.
  assert.deepEqual(loads, [...new Set(loads)]);
  assert.ok(sent.every(request => request.headers()['x-abodely-device-id']));
}

journey('a session survives a restart, and signing out deletes its secrets', {}, async app => {
  await app.tap('first-launch-skip-tutorial');
  await loadsOnce(app, () => logIn(app, 'owner'));

  // No login happens here, so the home can only appear if the session was restored from what the
  // browser stored.
  await loadsOnce(app, () => app.page.reload());
  const signedIn = await stored(app);
  assert.ok(signedIn.secrets.includes('abodely-refresh-token'));
  assert.match(signedIn.entries.auth ?? '', /Ada/);
  // The serialized text contains names and values, so a token nested deep inside an entry is
  // found, too.
  assert.doesNotMatch(JSON.stringify(signedIn.entries), /token|open-sesame/);

  await app.openFromDrawer('Sign Out');
  await app.tapText('SIGN OUT');
  // The storage is read only once the login form is visible, not in the middle of signing out.
  await app.control('signin-login-button').waitFor();
  const { entries, tab, secrets } = await stored(app);
  // The refresh token must be gone, but the device keeps its id for whoever signs in next.
  assert.deepEqual(secrets, ['abodely-device-uuid']);
  assert.deepEqual(tab, {});
  // Signing out keeps the selected home and the e-mail address for the user's next sign-in.
  const kept = ['selected-property', 'selected-property-user-id', 'email-field-value', 'app-opened-count'];
  // Entries that hold a mere flag or 'nil' don't count as left over: a value of 'false' is
  // dropped, an address stays.
  const left = Object.entries(entries).filter(([, value]) => !['nil', 'false', 'true'].includes(value));
  // Both lists are sorted, because the order of keys in the storage is not guaranteed.
  assert.deepEqual(left.map(([name]) => name).sort(), kept.sort());
  assert.deepEqual(app.problems, []);
});

journey('signing out waits for pending saves', { as: 'owner' }, async app => {
  // The route below looks up `hold` for each request, so assigning a new function redirects the
  // next save without another route.
  let hold = (_: Route) => {};
  await app.page.route(/graphql/, route =>
    route.request().postData()?.includes('property_update') ? hold(route) : route.fallback(),
  );
  /**
   * Renames the home, and signs out while the app is still saving the name. Returns the request of this save,
   * which the test holds back.
   */
  const renameAndSignOut = async (name: string) => {
    // The promise runs its callback at once, so `hold` is replaced before the taps below can send
    // the save.
    const saving = new Promise<Route>(resolve => (hold = resolve));
    await app.tap('drawer-navigator-open-property');
    await app.type('property-input-display-name', name);
    await app.tapText('DONE');
    await app.page.goBack();
    await app.openFromDrawer('Sign Out');
    await app.tapText('SIGN OUT');
    // The busy button proves that signing out is waiting for the save, which has no answer yet.
    assert.equal(await app.control('prompt-modal-button-submit').getAttribute('aria-busy'), 'true');
    // The async function unwraps this promise, so the caller gets the route itself, once the
    // request has arrived.
    return saving;
  };
  await app.tap('home-header-drawer-menu');
  // The failed save must keep the user signed in and produce a notice, which names the home by its
  // old name.
  await (await renameAndSignOut('Palace')).abort();
  await app.dismiss(/^The property "Alder Lane" was not saved/);

  // Cancelling comes before the save is let through, so the late success must update the home and
  // not sign the user out.
  const held = await renameAndSignOut('Castle');
  await app.tapText('CANCEL');
  await held.fallback();
  await app.see('CASTLE');

  // Now nobody cancels. Once the save gets through, signing out completes by itself, and the
  // backend must have the new name.
  await (await renameAndSignOut('Cottage')).fallback();
  await app.tap('first-launch-skip-tutorial');
  const { me } = await app.askAs('owner', '{ me { property { nickname } } }');
  assert.equal(me.property.nickname, 'Cottage');

  // If a save gets no answer, the user can sign out after ten seconds.
  await logIn(app, 'owner');
  await app.tap('home-header-drawer-menu');
  // The clock is installed before signing out starts, so that the ten-second limit runs on the
  // fake clock. The route returned by the next call is ignored, which leaves the save unanswered.
  await app.page.clock.install();
  await renameAndSignOut('Hut');
  await app.page.clock.fastForward(10_000);
  await app.see(/SIGN OUT no longer waits for them/);
  await app.tapText('SIGN OUT');
  await app.control('signin-login-button').waitFor();
});

journey("one user's upload does not go on in the name of the next user", { as: 'owner' }, async app => {
  const uploads: Route[] = [];
  await app.page.route(/\/files\//, (route, request) => {
    // `push` returns the new length. The first POST gives 1 and goes on, the second gives 2 and is
    // held back, later ones go on again. Other methods are not counted.
    if (request.method() === 'POST' && uploads.push(route) === 2) return;
    return route.fallback();
  });
  await app.openGroup('Kitchen');
  await app.tap('asset-group-add-button');
  await app.tapText('TASK');
  await app.type('edit-file-input-title', 'Surprise party');
  await app.tap('task-edit-select-Instructions');
  await app.tapText('My Photos & Videos');
  await app.tap('add-part-from-task');
  await app.type('files-edit-input-title', 'Secret cake');
  await app.tap('files-edit-button-add-photo');
  const photos = [await photo(app, 'cake.png'), await photo(app, 'candles.png')];
  await app.pickFiles('camera-or-gallery-choose', ...photos);
  await app.see('REMOVE');
  const firstPhoto = app.answerTo('content_create');
  await app.tap('files-edit-button-upload');
  // Once the first photo is attached, the second upload is the one left pending while the task is
  // created.
  await firstPhoto;
  await app.back();
  await app.back();
  await app.tap('task-edit-create');
  await app.see('TASK DUE FOR');
  await app.back();
  await app.back();

  await app.page.clock.install();
  await app.openFromDrawer('Sign Out');
  await app.tapText('SIGN OUT');
  // The held upload blocks signing out, so the journey has to pass the ten-second limit before the
  // second SIGN OUT.
  await app.page.clock.fastForward(10_000);
  await app.see(/SIGN OUT no longer waits for them/);
  await app.tapText('SIGN OUT');
  await app.tap('first-launch-skip-tutorial');
  await logIn(app, 'reader');
  await app.see('MY STUFF');

  const taskEdits = app.watchRequests('task_edit');
  // Compares request objects, so only the answer to the held upload counts. The wait starts before
  // the upload is released.
  const secondPhoto = app.page.waitForResponse(answer => answer.request() === uploads[1]?.request());
  await uploads[1]?.fallback();
  await (await secondPhoto).finished();
  // Gives the app two seconds of its own time to send a follow-up edit. Without this, the empty
  // list would prove little.
  await app.page.clock.runFor(2000);
  assert.deepEqual(taskEdits, []);
  assert.equal(await app.text(/Secret cake/).count(), 0);
});

journey('a token that expires while a home loads is renewed once', { as: 'owner' }, async app => {
  await app.tap('properties-list-text');
  await app.see('LAKE CABIN');
  let refreshes = 0;
  app.page.on('request', request => {
    if (request.url().endsWith('/refresh-token')) refreshes += 1;
  });
  const loads: Route[] = [];
  await app.page.route(/graphql/, async route => {
    const { operationName } = route.request().postDataJSON();
    // `PropertyQuery` is never held, as it may have to finish before the others are sent. After
    // five held requests, everything passes.
    if (operationName === 'PropertyQuery' || loads.length === 5) return route.fallback();
    // Requests one to four stop here. The fifth goes on, expires the token and releases all five
    // together, so that each one meets the expired token.
    if (loads.push(route) < 5) return;
    await app.backend('POST', '/switches/expire-token', {});
    for (const load of loads) load.fallback();
  });
  await app.tapText('LAKE CABIN');

  await app.see('88 Pine Point Road');
  await app.groupCard('Kitchen').getByText('2', { exact: true }).waitFor();
  // Makes sure that five requests really competed. Only then does a single refresh show that they
  // shared it.
  assert.equal(loads.length, 5);
  assert.equal(refreshes, 1);
});

journey('a launch that loses the network continues when the network returns', { as: 'owner' }, async app => {
  await app.see('12 Alder Lane');
  // The network disappears only when the launch tries to renew its token, so the page itself can
  // still load.
  await app.page.route(/refresh-token/, async route => {
    await app.goOffline();
    await route.abort('internetdisconnected');
  });
  await app.page.reload();
  await app.see('You are offline');
  // Losing the network must not be mistaken for the end of the session.
  assert.equal(await app.control('signin-login-button').count(), 0);

  // The route goes first. Otherwise the next attempt to renew the token would take the app offline
  // again.
  await app.page.unrouteAll();
  await app.goOffline(false);
  await app.see('12 Alder Lane');
});

journey('a launch survives 40 seconds of server errors', { as: 'owner' }, async app => {
  await app.see('12 Alder Lane');
  await app.backend('POST', '/switches/trouble', { kind: 'server-error', times: 1000 });
  await app.page.clock.install();
  // Waiting and reloading start together, since the failing answer could arrive before the reload
  // is finished.
  await Promise.all([app.page.waitForResponse(/refresh-token/), app.page.reload()]);
  // `fastForward` fires each due timer at most once, so one jump of 40 seconds would skip repeated
  // retries. Steps of one second let each retry schedule the next.
  for (let second = 0; second < 40; second += 1) await app.page.clock.fastForward(1000);
  assert.equal(await app.control('first-launch-skip-tutorial').count(), 0);

  await app.backend('POST', '/switches/calm', {});
  const kitchen = app.groupCard('Kitchen');
  // Allows up to 60 more seconds of fake time for the next retry, and stops early when the card
  // appears.
  for (let second = 0; second < 60 && !(await kitchen.isVisible()); second += 1)
    await app.page.clock.fastForward(1000);
  await kitchen.waitFor();
});

journey('a launch without an answer shows a notice, and a tap retries', { as: 'owner' }, async app => {
  await app.see('12 Alder Lane');
  const notice = "We can't reach Abodely. We'll keep trying.";
  // Each of these requests gets no answer the first time. TRY AGAIN repeats the request at once. Without the
  // tap, the app would wait for a minute.
  for (const matching of ['refresh-token', 'InitialDataQuery']) {
    await app.trouble('silent', matching, { times: 1 });
    await app.page.reload();
    await app.see(notice);
    await app.tapText('TRY AGAIN');
    await app.see('12 Alder Lane');
    await app.seeNoMore(notice);
  }
});

journey("a network's own login page does not end the session", { as: 'anonymous' }, async app => {
  await app.see('MY HOME IN DENVER');
  // The app and the backend have different origins. Without this header the browser would hide the
  // page's text from the app and report a plain network error.
  const headers = { 'access-control-allow-origin': '*' };
  await app.page.route(/refresh-token/, route =>
    route.fulfill({ headers, body: '<html>Room number?</html>' }),
  );
  await app.page.reload();
  await app.see("We can't reach Abodely. We'll keep trying.");
  await app.page.unrouteAll();
  await app.tapText('TRY AGAIN');
  await app.see('MY HOME IN DENVER');

  // A user without an account could not sign in again. So the app must not show the sign-in screen, even if
  // the backend refuses to renew the session.
  await app.backend('POST', '/switches/refuse-refresh', { refuse: true });
  await app.page.reload();
  await app.dismiss(/^Your home can't be opened at the moment/);
  await app.tap('first-launch-skip-tutorial');
  await logIn(app, 'owner');
  // Signing in to an account would replace the home that has no account, so the app asks first.
  // After CANCEL the old session must still work.
  await app.see(/^You would lose the home that can't be opened at the moment/);
  await app.tapText('CANCEL');
  await app.backend('POST', '/switches/refuse-refresh', { refuse: false });
  await app.page.reload();
  await app.see('MY HOME IN DENVER');
});

journey(
  'a session ended by the backend leads to the sign-in screen, which gives the reason',
  { as: 'owner' },
  async app => {
    // The save of the new name never gets an answer, so it is still open when the session ends.
    await app.trouble('silent', 'property_update');
    await app.tap('home-header-drawer-menu');
    await app.tap('drawer-navigator-open-property');
    await app.type('property-input-display-name', 'Castle');
    // `postData` can be null, which makes the optional call undefined. The comparison turns that
    // into false.
    const save = app.page.waitForRequest(request => request.postData()?.includes('property_update') === true);
    await app.tapText('DONE');
    await save;
    await app.page.goBack();
    // Both switches are needed: the expired token forces a renewal, and the refusal then ends the
    // session. Opening a group sends the request that runs into them.
    await app.backend('POST', '/switches/expire-token', {});
    await app.backend('POST', '/switches/refuse-refresh', { refuse: true });
    await app.openGroup('Kitchen');
    await app.dismiss('Your last changes may not have been saved.');
    await app.see(/^You have been signed out/);
    assert.equal(await app.control('reset-password-input-login-email').inputValue(), 'owner@example.test');
    await app.type('signin-input-password', password);
    await app.tap('signin-login-button');
    await app.groupCard('Kitchen').waitFor();
  },
);

journey('a home that fails to load shows an error, and loads after a retry', { as: 'owner' }, async app => {
  // On such a small screen the retry button could end up beneath the add button, which is checked
  // below.
  await app.page.setViewportSize({ width: 320, height: 568 });
  await app.tap('properties-list-text');
  const trouble = { kind: 'graphql-error', matching: 'AssetGroupsQuery', status: 500, times: 1000 };
  await app.see('LAKE CABIN');
  await app.backend('POST', '/switches/trouble', trouble);
  await app.tapText('LAKE CABIN');
  await app.tapText('OK');
  await app.see('This property could not be loaded.');
  // Polls until both buttons exist and the retry button ends above the add button: a bottom of 400
  // with a top of 420 passes, 430 does not.
  await app.page.waitForFunction(() => {
    const [retry, add] = ['error-retry-button', 'home-add-button'].map(label =>
      document.querySelector(`[aria-label="${label}"]`)?.getBoundingClientRect(),
    );
    return retry && add && retry.bottom <= add.top;
  });

  await app.page.route(/graphql/, async route => {
    const isNewTry = route.request().postDataJSON().operationName === 'PropertyQuery';
    // The errors stop only when a new try begins, and before its first query reaches the backend.
    // So a home that appears is the work of the retry.
    if (isNewTry) await app.backend('POST', '/switches/calm', {});
    await route.fallback();
  });
  await app.tap('error-retry-button');
  await app.groupCard('Kitchen').waitFor();
  await app.see('88 Pine Point Road');
});
