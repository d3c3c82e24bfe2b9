/*
 * Plays the life of a home: adding, correcting, sharing, transferring, renaming and deleting it.
 * The helpers manage and openMembers start from the home screen, so journeys return there before
 * they call them. Where several accounts take part, become changes the account while the journey's
 * backend keeps its data, so the second person sees what the first one did. Many steps provoke a
 * failure first and then check that the app's message and its lists agree with what the backend
 * holds.
 */
import assert from 'node:assert/strict';
import { type App, journey } from './harness';

const owner = { as: 'owner' };

/** Opens the details of a home. The home screen must be open. */
async function manage(app: App, name: string) {
  await app.tap('properties-list-text');
  await app.tap('properties-view-manage-property');
  // The name can also be on the screen below. Waiting for this list makes the tap land on its
  // entry.
  await app.control('properties-property').waitFor();
  await app.tapText(name);
  await app.control('property-input-city').waitFor();
}

/**
 * The home screen must be open, as for manage.
 */
async function openMembers(app: App, name: string) {
  await manage(app, name);
  await app.tap('share-property-button');
}

/**
 * Replaces the stored token and loads the app again, on the same backend. The token is stored
 * under the edition's name, so this works only in journeys of the default edition.
 */
async function become(app: App, name: string) {
  await app.signIn(name, 'abodely');
  await app.page.goto(app.url);
}

/**
 * Counts the mails that the backend has recorded for exactly this address, which shows whether an
 * invitation really went out.
 */
async function mailsTo(app: App, address: string) {
  const mails: { to: string }[] = await app.backend('GET', '/switches/mails');
  return mails.filter(mail => mail.to === address).length;
}

journey('a second home is added and corrected, first offline', { as: 'pro' }, async app => {
  await app.tap('properties-list-text');
  await app.tap('properties-view-add-new-property');
  await app.type('property-city-input', 'Aspen');
  await app.tap('property-state-dropdown');
  await app.tapText('AK');
  // Choosing a state moves the focus to the postal code, after a short delay. This must not happen if the
  // user has tapped another field by then.
  await app.tap('property-address1-input');
  // Three letters at 500 ms each outlast the delay. If the focus moved, the later letters would
  // end up in the postal code and the check below would fail.
  await app.page.keyboard.type('Elm', { delay: 500 });
  assert.equal(await app.control('property-address1-input').inputValue(), 'Elm');
  await app.type('property-zipcode-input', '1');
  await app.tap('create-property-btn');
  await app.at('/');

  // No name was entered, so the app made this one from the city.
  await openMembers(app, 'MY HOME IN ASPEN');
  await app.see('PRIMARY ACCOUNT HOLDER');
  await app.tapText('DONE');
  await app.tap('property-request-report-button');
  await app.dismiss('You must add items to the property before requesting a report.');

  await app.type('property-input-street-address', '5 Ridge Road');
  await app.type('property-input-display-name', 'Ski Hut');
  await app.goOffline();
  await app.see('You are offline');
  await app.tap('properties-done-button');
  await app.see('No Connection?');
  // Closing the message must leave the form as it was, with the unsaved name still in it.
  await app.page.keyboard.press('Escape');
  await app.seeNoMore('No Connection?');
  assert.equal(await app.control('property-input-display-name').inputValue(), 'Ski Hut');
  await app.tapText('DONE');
  await app.see('No Connection?');
  await app.goOffline(false);
  await app.see('You are connected');
  // TRY AGAIN repeats the save with the values in the form, so the connection must be back first.
  await app.tapText('TRY AGAIN');
  await app.see('SKI HUT');
  await app.back();
  await app.see('5 Ridge Road');
  // After a reload the name can no longer come from the open form.
  await app.page.reload();
  await app.see('SKI HUT');
});

