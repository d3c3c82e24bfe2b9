/*
 * Drives tasks through their whole life on the screen: creating, completing, snoozing, editing,
 * moving, copying and deleting. Most steps prepare a fault or start listening for an answer, then
 * tap, then wait for the text that proves the result; a fault or listener set up after the tap
 * could miss the request. Changes by another phone go straight to the backend through `askAs`, so
 * the page does not learn of them from its own actions. Where the screen is not proof enough,
 * `heldHome` reads back what the backend holds.
 */
import assert from 'node:assert/strict';
import type { Request } from 'playwright-core';
import { type App, journey } from './harness';

/**
 * Taps the same button whatever the prompt asks, so callers that care about the question have to
 * check its text first.
 */
const confirm = (app: App) => app.tap('prompt-modal-button-submit');
const typeDate = (app: App, date: string) => app.type('purchase-details-edit-purchase-date-input', date);

/**
 * The entry becomes part of the label, for example `click-task-menu-edit`, so the union lists the
 * only entries that may be passed.
 */
async function fromMenu(app: App, entry: 'edit' | 'move' | 'duplicate' | 'delete') {
  await app.tap('open-task-edit');
  await app.tap(`click-task-menu-${entry}`);
}

/** Taps a wide button twice at its left edge, which the dialog that opens does not cover. */
async function tapTwice(app: App, label: string) {
  // The position is read before the first tap and reused for the second. Tapping through the
  // locator would wait until nothing covers the button, and so could not imitate a quick second
  // tap. A button at x = 20, y = 600 with a height of 40 is tapped at (30, 620).
  const { x, y, height } = (await app.control(label).boundingBox())!;
  // The second tap follows about 100 ms after the first. The longer pause after it gives the app
  // time to react to both before the journey goes on.
  for (const pause of [100, 500]) {
    await app.page.touchscreen.tap(x + 10, y + height / 2);
    await app.page.waitForTimeout(pause);
  }
}

/**
 * A request without a body has `null` as its post data and counts as not asking for the field.
 */
const asks = (request: Request, field: string) => request.postData()?.includes(field) ?? false;

/**
 * Returns after the backend has answered, so that two calls in a row are two separate completions.
 * Journeys that act while the answer is still outstanding tap and confirm by themselves instead.
 */
async function complete(app: App) {
  const answered = app.answerTo('task_complete');
  await app.tap('complete_button');
  await confirm(app);
  await answered;
}

/** Waits until the task's screen shows this value beside this label. */
const seeFact = (app: App, label: string, value: string | RegExp) =>
  app.text(label).locator('..').getByText(value, { exact: true }).waitFor();

