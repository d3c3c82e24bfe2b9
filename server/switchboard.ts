/*
 * Lets tests steer the running backend over HTTP. `answerSwitch` takes a switch's name from the
 * path, looks it up in `switches` and passes it the JSON body. The parameters arrive unchecked, so
 * small helpers turn them into usable values or defaults, and find records by names that a test
 * knows. Some switches change stored rows, others change state held in memory, such as the
 * troubles in switches.ts.
 */
import type { IncomingMessage, ServerResponse } from 'node:http';
import { accountByEmail, endTokens } from './accounts';
import { findModel, type Model, models } from './catalogue';
import { moveClock, now, resetClock } from './clock';
import { outbox } from './email';
import { acceptShare, acceptTransfer } from './homes';
import { answerJson, isFromThisMachine, readJson } from './http';
import { chooseNextLabels, identifyAs, type LabelCourse, recall, reject } from './identification';
import { notify } from './notifications';
import { answerQuestion } from './questions';
import { notFound, Refusal } from './refusal';
import { seed } from './seed';
import { settings } from './settings';
import { database, db, type Item } from './store';
import {
  addTrouble,
  refuseRefresh,
  resetSwitches,
  setClientVersions,
  type Trouble,
  troubleKinds,
} from './switches';

type Settings = Record<string, unknown>;

const text = (value: unknown) => (typeof value === 'string' && value ? value : undefined);
/**
 * Only real JSON numbers count: the string "2" falls back to the default, while 0 and negative
 * numbers pass through.
 */
const count = (value: unknown, otherwise: number) => (typeof value === 'number' ? value : otherwise);

/**
 * Finds an item by its id, uuid or nickname. If several items have the nickname, the newest one is returned.
 */
function itemCalled(name: unknown): Item {
  // If `find` has no result, `get` receives undefined and finds nothing, so the search goes on to
  // nicknames. `all()` returns a new array, so reversing it leaves the table's order alone.
  // Changed rows keep their place in that order, so the newest item is the one added last.
  const item =
    db.items.get(database.find(String(name))?.uuid) ??
    db.items
      .all()
      .reverse()
      .find(({ nickname }) => nickname === name);
  if (!item) throw notFound();
  return item;
}

/**
 * Finds a model by its maker and number, such as "Tarnwick TW700". Without a name, it returns the model that
 * the backend has already chosen for this item (`identification.model`), or else any model.
 */
function modelCalled(name: string | undefined, item: Item): Model {
  // The maker is the part before the first space, and the rest is the number: "Tarnwick TW 700"
  // gives "Tarnwick" and "TW 700".
  const [maker, ...number] = name?.split(' ') ?? [];
  const model = name
    ? findModel(maker, number.join(' '))
    : (models.find(({ uuid }) => uuid === item.identification?.model) ?? models[0]);
  if (!model) throw notFound();
  return model;
}

const units = { minutes: 60_000, hours: 3_600_000, days: 86_400_000 };

/** The test switches, by name. README.md describes them. */
const switches: Record<string, (parameters: Settings) => unknown> = {
  'expire-token': ({ email }) => {
    // Without an e-mail address, all accounts are affected. If no account is found for the
    // address, `flat()` leaves an empty list and the loop does nothing.
    const accounts = email ? [accountByEmail(String(email)) ?? []].flat() : db.accounts.all();
    for (const account of accounts) endTokens(account, ['auth']);
  },
  'refuse-refresh': ({ refuse }) => refuseRefresh(refuse !== false),
  trouble: ({ kind, times, milliseconds, matching, status }) => {
    if (!troubleKinds.includes(kind as Trouble['kind'])) {
      throw new Refusal(400, `"kind" must be one of ${troubleKinds.join(', ')}.`);
    }
    // With only the kind `delay` given, one request is held for 3 seconds. The other kinds do not
    // wait by default.
    addTrouble({
      kind: kind as Trouble['kind'],
      times: count(times, 1),
      milliseconds: count(milliseconds, kind === 'delay' ? 3000 : 0),
      matching: text(matching),
      status: count(status, 500),
    });
  },
  versions: ({ required, latest }) => setClientVersions({ required: text(required), latest: text(latest) }),
  clock: parameters => {
    // The units add up: 1 day and 2 hours move the clock by 86,400,000 + 7,200,000 = 93,600,000
    // ms. Without parameters the switch just reports the time.
    for (const [unit, length] of Object.entries(units)) moveClock(count(parameters[unit], 0) * length);
    return { now: now().toISOString() };
  },

  labels: ({ courses }) => chooseNextLabels([courses].flat() as LabelCourse[]),
  identify: ({ item, model }) => {
    const namedItem = itemCalled(item);
    notify('presentable_asset', identifyAs(namedItem, modelCalled(text(model), namedItem)));
  },
  reject: ({ item, code }) => {
    reject(itemCalled(item), String(code ?? 'N4'));
  },
  recall: ({ item, title, description }) =>
    recall(itemCalled(item), {
      title: text(title) ?? 'Recalled because of a fire hazard',
      description: text(description) ?? 'Unplug it and ask the maker for a free repair kit.',
    }),
  'answer-question': ({ answer }) => {
    const waiting = db.questions.all().filter(question => !question.answer);
    for (const question of waiting) answerQuestion(question, text(answer) ?? 'Yes, that is quite normal.');
    return { answered: waiting.length };
  },

  'accept-invitation': ({ email }) => {
    const invitations = db.accesses
      .where('recipientEmail', String(email))
      .filter(({ status }) => status === 'pending');
    if (!invitations.length) throw notFound();
    invitations.forEach(acceptShare);
  },
  'accept-transfer': ({ email }) => {
    const transfers = db.transfers.all().filter(transfer => transfer.email === email);
    if (!transfers.length) throw notFound();
    for (const transfer of transfers) acceptTransfer(transfer);
  },

  // Ends the troubles and clock changes but keeps the data, unlike `reset`, which also empties the
  // database and seeds it again.
  calm: () => {
    resetSwitches();
    resetClock();
  },
  reset: ({ household }) => {
    resetSwitches();
    resetClock();
    database.empty();
    seed(household === 'large' ? 'large' : undefined);
  },
};

/**
 * Handles requests from tests. `POST /switches/NAME` runs one of the switches above, with parameters as JSON.
 * `GET /switches/mails` returns the e-mails that a real backend would have sent. These addresses only exist
 * if the setting `TEST_SWITCHES` is 1.
 */
export async function answerSwitch(request: IncomingMessage, response: ServerResponse, path: string) {
  // False tells the caller that the request was not handled here. With the setting off, that goes
  // for every path.
  if (!settings.testSwitches || !path.startsWith('/switches')) return false;
  if (!isFromThisMachine(request))
    throw new Refusal(403, 'The switches only accept requests from this machine.');
  const name = path.slice('/switches/'.length);
  if (request.method === 'GET') {
    answerJson(response, name === 'mails' ? outbox : Object.keys(switches));
    return true;
  }
  const runSwitch = switches[name];
  if (!runSwitch) throw notFound();
  const parameters = await readJson(request);
  // The transaction undoes the row changes of a switch that fails halfway, for example at the
  // second of two transfers. It does not cover state outside the database, such as `troubles`.
  // `reset` runs without one. A switch that returns nothing is answered with an empty object.
  answerJson(
    response,
    (name === 'reset' ? runSwitch(parameters) : database.transaction(() => runSwitch(parameters))) ?? {},
  );
  return true;
}