journey('a member is invited, accepts, gets full access, and leaves', owner, async app => {
  await openMembers(app, 'ALDER LANE');
  await app.tap('property-access-add-member');
  await app.tapText('ADD');
  await app.see('Please enter a valid email address');
  // The capital letter must not hide that this address is already a member.
  await app.type('property-access-member-email', 'Reader@example.test');
  await app.tapText('ADD');
  await app.see('This person already has access.');
  await app.type('property-access-member-email', ' Marcus <pro@example.test> ');
  await app.seeNoMore('This person already has access.');
  await app.trouble('lost', 'propertyAccess_create');
  await app.tapText('ADD');
  await app.dismiss(/The invitation was not sent/);
  // The app reported a failure, but the backend had carried out the request: one mail was sent.
  assert.equal(await mailsTo(app, 'pro@example.test'), 1);
  await app.back();
  await app.see('pro@example.test');
  await app.tap('property-access-add-member');
  await app.type('property-access-member-email', 'pro@example.test');
  // An invitation that is still pending may be sent again, so this succeeds. Once it is accepted,
  // the same address is refused, as a later step shows.
  await app.tapText('ADD');
  await app.see('READ-ONLY ACCESS SHARED WITH');
  await app.see(/^This person will receive an email/);
  await app.tapText('DONE');

  await app.tapText('pro@example.test');
  await app.tap('property-access-member-resend');
  await app.tapText('RESEND');
  await app.dismiss('ALDER LANE invitation resent to pro@example.test .');
  await app.backend('POST', '/switches/accept-invitation', { email: 'pro@example.test' });
  // The invitation was accepted behind the app's back, so the app learns of it only by loading
  // again.
  await app.page.reload();
  await app.tapText('Full access');
  await app.tapText('SAVE');
  await app.at('/property-access');
  await app.page.getByText(/pro@example.test.*FULL ACCESS MEMBER/).waitFor();

  await app.tapText('Iris Marlow');
  // The wait must start before the access is revoked, or the request could pass unnoticed. It is
  // awaited further down, once the list has been checked.
  const allLoadedAnew = app.answerTo('TimelineQuery');
  await app.trouble('lost', 'propertyAccess_revoke');
  await app.tap('property-access-member-revoke');
  await app.tapText('REVOKE');
  // The message comes from the missing answer alone. The backend did revoke the access, so the
  // member must still vanish from the list.
  await app.dismiss(/The access was not changed/);
  await app.at('/property-access');
  await app.seeNoMore('Iris Marlow');
  await allLoadedAnew;

  // Another phone revokes the reader's access. This phone must not know about it yet when the user taps SAVE.
  // So the access is revoked only after this phone has loaded the list of members.
  await Promise.all([app.answerTo('PropertiesQuery'), app.tapText('reader@example.test')]);
  // Looks up the id of the reader's access, which the mutation below needs.
  const { me } = await app.askAs('owner', '{ me { property { propertyAccess { uuid recipientEmail } } } }');
  const members: { uuid: string; recipientEmail: string }[] = me.property.propertyAccess;
  const reader = members.find(({ recipientEmail }) => recipientEmail === 'reader@example.test');
  await app.askAs(
    'owner',
    `mutation { propertyAccess_revoke(propertyAccessId: "${reader?.uuid}") { __typename } }`,
  );
  await app.tapText('Full access');
  await app.tapText('SAVE');
  await app.dismiss(/^.+'s access was not changed\. .+'s access is no longer there/);
  await app.at('/property-access');
  await app.seeNoMore('reader@example.test');

  // The user leaves the form before the answer arrives, and opens it again. The late answer must update the
  // list of members, but not the new form.
  await app.tap('property-access-add-member');
  await app.type('property-access-member-email', 'late@example.test');
  await app.trouble('delay', 'propertyAccess_create');
  await app.tapText('ADD');
  await app.back();
  await app.tap('property-access-add-member');
  await app.tapText('ADD');
  // The error shows that the reopened form is empty and still in use: the late answer to the first
  // invitation has not moved it on to the success page.
  await app.see('Please enter a valid email address');
  // The user has already left the form, so a message must explain why the invitation was not sent.
  await app.type('property-access-member-email', 'pro@example.test');
  // The delay gives the user time to leave the form before the refusal comes.
  await app.trouble('delay', 'PropertiesQuery');
  await app.tapText('ADD');
  await app.back();
  await app.dismiss('The invitation to pro@example.test was not sent. This person already has access.');
  await app.see('late@example.test');

  await become(app, 'pro');
  await app.tap('properties-list-text');
  await app.tapText('ALDER LANE');
  await app.at('/');
  await openMembers(app, 'ALDER LANE');
  // The owner's page reads "OWNED BY" for a member. The owner sees "OWNED BY YOU", as in the next
  // journey.
  await app.tapText('Ada Marlow');
  await app.see('OWNED BY');
  await app.tapText('DONE');
  await app.tapText('pro@example.test');
  await app.tap('property-access-member-revoke');
  await app.tapText('REVOKE');
  // Someone who gives up their own access can't stay on the list of members, so the app leads to
  // the homes instead.
  await app.at('/properties');
  await app.seeNoMore('ALDER LANE');
  await app.back();
  await app.at('/');
  // The home that was shown is gone, so the app must fall back to one that this account still has.
  await app.see('THE OFFICE');
  assert.equal(await app.text('Uh Oh!').count(), 0);
});

