/*
 * Seeds one house from top to bottom: providers, then items group by group with their tasks and
 * files, then files and tasks of the home and its groups, and finally two questions. Later steps
 * use records that earlier ones return, such as the plumber who installed the fridge, so the order
 * matters. Dates are given relative to the day of seeding, so that overdue and upcoming tasks look
 * the same whenever it runs. The home's groups and the owner's access to the home must exist
 * before the call.
 */
import { groupsOf } from '../household';
import { recall } from '../identification';
import { answerQuestion, askQuestion } from '../questions';
import { type Account, db, type Home } from '../store';
import {
  changeTask,
  completedDaysAgo,
  daysAgo,
  every,
  inDays,
  plantFile,
  plantItem,
  plantTask,
} from './plant';

/** Fills a home with every kind of item, task and file that the app can show. */
export function furnishAlderLane(home: Home, owner: Account) {
  // Finds a group by its exact name. A renamed or missing group stops the seeding at once, instead
  // of leaving items without a place.
  const group = (name: string) => {
    const match = groupsOf(home).find(other => other.name === name);
    if (!match) throw new Error(`${home.nickname} has no group ${name}`);
    return match;
  };
  // All four providers are stored, but only the first two get a variable, because they are named
  // as installers below. The variables go by position, so a new entry belongs at the end. The rows
  // go straight into the table without the checks of addProvider, which is why empty fields are
  // written out as null.
  const [plumber, electrician] = [
    {
      firstName: 'Rosa',
      lastName: 'Velez',
      companyName: 'Clearpipe Plumbing',
      professionName: 'Plumber',
      mobilePhone: '3035550142',
      officePhone: '3035550140',
      email: 'rosa@clearpipe.example.test',
      website: 'https://clearpipe.example.test',
      note: 'Has a key to the cellar door.',
    },
    {
      firstName: 'Tom',
      lastName: 'Okafor',
      companyName: 'Okafor Electric',
      professionName: 'Electrician',
      mobilePhone: '3035550177',
      officePhone: null,
      email: 'tom@okafor.example.test',
      website: null,
      note: null,
    },
    {
      firstName: 'June',
      lastName: 'Park',
      companyName: null,
      professionName: 'Gardener',
      mobilePhone: '3035550119',
      officePhone: null,
      email: null,
      website: null,
      note: 'Every other Thursday, April to October.',
    },
    {
      firstName: 'Sam',
      lastName: 'Lindgren',
      companyName: null,
      professionName: null,
      mobilePhone: null,
      officePhone: null,
      email: null,
      website: null,
      note: null,
    },
  ].map(provider =>
    db.providers.add({ homePhone: null, otherPhone: null, iphonePhone: null, ...provider, home: home.uuid }),
  );

  // The fullest example of an item. It was installed four days after the purchase (318 - 314). The
  // extra three years are based on the expiration of the first warranty, so they follow that one
  // year and do not overlap it: four years of cover in total.
  const fridge = plantItem(group('Kitchen'), {
    product: 'Quellbridge QRF-2410S',
    nickname: 'Kitchen Fridge',
    label: 'label-refrigerator',
    yearsOld: 1.2,
    bought: {
      daysAgo: 318,
      store: 'Harbor Home Center',
      location: 'Boulder',
      price: '1899.00',
      salesTax: '161.42',
      notes: 'Delivery and haul-away included',
    },
    installed: { daysAgo: 314, by: plumber?.uuid },
    warranty: every(1, 'years'),
    extended: {
      provider: 'Harbor Care',
      duration: every(3, 'years'),
      durationBasis: 'fromExpiration',
      premium: '189.00',
      deductible: '50.00',
      notes: 'Covers parts and labor',
    },
    receipt: 'receipt-harbor',
    photos: ['photo-kitchen'],
  });
  // No plantTask call here creates this task, so it has to come with the planted product, and the
  // title has to match. The numbers fit together: the completions are 182 days apart, and 182 days
  // after the last one, 188 days ago, was 6 days ago. The task is therefore overdue.
  changeTask(fridge, 'Replace the water filter', {
    due: inDays(-6),
    completions: completedDaysAgo(370, 188),
  });
  // Kept in a variable, like the video below, because the vacuuming task lists both by uuid. For a
  // note, the third argument is the text itself; the video and the product get a path there.
  const filterNote = plantFile(
    fridge,
    'note',
    'The filter needs a quarter turn to the left. Keep a towel ready!',
    'How to get the filter out',
    { shareStatus: 'pending' },
  );
  const quietVideo = plantFile(fridge, 'video', '/videos/home/quiet-fridge', 'Making the fridge quieter', {
    shareStatus: 'pending',
  });
  plantFile(fridge, 'product', '/shop/egg-tray', 'Egg tray that fits', {
    shareStatus: 'pending',
  });
  // Planted after the note and the video, whose uuids it needs.
  plantTask(fridge, 'Vacuum behind the fridge', {
    due: inDays(12),
    repeat: every(6, 'months'),
    duration: every(15, 'minutes'),
    difficulty: 'simple',
    contents: [quietVideo.uuid, filterNote.uuid],
  });

  // An expired warranty: one year of cover, but bought 1380 days ago.
  plantItem(group('Kitchen'), {
    product: 'Quellbridge QST-30G',
    yearsOld: 4,
    bought: { daysAgo: 1380, store: 'Harbor Home Center', price: '949.00' },
    warranty: every(1, 'years'),
  });
  const dishwasher = plantItem(group('Kitchen'), { product: 'Ostrevar OV-D14P', yearsOld: 7.5 });
  // Due on the day of seeding, 30 days after the last completion.
  changeTask(dishwasher, 'Rinse the filter', { due: inDays(0), completions: completedDaysAgo(92, 61, 30) });
  plantItem(group('Kitchen'), {
    product: 'Pemberlune Brio12T',
    nickname: 'Morning Coffee',
    bought: { daysAgo: 96, store: 'Copper Kettle', price: '129.00' },
    warranty: every(2, 'years'),
    photos: ['photo-counter'],
  });
  plantItem(group('Kitchen'), { product: 'Hobbleforth HF-M20', yearsOld: 9.2 });
  // Only a kind and a nickname, for an item whose product is not known.
  plantItem(group('Kitchen'), { kind: 'Toaster', nickname: "Grandma's toaster" });
  // Neither a product nor a kind: this item stands for a label that was rejected. The rejection
  // code goes with that status.
  plantItem(group('Kitchen'), {
    nickname: 'New range hood',
    label: 'label-unknown',
    transcriptionStatus: 'rejected',
    rejectionCode: 'N6',
    createdAt: daysAgo(3).toISOString(),
  });

  const washer = plantItem(group('Laundry'), {
    product: 'Wrenmoor WM4500HW',
    label: 'label-washer',
    yearsOld: 3.5,
    bought: { daysAgo: 1210, store: 'Harbor Home Center', price: '899.00' },
    warranty: every(1, 'years'),
    receipt: 'receipt-washer',
  });
  // The last completion was 27 days ago and the next is due in 3, which keeps the rhythm of about
  // 30 days set by the earlier ones.
  changeTask(washer, 'Run a cleaning cycle', { due: inDays(3), completions: completedDaysAgo(88, 58, 27) });
  const dryer = plantItem(group('Laundry'), { product: 'Wrenmoor DM4500HG', yearsOld: 3.5 });
  // A bare file name, unlike the path given for the fridge's video.
  plantFile(dryer, 'video', 'clip.mp4', 'The squeaking noise');
  const vacuum = plantItem(group('Laundry'), { product: 'Dustinghall DH-V11', yearsOld: 2 });
  // Long overdue: 115 days since the only completion, and 21 days past the due date.
  changeTask(vacuum, 'Wash the filter', { due: inDays(-21), completions: completedDaysAgo(115) });

  plantItem(group('Garage'), { product: 'Mowbrindle MB-21S', yearsOld: 6, photos: ['photo-garden'] });
  plantItem(group('Garage'), { product: 'Doorvolk DV-850', yearsOld: 11 });
  // Has a purchase and a serial number but no age. Of the two years of warranty, 730 - 210 = 520
  // days are left if counted from the purchase.
  const bicycle = plantItem(group('Garage'), {
    product: 'Velocrane VC-City7',
    nickname: "Ada's bike",
    serialNumber: 'VC7-20914',
    bought: { daysAgo: 210, store: 'Spoke & Chain', location: 'Pearl Street', price: '780.00' },
    warranty: every(2, 'years'),
  });
  changeTask(bicycle, 'Oil the chain', { due: inDays(5), completions: completedDaysAgo(56) });
  // The word lifetime takes the place of a duration, so this warranty has no number of years to
  // count down.
  plantItem(group('Garage'), {
    product: 'Torquevane TQ18-D3',
    label: 'label-drill',
    bought: { daysAgo: 700, store: 'Bolt & Board', price: '189.00' },
    warranty: 'lifetime',
  });
  plantItem(group('Garage'), { product: 'Boltimere BM-3500', yearsOld: 3 });
  plantItem(group('Garage'), { product: 'Snowlarch SL-24', yearsOld: 5 });

  plantItem(group('Living Room'), {
    product: 'Lounsbeck Fjell-3',
    nickname: 'The teal sofa',
    bought: { daysAgo: 540, store: 'Nest & Nook', price: '1450.00' },
    warranty: every(5, 'years'),
    photos: ['photo-living-room'],
  });
  plantItem(group('Living Room'), { product: 'Lounsbeck Lull-R', nickname: 'Reading chair' });
  plantItem(group('Living Room'), { product: 'Oakenquill OQ-Long' });
  plantItem(group('Living Room'), { kind: 'Lamp' });
  // The counterpart to the fridge's extended warranty: these two years are based on the purchase,
  // so they overlap the first year. At 690 days the first year is over, and about 40 days of the
  // extended cover remain.
  plantItem(group('Electronics'), {
    product: 'Luminquist LQ65-U7',
    label: 'label-television',
    yearsOld: 1.9,
    bought: { daysAgo: 690, store: 'Volt Avenue', price: '1099.00', salesTax: '93.42' },
    warranty: every(1, 'years'),
    extended: {
      provider: 'Volt Avenue Protect',
      duration: every(2, 'years'),
      durationBasis: 'fromPurchase',
      premium: '99.00',
    },
    receipt: 'receipt-volt',
  });
  plantItem(group('Electronics'), { product: 'Vexoray VX-R60', yearsOld: 8 });
  plantItem(group('Electronics'), { product: 'Pixenholt PX-M5', nickname: 'Travel camera' });
  // A purchase without a store.
  plantItem(group('Office'), {
    product: 'Deskarrow DA-14P',
    nickname: 'Work laptop',
    yearsOld: 2.4,
    bought: { daysAgo: 860, price: '1349.00' },
    warranty: every(1, 'years'),
  });
  // The usual warranty of this monitor is about to end. It is counted from the date of manufacture.
  plantItem(group('Office'), { product: 'Deskarrow DA-M27', yearsOld: 2.8 });
  plantItem(group('Office'), { product: 'Inkelby IB-4300W', yearsOld: 5.5 });

  // The warranty is written out in full because its ten years are based on the installation, not
  // on the age. With the installation 2850 days ago, about 800 of 3650 days are left.
  const furnace = plantItem(group('Mechanical'), {
    product: 'Embervoll EV96-080',
    label: 'label-furnace',
    yearsOld: 8,
    installed: { daysAgo: 2850 },
    warranty: { duration: every(10, 'years'), durationBasis: 'fromInstallation', isForLife: false },
  });
  changeTask(furnace, 'Change the air filter', {
    due: inDays(1),
    completions: completedDaysAgo(290, 197, 95),
  });
  plantItem(group('Mechanical'), {
    product: 'Embervoll EVW-50G',
    label: 'label-water-heater',
    yearsOld: 11.7,
    photos: ['photo-cellar'],
  });
  // The second use of a stored provider as installer, here the electrician.
  plantItem(group('Mechanical'), {
    product: 'Draughtley DL-36K',
    yearsOld: 6.3,
    installed: { daysAgo: 2200, by: electrician?.uuid },
  });
  plantItem(group('Mechanical'), {
    product: 'Kilnarrow KN-S10',
    nickname: 'Hall smoke alarm',
    yearsOld: 9.7,
  });

  plantItem(group('Plants & Trees'), { kind: 'Fruit Tree', nickname: 'Apple tree' });
  plantItem(group('Plants & Trees'), { kind: 'House Plant', nickname: 'Monstera' });
  plantItem(group('Building Finishes'), { product: 'Umberlyne UL-207', nickname: 'Hallway green' });
  plantItem(group('Building Finishes'), { product: 'Oakenquill OQ-Plank7', nickname: 'Bedroom floor' });
  plantItem(group('Personal'), { product: 'Harpenwell HW-Folk12', nickname: 'Guitar' });
  // Close to the end of its warranty: 730 - 660 leaves 70 days, counted from the purchase.
  plantItem(group('Personal'), {
    product: 'Tickmarrow TM-38',
    bought: { daysAgo: 660, price: '340.00' },
    warranty: every(2, 'years'),
  });
  const monitor = plantItem(group('Everything Else'), { product: 'Cribberley CB-M200' });
  recall(monitor, {
    title: 'Baby monitors recalled: the cable may loosen',
    description: 'Check the cable and ask for a new one.',
  });
  // The recall is read back through its item, so this has to come after the call above. Changing
  // the status gives the home a recall that has already been confirmed.
  const [answered] = db.recalls.where('item', monitor.uuid);
  if (answered) db.recalls.change(answered, { status: 'confirmed' });
  plantItem(group('Everything Else'), { product: 'Cribberley CB-Stroll2' });
  // An identification still in progress: the maker and model number are given as text instead of a
  // product, and the model and rejection code are both null. It ends two days after the seeding.
  plantItem(group('Everything Else'), {
    manufacturerName: 'Brindlemoor',
    modelNumber: 'X-200',
    transcriptionStatus: 'pending',
    identification: { endsAt: inDays(2), model: null, rejectionCode: null },
    createdAt: daysAgo(0).toISOString(),
  });

  // Files and tasks of the home itself and of its groups

  plantFile(home, 'image', 'photo-house', 'Front of the house');
  // The same picture as on the lawn mower above; one file can serve several records.
  plantFile(home, 'image', 'photo-garden', 'The garden in June');
  plantFile(home, 'document', 'inspection-report.pdf', 'Inspection report');
  plantFile(home, 'document', 'insurance-policy.pdf', 'Home insurance policy');
  plantFile(home, 'receipt', 'receipt-roof', 'Roof repair');
  plantFile(
    home,
    'note',
    'The main water valve is behind the shelf in the cellar. Turn it to the right to close.',
    'Where the water valve is',
  );
  plantFile(home, 'video', '/videos/home/getting-ready-for-winter', 'Getting the house ready for winter');
  plantFile(group('Kitchen'), 'image', 'photo-kitchen', 'After the new counters');
  plantFile(group('Kitchen'), 'note', 'Counters: seal once a year. Colour of the wall: UL-114.', 'Materials');
  // The inspection report again, under another title and in a group instead of the home.
  plantFile(group('Garage'), 'document', 'inspection-report.pdf', 'Door adjustment');

  // Overdue by 2 days: the last completion was 185 days ago, and the six months were over after
  // about 183.
  plantTask(home, 'Clean the gutters', {
    due: inDays(-2),
    repeat: every(6, 'months'),
    duration: every(2, 'hours'),
    difficulty: 'hard',
    description: 'Start at the downspout. Have somebody hold the ladder.',
    completions: completedDaysAgo(185),
  });
  plantTask(home, 'Renew the home insurance', { due: inDays(34), repeat: every(1, 'years') });
  // Only a title, as an example of a task without a due date or repetition.
  plantTask(home, 'Find a good painter');
  // A one-time task that is finished: completed 41 days ago, one day before it was due, and not
  // repeated.
  plantTask(home, 'Register with the new trash service', {
    due: inDays(-40),
    completions: completedDaysAgo(41),
  });
  plantTask(group('Kitchen'), 'Seal the counters', {
    due: inDays(20),
    repeat: every(1, 'years'),
    duration: every(45, 'minutes'),
    difficulty: 'medium',
  });
  plantTask(group('Garage'), 'Sort out the paint cans', { due: inDays(6), difficulty: 'simple' });

  // Questions to experts

  const question = askQuestion(owner, {
    text: 'The burner lights but goes out after a few seconds. What can I check?',
    itemId: furnace.uuid,
  });
  // Answering also notifies the owner. The question is not marked as seen, so the furnace starts
  // with an unread reply.
  answerQuestion(
    question,
    'That is nearly always a dirty flame sensor. Switch the furnace off, take the sensor out (one screw) and rub it clean with fine steel wool.',
  );
  // Left without an answer, so that questionsAbout returns it to the owner but to no other user.
  askQuestion(owner, { text: 'Can the ice maker be turned off for the summer?', itemId: fridge.uuid });
}
