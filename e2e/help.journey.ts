/*
 * Plays the ways out of an item's help center: questions and answers, technicians, the maker's
 * site, a video call and a question to other owners. Most journeys enter through getHelp, provoke
 * failures with the backend's switches, and then check both the screen and the requests that the
 * app sent. The lists from watchRequests fill only from the moment of the call, so they are set up
 * before the taps that they observe.
 */
import assert from 'node:assert/strict';
import { type App, journey } from './harness';

/**
 * Makes loading fail twice. The app retries automatically after two seconds; after the second failure it
 * waits longer, which leaves time to tap TRY AGAIN.
 */
const failLoading = (app: App, matching: string) => app.trouble('server-error', matching, { times: 2 });
/**
 * This and the next constant are accessibility labels of input fields, as App.type expects them.
 */
const search = 'SEARCH QUESTIONS AND ANSWERS';
const zip = 'property-input-street-address';

/**
 * The home screen must be open. The last line waits for the help center, so callers can read its
 * address at once.
 */
async function getHelp(app: App, group = 'Kitchen', item = 'Kitchen Fridge') {
  await app.openItem(group, item);
  await app.tapText('GET HELP');
  await app.see('START A REPAIR FOR');
}

/**
 * Checks the sort order. The pattern must match every entry compared, because first() picks the
 * top one before the filter looks at its text. With the filter before first(), a match further
 * down would also pass.
 */
const seeFirst = (app: App, among: RegExp, text: string) =>
  app.page.getByText(among).locator('visible=true').first().filter({ hasText: text }).waitFor();

/**
 * Returns only the path of the page that a link opens. It listens on the whole context, since the
 * page may open in a new tab, and starts before the tap so that a fast request is not missed. The
 * request is enough: the harness blocks other servers, so the page itself need not load.
 */
async function pageOpenedBy(app: App, text: string) {
  const [request] = await Promise.all([
    app.context.waitForEvent('request', request => request.isNavigationRequest()),
    app.tapText(text),
  ]);
  await app.page.bringToFront();
  return new URL(request.url()).pathname;
}

journey('a question is searched, read and voted on', { as: 'owner' }, async app => {
  const [votes, loaded] = [app.watchRequests('voteForQuestion'), app.watchRequests('getQuestionAnswer')];
  await getHelp(app);
  await failLoading(app, 'searchForQuestionAnswers');
  await app.tapText('Ask an Expert');
  await app.tapText('TRY AGAIN');
  await app.see('4 answered questions');
  await seeFirst(app, /leaking under|ice maker be/, 'leaking');
  await app.tapText('MOST RECENT');
  await seeFirst(app, /leaking under|ice maker be/, 'ice maker');
  // The capitals show that the search ignores case: "LEAK" finds "leaking".
  await app.type(search, 'LEAK');
  await app.see('1 answered question');

  await app.tapText(/^Water is leaking/);
  await app.see(/^The defrost drain is frozen/);
  await app.tap('asset-details-negative-feedback');
  await app.tap('asset-details-positive-feedback');
  await app.control('asset-feedback-positive-voted').waitFor();
  await app.tapText(/: Crisper drawer$/);
  await app.page
    .frameLocator('iframe')
    .getByText(/could buy this here: Crisper drawer/)
    .waitFor();
  // The second vote replaces the first without a step in between, so both requests must arrive, in
  // this order.
  assert.deepEqual(
    votes.map(({ type }) => type),
    ['down', 'up'],
  );
  // A question opened from the list is shown from the list's data, without a request of its own.
  assert.deepEqual(loaded, []);

  await app.page.goBack();
  await app.see('Was this helpful?');
  await app.back();
  // Going back from the question keeps the search. Leaving the list and opening it again, as
  // below, clears the search and restores the first sort order.
  await app.see('1 answered question');
  await app.back();
  await app.tapText('Ask an Expert');
  await app.see('4 answered questions');
  await seeFirst(app, /leaking under|ice maker be/, 'leaking');
});