journey('a transfer of a home is withdrawn, sent again and accepted', owner, async app => {
  const handOver = async () => {
    await app.type('property-transfer-first-name', 'Nia');
    await app.type('property-transfer-last-name', 'Ward');
    await app.type('property-transfer-email', '\u200Enew@example.test ');
    await app.tap('property-transfer-button');
    await app.see('The property is on its way.');
  };
  await manage(app, 'ALDER LANE');
  // Only the first request is dropped, so the same button succeeds on the second tap.
  await app.trouble('dropped', 'generatePropertyReport');
  await app.tap('property-request-report-button');
  await app.dismiss(/The report was not requested/);
  await app.tap('property-request-report-button');
  await app.dismiss(/^Request sent!/);
  // Two labels differ by one letter: "tansfer" opens the form, "transfer" sends it.
  await app.tap('property-tansfer-button');
  await app.see('Bell & Daughters Homes');
  await app.tap('property-transfer-button');
  await app.see('Email is required.');
  await handOver();
  await app.back();
  await app.see('This property has been sent to Nia Ward (new@example.test) and is pending acceptance.');
  // A home with a pending transfer can't be transferred again until it is withdrawn.
  assert.equal(await app.control('property-tansfer-button').count(), 0);
  await app.tap('property-withdraw-button');
  await app.tap('prompt-modal-button-submit');
  await app.at('/properties');
  await app.back();

  await openMembers(app, 'ALDER LANE');
  await app.tapText('Ada Marlow');
  await app.see('OWNED BY YOU');
  await app.tap('property-tansfer-button');
  // The withdrawn transfer must not fill in the new form.
  assert.equal(await app.control('property-transfer-email').inputValue(), '');
  await handOver();
  await app.tapText('DONE');
  await app.at('/');

  await app.backend('POST', '/switches/accept-transfer', { email: 'new@example.test' });
  // The new owner signs in only after the transfer is accepted, and must then find the home.
  await become(app, 'new');
  await app.see('ALDER LANE');
});

