/*
 * Fills the store with sample accounts, homes, shares, questions and notifications. `seed` does
 * this in one transaction and creates the accounts first, because the referral, the homes and the
 * notifications need them. It then either hands over to the large household or builds the small
 * homes with the helpers below. `isSeeded` looks for the owner account that `seed` creates, and
 * the seed script asks it before it calls `seed`.
 */
import { accountByEmail, blankAccount, hashPassword } from '../accounts';
import { models, productsOf } from '../catalogue';
import { createGroup } from '../groups';
import { acceptShare, createHome, requestTransfer, shareHome } from '../homes';
import { groupsOf, itemsIn } from '../household';
import { blankQuestion } from '../questions';
import { settings } from '../settings';
import { type Account, type Address, database, db, type Home } from '../store';
import { furnishAlderLane } from './alderLane';
import { buildLargeHousehold } from './largeHousehold';
import { daysAgo, every, inDays, plantFile, plantItem, plantTask } from './plant';

const address = (street1: string, locality: string, region: string, postalCode: string): Address => ({
  street1,
  street2: null,
  locality,
  region,
  postalCode,
  country: 'USA',
});

/** Creates everything that the app's screens can show, and an account for each way of using the app. */
export function seed(household?: 'large') {
  // One hash serves all accounts, so the hashing runs once, before the transaction takes the write
  // lock.
  const passwordHash = hashPassword(settings.seedPassword);
  const account = (name: string, fields: Partial<Account> = {}) =>
    db.accounts.add({
      ...blankAccount,
      email: `${name}@example.test`,
      passwordHash,
      verified: true,
      ...fields,
    });

  // An error anywhere inside, such as `plantItem` throwing for a product that the catalogue lacks,
  // undoes all rows. `isSeeded` then stays false and the seed can run again.
  database.transaction(() => {
    const pro = account('pro', {
      firstName: 'Marcus',
      lastName: 'Bell',
      professionName: 'Real estate agent',
      companyName: 'Bell & Daughters Homes',
      tagLine: 'We stay after the keys are yours.',
      website: 'https://bell-homes.example.test',
      officePhone: '303-555-0160',
      mobilePhone: '303-555-0161',
      address: address('4 Market Square', 'Boulder', 'CO', '80302'),
      personImageLink: '/pictures/person-marcus.jpg',
      companyImageLink: '/pictures/company-bell.jpg',
      proReferralLinkPath: '3035550160',
    });
    const owner = account('owner', { firstName: 'Ada', lastName: 'Marlow', mobilePhone: '303-555-0123' });
    account('new');
    account('reader', { firstName: 'Noah', lastName: 'Reyes' });
    account('unverified', { verified: false });
    const anonymous = account('anonymous', { anonymous: true });

    db.referrals.add({ referrer: pro.uuid, referee: owner.uuid, kind: 'pro' });
    addAnsweredQuestions();

    if (household === 'large') {
      buildLargeHousehold(owner);
      // Leaves only the callback, so the transaction still commits the accounts, the referral and
      // the questions. The homes, shares and notifications below are skipped.
      return;
    }
    const alderLane = createHome(owner, address('12 Alder Lane', 'Boulder', 'CO', '80302'), 'Alder Lane');
    furnishAlderLane(alderLane, owner);
    // Must follow `furnishAlderLane`: the notifications are made from the items and tasks that the
    // home has by now.
    addPastNotifications(owner, alderLane);
    acceptShare(
      shareHome(owner, alderLane.id, {
        email: 'reader@example.test',
        firstName: 'Noah',
        lastName: 'Reyes',
        shareType: 'read_only',
      }),
    );
    // Unlike the share above, this one isn't passed to `acceptShare`, and no account is seeded for
    // its address, so the data also holds an invitation that nobody has answered.
    shareHome(owner, alderLane.id, {
      email: 'iris@example.test',
      firstName: 'Iris',
      lastName: 'Marlow',
      shareType: 'full_access',
    });

    furnishCabin(
      createHome(owner, address('88 Pine Point Road', 'Minneapolis', 'MN', '55401'), 'Lake Cabin'),
      owner,
    );

    const office = createHome(pro, address('4 Market Square', 'Boulder', 'CO', '80302'), 'The Office');
    plantInto(office, 'Office', 'Inkelby IB-2100');
    const flat = createHome(
      anonymous,
      { locality: 'Denver', region: 'CO', country: 'USA' },
      'MY HOME IN DENVER',
    );
    plantInto(flat, 'Kitchen', 'Tarnwick TW700');
    plantInto(flat, 'Laundry', 'Tidewhisk TD-8L');
  });
}

/**
 * Adds a product to the first group with exactly this name. The group must exist already: if the
 * home has none, nothing is added and no error appears, whereas an unknown product makes
 * `plantItem` throw.
 */
function plantInto(home: Home, groupName: string, product: string) {
  const group = groupsOf(home).find(({ name }) => name === groupName);
  if (group) plantItem(group, { product });
}