journey('a question to an expert is sent, and its answer is read', { as: 'owner' }, async app => {
  // Both fields of the form have the same label. The first takes the question, the last the name.
  const fields = app.page.locator('[aria-label="user-content-link"]');
  const question = 'Why does the fan rattle?';
  const asked = app.watchRequests('askNewQuestion');
  await getHelp(app, 'Mechanical', 'Furnace');
  await app.tapText('Ask an Expert');
  await app.type(search, 'rattle');
  await app.see('0 answered questions');
  await app.tapText('ASK A QUESTION');
  await app.tapText('ASK');
  await app.see('Name is required');
  await app.see('Please enter your question');
  await fields.first().fill(question);
  await fields.last().fill('Ada');

  // Sending fails in three ways before it succeeds: with an error answer, without a connection,
  // and with a lost answer. The form must keep its content each time, because it is not filled in
  // again.
  await app.trouble('graphql-error', 'askNewQuestion');
  await app.tapText('ASK');
  await app.tapText('OK');
  await app.goOffline();
  await app.tapText('ASK');
  await app.dismiss(/Your question was not sent/);
  await app.goOffline(false);
  await app.trouble('lost', 'askNewQuestion');
  await app.tapText('ASK');
  await app.dismiss(/Your question was not sent/);
  await app.tapText('ASK');
  await app.see('Thank you!');
  assert.equal(asked.at(-1)?.userName, 'Ada');

  await app.back();
  // The question was sent again after the lost answer, yet it is listed once.
  await app.see('1 answered question');
  await app.tapText(question);
  // A question without an answer offers no vote.
  await app.seeNoMore('SORT BY');
  await app.seeNoMore('Was this helpful?');

  // This answers all open questions. Now two items have unread answers: the fridge has one, and the furnace
  // has two. The home screen counts the items, not the answers.
  await app.backend('POST', '/switches/answer-question', { answer: 'Tighten its screws.' });
  await app.page.goto(app.url);
  await app.see('2 QUESTIONS ANSWERED');
  await getHelp(app, 'Mechanical', 'Furnace');
  await app.tapText('Ask an Expert');
  await app.tapText(/^The burner lights/);
  await app.see(/dirty flame sensor/);
  await app.back();
  await app.tapText(question);
  await app.see('Tighten its screws.');
  await app.tapText('ASK A QUESTION');
  await fields.first().fill('Which screws?');
  await fields.last().fill('Ada');
  await app.tapText('ASK');
  await app.tapText('BACK TO MY HOME');
  // Both answers for the furnace have been read, so only the fridge still counts. The new question
  // has no answer and adds nothing.
  await app.see('1 QUESTION ANSWERED');
});

journey('a question opened by its id alone is loaded', { as: 'owner' }, async app => {
  await app.see('MY STUFF');
  await failLoading(app, 'getQuestionAnswer');
  // The address names no item, so the question can't come from a list and must be requested. For
  // the same reason there is no ASK A QUESTION at the end.
  await app.page.goto(`${app.url}/asset-help-center-question?questionId=1001`);
  await app.tapText('TRY AGAIN');
  await app.see('ANSWER FROM A RENDO EXPERT');
  await app.seeNoMore('ASK A QUESTION');
});