journey('homes are deleted down to the last one, after a refusal and a lost answer', owner, async app => {
  // Deleting asks twice. This answers the first question and waits until it is gone, because the
  // second one may use the same buttons. The caller then checks the second question and answers
  // it.
  const askToDelete = async () => {
    await app.tap('properties-delete-property');
    await app.see('Are you sure you want to delete this property?');
    await app.tap('prompt-modal-button-submit');
    await app.seeNoMore('Are you sure you want to delete this property?');
  };
  await manage(app, 'LAKE CABIN');
  await askToDelete();
  // The second question lists what would be lost. Cancelling must keep the home, which the end of
  // this journey needs.
  await app.see(/delete 12 groups, 4 items, 1 service provider, and 1 photos/);
  await app.tap('prompt-modal-button-cancel');
  await app.back();
  await app.back();

  await manage(app, 'ALDER LANE');
  // Without the counts the app can't list the contents, so it must ask in general terms and still
  // allow the deletion.
  await app.trouble('dropped', 'receiptsCount');
  await askToDelete();
  await app.see(/permanently delete all its groups/);
  // After the refusal the question stays open, so DELETE can be tapped again without starting
  // over.
  await app.trouble('graphql-error', 'property_delete', { status: 403 });
  await app.tapText('DELETE');
  await app.tapText('OK');
  await app.trouble('lost', 'property_delete');
  await app.tapText('DELETE');
  // The app first reports a failure, because the answer was lost. It then finds that the home is
  // gone and says which one it shows instead, so the two messages must be closed in this order.
  await app.dismiss(/The property was not deleted/);
  await app.at('/properties');
  await app.dismiss('Alder Lane is no longer one of your homes. Lake Cabin is shown now.');
  await app.seeNoMore('ALDER LANE');
  await app.back();
  await app.see('88 Pine Point Road');

  await manage(app, 'LAKE CABIN');
  await askToDelete();
  await app.see('Are you sure you want to delete Lake Cabin and all its content?');
  await app.tapText('DELETE');
  // With no home left, the app starts over at the welcome screen.
  await app.control('welcome-start-button').waitFor();
});

journey('the screen for an added home renames the home and leads on', owner, async app => {
  await app.see('ALDER LANE');
  await app.page.goto(`${app.url}/property-add-success`);
  await app.tap('property-add-success-edit-name');
  await app.type('property-add-success-name', 'The Alders');
  await app.page.keyboard.press('Enter');
  await app.tap('property-add-success-add-products');
  await app.at('/add');
  await app.back();
  // Back from adding products leads to the list of homes, not to the success screen again.
  await app.at('/properties');
  await app.see('THE ALDERS');

  await app.page.goto(`${app.url}/property-add-success`);
  await app.tap('property-add-success-edit-name');
  // An empty name is not saved: the home keeps the name it was given above.
  await app.type('property-add-success-name', '');
  await app.tap('property-add-success-done-button');
  await app.at('/');
  await app.see('THE ALDERS');
});

journey('the card of the sponsor opens for a client and for the professional', owner, async app => {
  await app.tap('home-sponsor-block');
  await app.at('/sponsor');
  await app.control('Text Mobile Phone').waitFor();
  await app.see('https://bell-homes.example.test');
  // A client sees the card without the button for editing. The professional, below, gets that
  // button.
  assert.equal(await app.control('pro-edit-professional-profile-button').count(), 0);

  await become(app, 'pro');
  await app.tap('home-header-drawer-menu');
  await app.tap('hamburger-menu-help-professional-profile');
  await app.see('303-555-0160');
  await app.tap('pro-edit-professional-profile-button');
  await app.at('/pro-portal-form');
});

journey('a user without an account is led to the registration', { as: 'anonymous' }, async app => {
  await app.tap('save-to-cloud-button');
  await app.see('With an account you can');
  await app.tap('save-to-cloud-create-account-button');
  await app.at('/account-create');
});

// The edition comes on top of the shared options, so the same account is used in the other
// edition.
journey('the home in the drawer is renamed', { ...owner, edition: 'rendo' }, async app => {
  await app.tap('home-header-drawer-menu');
  await app.tap('drawer-navigator-open-property');
  await app.type('property-input-display-name', 'The Alders');
  await app.tap('property-input-state');
  await app.tapText('AZ');
  await app.tapText('DONE');
  await app.at('/');
  await app.tap('home-header-drawer-menu');
  await app.see('THE ALDERS');
  // Only the state was changed, so the street, the city and the postal code stay as they were.
  await app.see('12 Alder Lane\nBoulder, AZ 80302');
});