journey('a one-off task for a group is created, completed and undone', { as: 'owner' }, async app => {
  await app.openGroup('Kitchen');
  await app.tap('asset-group-add-button');
  await app.tapText('TASK');
  // A title of nothing but spaces has to be refused like an empty one.
  await app.type('edit-file-input-title', '  ');
  await app.tap('task-edit-create');
  await app.see('Title is required.');
  await app.type('edit-file-input-title', 'Oil the hinges');
  await app.tap('task-edit-select-Difficulty');
  await app.tap('task-edit-difficulty-select-Hard');
  await app.tap('done-task-edit-difficulty');
  await app.tap('task-edit-select-Time');
  await app.tap('task-edit-duration-select-Hours');
  // Choosing Hours starts at one, so a single tap on plus has to give the "2 hours" expected
  // below.
  await app.tap('task-edit-duration-plus');
  await app.tap('done-task-edit-duration');
  await app.tap('task-edit-create');

  await seeFact(app, 'DIFFICULTY', 'Hard');
  await seeFact(app, 'TIME NEEDED', '2 hours');
  await complete(app);
  // The first completion is undone, which must bring back SNOOZE and leave no trace in LAST
  // COMPLETED. The second one, below, is kept.
  await app.seeNoMore('SNOOZE');
  await app.tapText('UNDO');
  await app.see('SNOOZE');
  await seeFact(app, 'LAST COMPLETED', 'Never');

  await complete(app);
  await app.back();
  // The group's screen scrolls to the new task, which is below the items.
  await app.page.waitForFunction(
    card => {
      // Runs inside the page again and again until the card lies completely within the window.
      // With a window height of 800, a card from 780 to 840 is still cut off, while one from 700
      // to 760 passes. The card is handed over as an argument because this function cannot reach
      // the test's variables.
      const { top, bottom } = card!.getBoundingClientRect();
      return top > 0 && bottom < innerHeight;
    },
    await app.text('Oil the hinges').elementHandle(),
  );
  await app.tapText('Oil the hinges');
  await app.see('TASK DUE FOR');
  // A one-off task has no next occurrence, so once it is completed it can be neither completed
  // again nor snoozed. A repeating task can, as the next journey shows.
  assert.ok(await app.control('complete_button').isDisabled());
  assert.ok(await app.control('snooze_button').isDisabled());
  assert.deepEqual(app.problems, []);

  // Another phone deletes the group together with its task, while the form for a copy of the task is open.
  await fromMenu(app, 'duplicate');
  // The mutation needs the group's id, which the screen does not show, so the group is looked up
  // by its name first.
  const { me } = await app.askAs('owner', '{ me { property { assetGroups { id name } } } }');
  const kitchen = me.property.assetGroups.find(({ name }: { name: string }) => name === 'Kitchen');
  await app.askAs('owner', `mutation { assetGroup_delete(id: "${kitchen.id}") { __typename } }`);
  await app.tap('task-edit-create');
  await app.dismiss(/Kitchen is no longer there. Please choose another place/);
  // The refused save leaves the form open with its contents. After another place is chosen, the
  // same button has to create the copy with its title intact.
  await app.tap('task-edit-select-Add to');
  await app.tap('Open Alder Lane');
  await app.tapText('GARAGE');
  await confirm(app);
  await app.tap('task-edit-create');
  await app.see('TASK DUE FOR');
  await app.see('Garage');
  await app.see('Oil the hinges');
});