function furnishCabin(home: Home, owner: Account) {
  plantInto(home, 'Kitchen', 'Ostrevar OV-F320');
  plantInto(home, 'Kitchen', 'Hobbleforth HF-C10');
  plantInto(home, 'Mechanical', 'Kilnarrow KN-T160');
  plantInto(home, 'Garage', 'Hedgerell HG-C16');
  const examples = createGroup(home, 'Examples');
  // `createGroup` gets only a home and a name here, so the sample mark is set afterwards. The item
  // below carries its own mark, as `plantItem` doesn't copy the group's.
  db.groups.change(examples, { sample: true });
  plantItem(examples, { product: 'Quellbridge QDW-24T', nickname: 'Example dishwasher', sample: true });
  plantFile(examples, 'image', 'photo-kitchen', 'Example photo');
  plantFile(home, 'image', 'photo-cabin', 'The cabin from the lake');
  plantTask(home, 'Drain the pipes before the frost', {
    due: inDays(70),
    repeat: every(1, 'years'),
    difficulty: 'medium',
  });
  requestTransfer(owner, home.id, {
    email: 'cousin.pete@example.test',
    firstName: 'Pete',
    lastName: 'Marlow',
  });
}

/** Adds more notifications than the app loads at once. */
function addPastNotifications(owner: Account, home: Home) {
  // Items that are still pending or were rejected are left out, because the message below says
  // that the item is ready.
  const items = itemsIn(home).filter(({ transcriptionStatus }) => transcriptionStatus === 'complete');
  for (let index = 0; index < 130; index += 1) {
    // Steps of 7 mix the items: with 10 items the order is 0, 7, 4, 1, 8 and so on. If the number
    // of items is a multiple of 7, only some get a turn.
    const item = items[(index * 7) % items.length];
    // Without items, the remainder by zero is NaN and the lookup gives undefined, so no
    // notification is added.
    if (!item) return;
    const [task] = db.tasks.where('parent', item.uuid);
    // Every third notification (index 0, 3, 6) is about the item even if it has a task. Items
    // without a task get no other type.
    const isTask = task && index % 3 !== 0;
    // The newest comes first: index 0 is 2 days old and index 129 is 389 days old. The first five
    // are unread.
    db.notifications.add({
      account: owner.uuid,
      type: isTask ? 'task_due' : 'presentable_asset',
      message: isTask
        ? `Due today: ${task.title}`
        : `${item.nickname ?? item.tagName} is ready: see its manuals, parts and videos.`,
      isRead: index > 4,
      home: home.uuid,
      group: item.group,
      item: item.uuid,
      task: isTask ? task.uuid : null,
      due: isTask ? daysAgo(index * 3 + 2).toISOString() : null,
      question: null,
      createdAt: daysAgo(index * 3 + 2).toISOString(),
    });
  }
}

/** Questions that other users have asked, by kind of item. They are added to every model of that kind. */
const answeredQuestions: Record<string, [question: string, answer: string, parts?: string[]][]> = {
  Refrigerator: [
    [
      'Water is leaking under the crisper drawers. Why?',
      'The defrost drain is frozen. Pour a cup of warm water into the drain hole behind the drawers.',
      ['Crisper drawer', 'Door gasket', 'Water filter'],
    ],
    ['How cold should it be?', 'Set the fridge to 37 °F (3 °C) and the freezer to 0 °F (-18 °C).'],
    [
      'The door pump hisses when I close it.',
      'That is air rushing in to even out the pressure. It is normal.',
    ],
  ],
  'Clothes Dryer': [
    [
      'It takes two cycles to dry a load.',
      'Clean the lint screen with soapy water and check that the vent flap outside opens.',
    ],
    [
      'What squeaks when the drum turns?',
      'Most often the idler pulley. It costs little and takes half an hour.',
    ],
  ],
  Dishwasher: [
    [
      'There is water standing in the bottom.',
      'Clean the filter cup first, then check the drain hose for a kink.',
    ],
  ],
  Furnace: [['Which way does the filter go in?', 'The arrow on the frame points towards the furnace.']],
  Television: [
    ['Why does the picture look too smooth?', 'Switch off "motion smoothing" in the picture menu.'],
  ],
};

function addAnsweredQuestions() {
  // Counts on across all models, so no two of these questions share a number. It is raised before
  // use: the first question gets 1001.
  let number = 1000;
  for (const model of models) {
    // Kinds without an entry in `answeredQuestions` are skipped. An answer that names no parts
    // gets an empty `products` list.
    for (const [index, [text, answer, parts = []]] of (answeredQuestions[model.tag.name] ?? []).entries()) {
      number += 1;
      // Votes and dates follow from the position: the three refrigerator questions get 24, 15 and
      // 6 votes and were asked 400, 280 and 160 days ago, each answered two days later. A fourth
      // would get -3 votes.
      db.questions.add({
        ...blankQuestion,
        number,
        model: model.uuid,
        userName: ['Lena', 'Chris', 'Amir'][index % 3] ?? null,
        text,
        answer,
        products: productsOf(model.tag).flatMap(({ name, uuid }) => (parts.includes(name) ? uuid : [])),
        votes: 24 - index * 9,
        createdAt: daysAgo(400 - index * 120).toISOString(),
        answeredAt: daysAgo(398 - index * 120).toISOString(),
      });
    }
  }
}

/**
 * The address must match the one that `seed` builds from the name 'owner'. One account is enough
 * as a sign, since the transaction keeps either everything or nothing.
 */
export const isSeeded = () => accountByEmail('owner@example.test') !== undefined;