journey("technicians are found near the item's home and in other areas", { as: 'owner' }, async app => {
  const searches = app.watchRequests('getThumbtackPros');
  await getHelp(app);
  // Keeps the query string that identifies the fridge, to open its technicians again after another
  // home is chosen.
  const { search: ofFridge } = new URL(app.page.url());
  await app.tapText('Schedule a Repair Visit');
  await app.see('6 qualified technicians nearby');
  await seeFirst(app, /Brightwell|Two Sisters/, 'Brightwell');
  await app.tapText('MOST REVIEWS');
  await seeFirst(app, /Brightwell|Two Sisters/, 'Two Sisters');
  // tapText takes the last visible match, so this is the lowest VIEW PROFILE on the page.
  assert.equal(await pageOpenedBy(app, 'VIEW PROFILE'), '/professionals/6');

  await app.trouble('server-error', 'getThumbtackPros');
  await app.type(zip, 'K1A 0B1');
  await app.see('This list could not be loaded.');
  await app.seeNoMore('VIEW PROFILE');
  await app.type(zip, '');
  await app.see(/We did not find any results/);

  // The answer for 10001 is held back while another code is typed, and arrives after it or during
  // it. It must not replace the result for 99501.
  await app.trouble('delay', 'getThumbtackPros');
  const late = app.answerTo('10001');
  await app.type(zip, '10001');
  await app.seeNoMore(/We did not find any results/);
  await app.control(zip).selectText();
  await app.control(zip).pressSequentially('99501', { delay: 600 });
  await late;
  assert.equal(await pageOpenedBy(app, 'OPEN THUMBTACK'), '/site/thumbtack');
  await app.seeNoMore('SORT BY');
  // Sorting, the emptied field and the half-typed codes, such as "995", sent no request. The
  // failed search was not repeated either.
  assert.deepEqual(
    searches.map(({ zipcode }) => zipcode),
    ['80302', 'K1A 0B1', '10001', '99501'],
  );

  await app.page.goto(`${app.url}/properties`);
  await app.tapText('LAKE CABIN');
  // The chosen home must be stored before the next page load, or the app could start with the
  // earlier one.
  await app.page.waitForFunction(() => JSON.stringify(localStorage).includes('55401'));
  await app.page.goto(`${app.url}/asset-help-center-thumbtack${ofFridge}`);
  await app.see('6 qualified technicians nearby');
  // Skips the four searches checked above. The new one uses 80302, the code of the fridge's home,
  // although Lake Cabin is now the chosen home.
  assert.deepEqual(
    searches.slice(4).map(({ zipcode }) => zipcode),
    ['80302'],
  );
});

journey(
  "the help center opens the maker's page, the promotion and a video call",
  { as: 'owner', edition: 'rendo' },
  async app => {
    await getHelp(app);
    await app.see('Parts & Accessories');
    assert.match(await pageOpenedBy(app, 'Open Support Website'), /support/);
    await app.tapText('Shop for a new one');
    await app.see('COPY CODE');
    await app.tap('promo-modal-close');
    await app.tapText('Schedule a Video Call');
    await app.page
      .frameLocator('iframe')
      .getByText(/would show this page/)
      .waitFor();
    assert.deepEqual(app.problems, []);
  },
);

journey('a question is sent to other owners', { as: 'owner' }, async app => {
  const asked = app.watchRequests('question_create');
  await getHelp(app);
  // Opens the form directly, with the same query string that the help center has for this item.
  await app.page.goto(`${app.url}/asset-question${new URL(app.page.url()).search}`);
  await app.tap('next-asset-question-text');
  await app.see('Please enter your question here');
  await app.type('asset-question-text-input', 'Is it loud?');
  await app.tap('next-asset-question-text');

  await app.trouble('graphql-error', 'question_create');
  await app.tap('next-asset-question-email');
  await app.tapText('OK');
  await app.type('asset-question-email-input', '');
  await app.tap('next-asset-question-email');
  await app.see('Please enter your email here');
  await app.type('asset-question-email-input', 'ada@example.test');
  await app.tap('next-asset-question-email');
  await app.see(/same model refrigerator\. Any responses will be sent to ada@example\.test/);
  // The address is sent as the last line of the text. Three taps on the button gave two requests,
  // because the empty address was refused before sending.
  assert.deepEqual(
    asked.map(({ text }) => text),
    ['Is it loud?\nowner@example.test', 'Is it loud?\nada@example.test'],
  );
  await app.tap('asset-question-done');
  await app.see('MY STUFF');
});