journey(
  "an item's repeating task is created, completed, snoozed, moved and found again",
  { as: 'owner' },
  async app => {
    await app.openGroup('Kitchen');
    await app.tapText('Kitchen Fridge');
    await app.tap('asset-add-file-tasks');
    await app.type('edit-file-input-title', 'Wipe the seals');
    await app.tap('task-edit-select-Repeat');
    await app.tap('task-edit-select-Weeks');
    // One tap on plus raises the interval from one week to two, which the task's screen must show
    // as "Every 2 weeks".
    await app.tap('task-edit-repeat-plus');
    await app.tap('done-task-edit-repeat');

    await app.tap('task-edit-select-Parts');
    await app.tapText('Add Part');
    await app.type('edit-file-input-title', 'Silicone grease');
    await app.type('user-content-link', 'parts.example/grease');
    await app.tap('add-link-user-content');
    // Looks among the ticked boxes only, so the new part must be selected for the task without
    // another tap.
    await app.page.getByRole('checkbox', { checked: true }).getByText('Silicone grease').waitFor();
    // On this list the label leads back to the task's form, whereas on the task's own screen it
    // opens the menu.
    await app.tap('open-task-edit');
    await app.tap('task-edit-select-Instructions');
    await app.tap('item-group-toggle-How-To');
    await app.see('Making the fridge quieter');
    // `count` does not wait, so the line before it has to make sure that the list has appeared.
    assert.equal(await app.page.locator('[aria-label="task video"]').count(), 4);
    await app.tapText('Making the fridge quieter');
    await app.tap('open-task-edit');
    await app.tap('task-edit-create');

    await seeFact(app, 'REPEAT', 'Every 2 weeks');
    await app.tap('item-group-toggle-Parts');
    await app.control('task part').getByText('Silicone grease').waitFor();
    await app.control('item-group-toggle-Instructions').getByText('1').waitFor();
    await complete(app);
    await complete(app);
    await app.see('See all previous completions');
    // A double tap has to act like a single one: the steps that follow work with one dialog and
    // then need the button again.
    await tapTwice(app, 'snooze_button');
    await app.tap('snooze-task-forever');
    await app.tapText('NEVER REMIND ME AGAIN');
    await seeFact(app, 'DUE', 'Never');
    // Snoozing forever must not be final: the same button has to accept a date afterwards.
    await app.tap('snooze_button');
    await app.tap('snooze-task-till-date');
    await typeDate(app, '03/09/2060');
    await seeFact(app, 'DUE', '03/09/2060');

    await fromMenu(app, 'move');
    await app.tapText('GARAGE');
    await app.see('Are you sure you want to move this task from Kitchen Fridge to Garage?');
    await confirm(app);
    await app.seeNoMore('Parts needed');
    await app.see('TASK DUE FOR');
    // A reload opens whatever address is current, so the address must already be the task's own
    // before the page is reloaded.
    await app.page.waitForURL(/task-detail/);
    await app.page.reload();
    await app.tapText('See all previous completions');
    await app.see('COMPLETION HISTORY FOR');
    await app.see('Today');
    await app.back();
    await app.tapText('Garage');
    await app.see('Sort out the paint cans');
    await app.see('Wipe the seals');

    await app.page.goto(`${app.url}/tasks`);
    // Typed in lower case on purpose of the check: the search has to find "Wipe the seals"
    // regardless of capitals.
    await app.type('Search', 'wipe the seals');
    await app.see('03/09/2060');
    await app.tapText('Completed tasks');
    await app.see(/^Done \d\d\//);
    // The task was completed twice, but the list must hold one row for it rather than one for each
    // completion.
    assert.equal(await app.page.getByText(/^Done /).count(), 1);
    await app.back();
    await app.type('Search', '');
    await app.tapText('View all');
    // The date 03/09/2060 is written with the month first, so the task belongs under March of
    // 2060.
    await app.tapText('2060');
    await app.see('UP NEXT 2060');
    await app.see('March');
    await app.tapText('Wipe the seals');
    await app.see('Garage');
    assert.deepEqual(app.problems, []);
  },
);

journey(
  "a home's task is created once despite failed saves, and only its copy is deleted",
  { as: 'owner' },
  async app => {
    await app.see('MY STUFF');
    await app.page.goto(`${app.url}/tasks`);
    await app.tapText('ADD A TASK');
    await app.type('edit-file-input-title', 'Test the alarms');
    await app.type('edit-file-input-description', 'All five');
    await app.tap('task-edit-select-Due');
    await typeDate(app, '01/02/2001');

    // Three saves fail in different ways: with an error from the backend, without a connection,
    // and with the trouble called `lost`. The form must survive each of them, so that the fourth
    // tap sends the same task again. The count at the end of the journey shows that the retries
    // did not add a second one.
    await app.trouble('graphql-error', 'task_add');
    await app.tap('task-edit-create');
    await app.tapText('OK');
    await app.goOffline();
    await app.tap('task-edit-create');
    await app.dismiss(/The task was not saved/);
    // The connection has to be back before the next attempt, which would otherwise fail for the
    // same reason as this one.
    await app.goOffline(false);
    await app.trouble('lost', 'task_add');
    await app.tap('task-edit-create');
    await app.dismiss(/The task was not saved/);
    await app.tap('task-edit-create');

    await app.see('PAST DUE');
    await app.tapText('Test the alarms');
    await app.see('All five');
    await seeFact(app, 'DUE', '01/02/2001');
    await fromMenu(app, 'duplicate');
    await app.type('edit-file-input-title', 'Test the sirens');
    await app.tap('task-edit-create');
    await app.see('TASK DUE FOR');
    await app.see('Test the sirens');
    await fromMenu(app, 'edit');
    // Deletes from inside the form, unlike the menu's own entry, which a later journey uses. The
    // app must then return to the list, not to the deleted task.
    await app.tap('task-edit-delete');
    await confirm(app);
    await app.see('ADD A TASK');
    await app.seeNoMore('Test the sirens');

    await app.page.goto(app.url);
    await app.tapText(/^MY .*TASKS$/);
    await app.see('Test the alarms');
    // The pattern matches both "Test the alarms" and "Test the sirens", so a count of one rules
    // out a duplicate of the original as well as a leftover copy.
    assert.equal(await app.page.getByText(/Test the/).count(), 1);
  },
);

journey(
  'a task keeps its history and instructions through an edit and a move to another home',
  { as: 'owner' },
  async app => {
    await app.see('MY STUFF');
    await app.page.goto(`${app.url}/tasks`);
    await app.type('Search', 'vacuum behind');
    // The list has to be on the screen before the connection is cut, or there would be no task to
    // tap.
    await app.see('Vacuum behind the fridge');
    // The list of tasks does not contain their instructions, so the editor must load them first.
    await app.goOffline();
    await app.tapText('Vacuum behind the fridge');
    await fromMenu(app, 'edit');
    await app.see('This task could not be loaded.');
    await app.goOffline(false);
    // Nothing is tapped between the reconnection and this wait, so the form has to repeat the
    // failed load on its own.
    await app.control('task-edit-select-Instructions').getByText('2').waitFor();
    await app.tap('task-edit-select-Add to');
    await app.tapText('GARAGE');
    await app.see('Are you sure you want to move this task from Kitchen Fridge to Garage?');
    await confirm(app);
    await app.control('task-edit-select-Add to').getByText('Garage').waitFor();
    // Closing without an update must discard the new place. The prompt for the move to Lake Cabin,
    // further down, still names Kitchen Fridge and not Garage.
    await app.tap('task-edit-close');
    await app.see('Parts needed');

    await complete(app);
    // `complete` would wait for the answer, but the button has to be seen disabled while the
    // answer is outstanding. So the steps are written out here.
    await app.trouble('delay', 'task_complete', { milliseconds: 1500 });
    await app.tap('complete_button');
    await confirm(app);
    await app.page.locator('[aria-label="complete_button"][aria-disabled="true"]').waitFor();
    await app.see('See all previous completions');
    await fromMenu(app, 'edit');
    await app.type('edit-file-input-title', 'Vacuum behind the stove');
    await app.tap('task-edit-update');
    await app.see('See all previous completions');

    await fromMenu(app, 'move');
    await app.tap('Close Alder Lane');
    // A move is saved through `task_edit`, so that is the request that has to fail.
    await app.trouble('graphql-error', 'task_edit');
    await app.tapText('LAKE CABIN');
    await confirm(app);
    await app.tapText('OK');
    // After the failed move, the home must no longer be marked as selected before it is tapped
    // again. `and` demands that the parent of the text itself carries the attribute, not just some
    // element on the page.
    await app
      .text('LAKE CABIN')
      .locator('xpath=..')
      .and(app.page.locator('[aria-selected="false"]'))
      .waitFor();
    await app.tapText('LAKE CABIN');
    // The prompt names the homes, too, because the task leaves Alder Lane. For the move within one
    // home, above, it named only the places.
    await app.see('Are you sure you want to move this task from Kitchen Fridge in Alder Lane to Lake Cabin?');
    await confirm(app);
    await app.see('TASK DUE FOR');

    await fromMenu(app, 'edit');
    await app.tap('task-edit-select-Instructions');
    await app.tapText('My Photos & Videos');
    await app.page.getByRole('checkbox', { checked: true }).getByText('Making the fridge quieter').waitFor();
    assert.equal(await app.text('Front of the house').count(), 0);
    await app.tap('open-task-edit');
    await app.tap('task-edit-close');
    await app.tapText('Lake Cabin');
    await app.tapText(/^MY .*TASKS$/);
    await app.see('Drain the pipes before the frost');
    await app.see('Vacuum behind the stove');
  },
);

journey("a task's screen survives late and lost answers, but not its item", { as: 'owner' }, async app => {
  await app.see('MY STUFF');
  await app.page.goto(`${app.url}/tasks`);
  await app.type('Search', 'vacuum behind');

  // The app loads the task before the user completes it, but gets the answer only afterwards. So the answer
  // is out of date. The backend's `delay` cannot simulate this, because it waits before it reads the task.
  let isFirst = true;
  // The first request for the task goes to the backend at once, but its answer is held until the
  // screen shows the completion. All other requests pass through.
  await app.page.route('**/graphql/**', async (route, request) => {
    if (!isFirst || !asks(request, 'lookupTask')) return route.fallback();
    // Cleared before the first `await`, so that another lookup that arrives during the wait is not
    // held as well.
    isFirst = false;
    const response = await route.fetch({ url: app.backendUrl + new URL(request.url()).pathname });
    await seeFact(app, 'LAST COMPLETED', /\d{4}/);
    await route.fulfill({ response });
  });
  await app.tapText('Vacuum behind the fridge');
  await complete(app);
  // The instructions arrive only with the late answer, so their count shows that the app has used
  // it. The check after this one shows that its outdated completion date did not replace the newer
  // one.
  await app.control('item-group-toggle-Instructions').getByText('2').waitFor();
  await seeFact(app, 'LAST COMPLETED', /\d{4}/);

  // The backend completes the task, but its answer is lost, so the user taps COMPLETE again. The app must
  // then ask whether to complete the task a second time.
  await app.page.unroute('**/graphql/**');
  const { over } = await app.cut('task_complete', 4);
  await app.tap('complete_button');
  await confirm(app);
  await app.dismiss(/may still have gone through/);
  await app.tap('complete_button');
  await over;
  // Each pass confirms one more completion, so the history must grow by one row for today: two
  // rows after the first pass, three after the second. The second pass does not tap COMPLETE
  // again, which leaves the task's screen free for the steps below.
  for (const completions of [2, 3]) {
    await app.see('This task was already completed today. Complete its next occurrence too?');
    await confirm(app);
    await app.page.locator('[aria-label="complete_button"]:enabled').waitFor();
    await app.tapText('See all previous completions');
    await app.see('Today');
    assert.equal(await app.page.getByText('Today', { exact: true }).count(), completions);
    await app.back();
    if (completions === 2) await app.tap('complete_button');
  }

  await app.tapText('Kitchen Fridge');
  await app.tap('open-asset-menu');
  await app.tap('click-asset-menu-delete');
  await confirm(app);
  await app.see('Stove');
  // Back leads towards a task that was deleted together with its item. The app has to show the
  // list of tasks instead.
  await app.page.goBack();
  await app.see('ADD A TASK');
});

/**
 * Mirrors the fields that the query in `heldHome` selects for a task, so a new field has to be
 * added in both places. `due` is null for a task without a date.
 */
interface HeldTask {
  title: string;
  description: string | null;
  due: string | null;
  contents: { uuid: string }[];
}

interface HeldHome {
  uuid: string;
  contents: { uuid: string }[];
  tasks: HeldTask[];
}

/** Queries the owner's home, and those of its tasks that have this title. */
async function heldHome(app: App, title: string): Promise<HeldHome> {
  // Tasks without a due date have to be asked for explicitly; several journeys create such tasks
  // and would not find them otherwise.
  const { me } = await app.askAs(
    'owner',
    `{ me { property { uuid contents(recursive: true, curated: false) { uuid }
      timeline(includeNullDueDate: true) { title description due contents { uuid } } } } }`,
  );
  const timeline: HeldTask[] = me.property.timeline;
  // Titles must match exactly, including capitals. Callers that need only the home or its contents
  // pass an empty title.
  return { ...me.property, tasks: timeline.filter(task => task.title === title) };
}

journey('a task with the same title but another description is a second task', { as: 'owner' }, async app => {
  await app.see('MY STUFF');
  await app.page.goto(`${app.url}/tasks`);
  await app.tapText('ADD A TASK');
  await app.type('edit-file-input-title', 'Change the battery');
  await app.trouble('delay', 'task_add', { milliseconds: 2000 });
  const answered = app.answerTo('task_add');
  await app.tap('task-edit-create');
  await app.tap('task-edit-close');

  await app.tapText('ADD A TASK');
  await app.type('edit-file-input-title', 'Change the battery');
  await app.type('edit-file-input-description', 'In the guest room');
  // The first task's answer arrives while the second form is open and filled in. It must not close
  // that form or be taken for the second task's answer.
  await answered;
  await app.tap('task-edit-create');
  await app.see('ADD A TASK');
  const { tasks } = await heldHome(app, 'Change the battery');
  // `sort` compares null as the text "null", which comes after "In the guest room" because
  // capitals sort before small letters. That makes the order of the expected list fixed.
  assert.deepEqual(tasks.map(task => task.description).sort(), ['In the guest room', null]);

  // The user leaves the form during the save, and returns with the browser's Forward. This opens a new form:
  // it must create a second task.
  await app.tapText('ADD A TASK');
  await app.type('edit-file-input-title', 'Sweep the porch');
  await app.trouble('delay', 'task_add', { milliseconds: 2000 });
  const added = app.answerTo('task_add');
  await app.tap('task-edit-create');
  await app.page.goBack();
  await app.page.goForward();
  await app.type('edit-file-input-title', 'Rake the leaves');
  await added;
  await app.tap('task-edit-create');
  await app.see('ADD A TASK');
  assert.equal((await heldHome(app, 'Rake the leaves')).tasks.length, 1);
});

journey("two members change one task without losing each other's changes", { as: 'owner' }, async app => {
  const { uuid: home, contents } = await heldHome(app, '');
  // Takes the first two files of the home, so the home must hold at least two. The task starts
  // with the first, and the partner adds the second later.
  const [mine, theirs] = contents.map(file => file.uuid);
  const asPartner = (change: string) => app.askAs('owner', `mutation { ${change} }`);
  const { task_add } = await asPartner(
    `task_add(propertyId: "${home}", task: { title: "Descale the boiler", due: "2060-01-05T12:00:00Z",
      repeat: { unit: months, value: 1 }, contents: ["${mine}"] }) { uuid }`,
  );
  const ids = `propertyId: "${home}", taskId: "${task_add.uuid}"`;
  await app.see('MY STUFF');
  await app.page.goto(`${app.url}/tasks`);
  await app.type('Search', 'descale the boiler');
  // The first load of the task fails. The instruction count below must then appear without another
  // tap.
  await app.trouble('server-error', 'query TaskQuery');
  await app.tapText('Descale the boiler');
  await app.see('This task could not be loaded.');
  await app.control('item-group-toggle-Instructions').getByText('1').waitFor();

  // The task is due every month. Both phones complete it for January, which must count only once. Then this
  // phone completes it for February, too.
  await asPartner(`task_complete(${ids}) { due }`);
  await app.tap('complete_button');
  await confirm(app);
  await app.dismiss(/was completed on .* tap COMPLETE again/);
  // Each counted completion moves the date by one month: the partner's from 01/05 to 02/05, the
  // next one here to 03/05. If the refused tap had counted too, the date would already be 03/05 at
  // this point.
  await seeFact(app, 'DUE', '02/05/2060');
  await complete(app);
  await seeFact(app, 'DUE', '03/05/2060');

  await fromMenu(app, 'edit');
  await app.type('edit-file-input-title', 'Descale the kettle');
  // The form was opened before this change, so it still holds the old description and a single
  // instruction. Saving the new title must not write those old values back.
  await asPartner(
    `task_edit(propertyId: "${home}", task: { uuid: "${task_add.uuid}", description: "With vinegar",
      contents: ["${mine}", "${theirs}"] }) { uuid }`,
  );
  await app.tap('task-edit-update');
  await app.see('With vinegar');
  const { tasks } = await heldHome(app, 'Descale the kettle');
  assert.deepEqual(tasks, [
    {
      title: 'Descale the kettle',
      description: 'With vinegar',
      due: '2060-03-05T12:00:00.000Z',
      contents: [{ uuid: mine }, { uuid: theirs }],
    },
  ]);

  await asPartner(`task_delete(${ids}) { task { uuid } }`);
  // The screen still shows the task that the partner has just deleted, so the snooze has to fail
  // with an explanation and lead back to the list.
  await app.tap('snooze_button');
  await app.tap('snooze-task-till-next-month');
  await app.dismiss(/was not snoozed. It has been deleted/);
  await app.see('ADD A TASK');
});

journey('a task is edited, copied and completed without waiting for answers', { as: 'owner' }, async app => {
  const { uuid: home } = await heldHome(app, '');
  const task = 'title: "Descale the boiler", difficulty: simple';
  await app.askAs('owner', `mutation { task_add(propertyId: "${home}", task: { ${task} }) { uuid } }`);
  await app.see('MY STUFF');
  await app.page.goto(`${app.url}/tasks`);
  await app.type('Search', 'descale the boiler');
  await app.tapText('Descale the boiler');
  // Has to be called before the tap that sends the request, and anew for each request that is to
  // be slow.
  const late = (request: string) => app.trouble('delay', request, { milliseconds: 2500 });
  const choose = async (difficulty: string) => {
    await app.tap('task-edit-select-Difficulty');
    await app.tap(`task-edit-difficulty-select-${difficulty}`);
    await app.tap('done-task-edit-difficulty');
  };

  // If the form is reopened while a change is still being saved, it shows the new value.
  await fromMenu(app, 'edit');
  await choose('Hard');
  await late('task_edit');
  await app.tap('task-edit-update');
  await app.tap('task-edit-close');
  await fromMenu(app, 'edit');
  await app.control('task-edit-select-Difficulty').getByText('Hard').waitFor();
  // The form is changed back although the first save may still be unanswered. The later choice has
  // to win, even if the answer with "Hard" arrives after it.
  await choose('Simple');
  await app.tap('task-edit-update');
  await app.see('TASK DUE FOR');
  await seeFact(app, 'DIFFICULTY', 'Simple');

  // The user copies a task and writes two notes for the copy. The copy must get both notes, even if the
  // backend stores the second one only after it has created the copy.
  await fromMenu(app, 'duplicate');
  await app.type('edit-file-input-title', 'Descale the kettle');
  await app.tap('task-edit-select-Instructions');
  // The journey carries on with the same copy after the reload, so the unfinished form must not
  // live in the page's memory alone.
  await app.page.reload();
  await app.tapText('My Notes');
  const writeNote = async (title: string) => {
    await app.tap('add-part-from-task');
    await app.type('files-edit-input-title', title);
    await app.type('files-edit-body', 'A cup');
    await late('content_create');
    await app.tap('files-edit-button-upload');
    // Leaves without waiting for the note to be stored: the first step back closes the note, the
    // second returns to the task's form.
    await app.back();
    await app.back();
  };
  await writeNote('How much vinegar');
  await app.control('task-edit-select-Instructions').getByText('1').waitFor();
  await app.tap('task-edit-select-Instructions');
  await writeNote('How much water');
  await app.tap('task-edit-create');
  // The copy is created while the second note is still being stored. It may show one instruction
  // at first, and must reach two without further action.
  await app.control('item-group-toggle-Instructions').getByText('1').waitFor();
  await app.control('item-group-toggle-Instructions').getByText('2').waitFor();

  await late('task_complete');
  await app.tap('complete_button');
  await confirm(app);
  // Deletes the task while its completion is still unanswered. The late answer must not bring the
  // task back, which the backend is asked to confirm.
  await fromMenu(app, 'delete');
  await confirm(app);
  await app.see('ADD A TASK');
  assert.equal((await heldHome(app, 'Descale the kettle')).tasks.length, 0);
});
