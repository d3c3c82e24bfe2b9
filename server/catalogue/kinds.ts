/*
 * Holds the hand-written list of product kinds that the rest of the catalogue is built on, with
 * the shapes of its entries and four small helpers for periods of time. The list is plain data,
 * evaluated once at load. The index module of the catalogue turns each kind into a tag, its parts
 * into products and its videos into contents, and keeps the kind itself on the tag. Names, keys
 * and uuids are therefore more than labels: ids, links and lookups are derived from them, and
 * changing one changes what is derived.
 */
import type { Period } from '../store';

/**
 * One recurring job for a kind of product. Unlike parts and videos, a job gets no row, id or uuid
 * of its own in the catalogue index; it is reached through the kind on a tag. A job is thus told
 * apart only by its kind and its title or its place in the list. All fields but the part are
 * required, so the compiler reports a job that lacks, say, its interval.
 */
export interface Care {
  /**
   * Written as a short instruction, and different for each job within one kind. It has no link to
   * the video titles, even where they are close: the refrigerator has the job 'Replace the water
   * filter' and the video 'How to replace the water filter', and no code here connects the two.
   * Rewording one leaves the other as it is.
   */
  title: string;
  /**
   * Carries the steps and also the warnings, such as unplugging the dryer first; no separate field
   * holds these, so keep them when shortening a text. Conditions that do not fit the interval
   * stand here too. 'Check the hoses' comes up once a year, while the advice to replace the hoses
   * every five years exists only as words and sets no second interval.
   */
  description: string;
  /**
   * The time from one turn of the job to the next, in weeks, months or years in the present list.
   * The unit matters as well as the number: weeks(4) is 28 days, which comes to about 13 turns a
   * year, while months(1) gives 12. Replacing one by the other therefore shifts the dates a little
   * further with each turn.
   */
  every: Period;
  /**
   * The working time of one turn, given in minutes throughout the list, from 2 for testing the
   * smoke alarm to 90 for pruning the tree. An hour is written as minutes(60). Waiting is not
   * counted: washing the vacuum cleaner's filter has 5 minutes, although its description asks for
   * a whole day of drying.
   */
  takes: Period;
  /**
   * A closed set, so the compiler refuses any other word. The level is chosen by hand and does not
   * follow from the time a job takes: sharpening the mower blade is 'hard' at 40 minutes, pruning
   * a tree is 'medium' at 90, and a job of 30 minutes is 'simple' for the stove but 'medium' for
   * the air conditioner.
   */
  difficulty: 'simple' | 'medium' | 'hard';
  /** One of the kind's parts. */
  part?: string;
}

/** What is true of all refrigerators, all sofas and so on. */
export interface Kind {
  /**
   * Becomes the uuid of the tag, in place of one made from the name, so a kind can be renamed and
   * its tag keeps its identity. It must be unique, because the index stores rows by uuid and a
   * second kind with the same value would replace the first there. Changing it also changes the
   * uuids of the tag's picture and videos, which are made from the uuid of their parent. Treat it
   * as fixed once anything refers to it.
   */
  uuid: string;
  /** Names its picture and its icon. */
  key: string;
  /**
   * Shown as the name of the tag and also used as a key. The lists of models in brands refer to a
   * kind by its name or an alias, without regard to case, and loading fails if neither matches, so
   * rename a kind in both places. The uuids of its products are made from this name as well:
   * renaming 'Stove' would give its 'Oven rack' a new uuid, though the uuid of the tag stays.
   */
  name: string;
  /**
   * Further words that lead to the same tag, both in the exact lookup and in the search. Case does
   * not matter, as both sides are lowered before they are compared. An alias must not equal a name
   * or alias of another kind, because the exact lookup keeps one tag per word. Sharing a beginning
   * is fine: 'range' alone resolves to Stove, while a search for it lists Stove and then Exhaust
   * Hood, whose alias is 'range hood'.
   */
  aliases?: string[];
  /** The group in which a home usually has one. */
  suggestedIn?: string;
  /** Years that one usually lasts; from, to. */
  life?: [number, number];
  /** Years of the maker's usual warranty. */
  warranty?: number;
  /** Such products have no safety recalls. */
  notMonitored?: boolean;
  /**
   * Each name becomes a product whose uuid is made from the kind's name and this one. Names must
   * therefore differ within a kind but may recur in others: 'Battery' of the laptop and 'Battery'
   * of the camera are two products. A job that needs a part repeats its name exactly, such as 'Air
   * filter 16 x 25' for the furnace. Both are plain strings, so the compiler does not notice when
   * only one of them is changed. Without this field the kind has no products.
   */
  parts?: string[];
  /**
   * Each title becomes a content of the tag, listed after its picture in the order given here. The
   * link is made from key and title: 'Levelling a shaking washer' leads to
   * /videos/washer/levelling-a-shaking-washer, so rewording a title moves its link. Titles must
   * differ within a kind, and also between kinds with the same key, as their links would otherwise
   * be equal. 'Product picture' is taken, because the picture is stored under that name with the
   * same parent.
   */
  videos?: string[];
  /**
   * Left out where a kind has no regular jobs, as with the toaster, so readers must allow for
   * undefined. Several jobs run independently, each with its own interval: the washing machine has
   * a monthly cleaning cycle and a yearly check of the hoses.
   */
  care?: Care[];
}

/**
 * These four helpers must stand above kinds. They are constants, and the list calls them while it
 * is being built, so moving them below it would raise a ReferenceError at load. Years of life and
 * warranty are bare numbers and do not pass through here; expectedLife in the index adds the unit
 * to the former.
 */
const years = (value: number): Period => ({ unit: 'years', value });
/**
 * Keeps the unit as written and converts nothing: months(12) and years(1) would be two different
 * values, although they mean the same span. Code that compares periods has to look at the unit as
 * well as the number.
 */
const months = (value: number): Period => ({ unit: 'months', value });
/**
 * Used for a rhythm that should keep to the same weekday, which months cannot do: four weeks after
 * a Monday is a Monday again.
 */
const weeks = (value: number): Period => ({ unit: 'weeks', value });
/**
 * Used for the length of jobs, not for intervals. As with the other helpers, each call returns a
 * new object, so changing the period of one job cannot alter another that has the same number.
 */
const minutes = (value: number): Period => ({ unit: 'minutes', value });

/**
 * The order counts: tags, suggestions for a group and search results of equal rank follow it. The
 * headings within the list only help the reader; suggestedIn alone decides where a kind is
 * offered. Fruit Tree stands under Lawn & Garden but is suggested for 'Plants & Trees', and
 * Exhaust Hood stands under Kitchen but is suggested nowhere. A key may recur where kinds share a
 * picture, as Furnace and HVAC do, but a uuid may not. A kind without life, such as Art, has null
 * as its expected life.
 */
export const kinds: Kind[] = [
  // Kitchen
  {
    uuid: '579aba41-32a7-4898-8199-025ea716a741',
    key: 'refrigerator',
    name: 'Refrigerator',
    aliases: ['fridge', 'icebox'],
    suggestedIn: 'Kitchen',
    life: [14, 17],
    warranty: 1,
    parts: [
      'Water filter',
      'Door gasket',
      'Crisper drawer',
      'Ice maker assembly',
      'Shelf bin',
      'LED light board',
    ],
    videos: ['How to replace the water filter', 'Cleaning the condenser coils', 'When the ice maker stops'],
    care: [
      {
        title: 'Replace the water filter',
        description:
          'Turn the old filter a quarter to the left, pull it out and push the new one in. Let two jugs of water run through before you drink.',
        every: months(6),
        takes: minutes(7),
        difficulty: 'simple',
        part: 'Water filter',
      },
      {
        title: 'Clean the condenser coils',
        description:
          'Unplug the refrigerator, take off the grille at the bottom and vacuum the dust from the coils.',
        every: years(1),
        takes: minutes(25),
        difficulty: 'medium',
      },
    ],
  },
  {
    uuid: '579aba41-663f-4a94-8e80-29499f7a82ae',
    key: 'stove',
    name: 'Stove',
    aliases: ['range', 'cooker'],
    suggestedIn: 'Kitchen',
    life: [13, 16],
    warranty: 1,
    parts: ['Burner knob', 'Oven rack', 'Surface element', 'Oven light bulb'],
    videos: ['Cleaning the burners', 'Calibrating the oven temperature'],
    care: [
      {
        title: 'Deep-clean the burners',
        description: 'Let everything cool, lift off the grates and soak them in warm water with dish soap.',
        every: months(3),
        takes: minutes(30),
        difficulty: 'simple',
      },
    ],
  },
  {
    uuid: '579aba41-13af-49e5-a47e-7f3c4f15e43f',
    key: 'dishwasher',
    name: 'Dishwasher',
    suggestedIn: 'Kitchen',
    life: [9, 12],
    warranty: 1,
    parts: ['Lower spray arm', 'Rack roller', 'Filter cup', 'Door latch'],
    videos: ['Cleaning the filter', 'Loading it the right way'],
    care: [
      {
        title: 'Rinse the filter',
        description: 'Take out the lower rack, twist the filter out and rinse it under warm water.',
        every: months(1),
        takes: minutes(5),
        difficulty: 'simple',
      },
    ],
  },
  {
    uuid: '579aba41-6919-4790-9898-270a17a55574',
    key: 'coffee-maker',
    name: 'Coffee Maker',
    aliases: ['coffee machine', 'espresso machine'],
    suggestedIn: 'Kitchen',
    life: [5, 8],
    warranty: 2,
    parts: ['Glass carafe', 'Charcoal filter', 'Drip tray'],
    videos: ['Descaling in ten minutes'],
    care: [
      {
        title: 'Descale the coffee maker',
        description: 'Run one cycle with equal parts of white vinegar and water, then two with clear water.',
        every: months(2),
        takes: minutes(15),
        difficulty: 'simple',
      },
    ],
  },
  {
    uuid: '579aba41-285d-417f-9e4b-c5ef96fef07e',
    key: 'garbage-disposal',
    name: 'Garbage Disposal',
    suggestedIn: 'Kitchen',
    life: [8, 12],
    warranty: 2,
    parts: ['Splash guard', 'Sink flange'],
    videos: ['Freeing a jammed disposal'],
  },
  {
    uuid: '579aba44-b13f-431f-a44b-c7e31229e4c9',
    key: 'microwave',
    name: 'Microwave',
    suggestedIn: 'Kitchen',
    life: [8, 10],
    warranty: 1,
    parts: ['Glass turntable', 'Grease filter', 'Turntable ring'],
    videos: ['Steam-cleaning the inside'],
  },
  {
    uuid: '579aba44-ed9a-4660-b118-af009531676c',
    key: 'blender',
    name: 'Blender',
    suggestedIn: 'Kitchen',
    life: [5, 8],
    warranty: 1,
    parts: ['Blade assembly', 'Jar lid'],
  },
  {
    uuid: '579aba41-3b0a-4ed8-a4cc-9641bf980794',
    key: 'range-hood',
    name: 'Exhaust Hood',
    aliases: ['range hood'],
    life: [12, 15],
    warranty: 1,
    parts: ['Mesh grease filter', 'Charcoal filter'],
    care: [
      {
        title: 'Wash the grease filters',
        description: 'Slide the metal filters out and put them in the dishwasher.',
        every: months(3),
        takes: minutes(10),
        difficulty: 'simple',
        part: 'Mesh grease filter',
      },
    ],
  },
  {
    uuid: '579aba41-f316-4c65-9105-ad6c4ed80d1a',
    key: 'oven',
    name: 'Oven',
    aliases: ['wall oven'],
    life: [13, 16],
    warranty: 1,
    parts: ['Oven rack', 'Door hinge'],
  },
  {
    uuid: '5f0c1be2-4c80-4c7f-9a11-2f6f4b6f1a01',
    key: 'toaster',
    name: 'Toaster',
    life: [5, 8],
    warranty: 1,
  },
  { uuid: '5f0c1be2-4c80-4c7f-9a11-2f6f4b6f1a02', key: 'kettle', name: 'Kettle', life: [4, 7], warranty: 1 },

  // Laundry
  {
    uuid: '583c99ea-6cc7-41df-b35c-7d425aa60a2d',
    key: 'washer',
    name: 'Washing Machine',
    aliases: ['washer', 'clothes washer'],
    suggestedIn: 'Laundry',
    life: [10, 13],
    warranty: 1,
    parts: ['Inlet hose', 'Door boot seal', 'Drain pump', 'Detergent drawer'],
    videos: ['Cleaning the drain pump', 'Levelling a shaking washer'],
    care: [
      {
        title: 'Run a cleaning cycle',
        description: 'Run the hottest program with an empty drum and a washer cleaning tablet.',
        every: months(1),
        takes: minutes(5),
        difficulty: 'simple',
      },
      {
        title: 'Check the hoses',
        description: 'Look for bulges and cracks. Replace the hoses every five years.',
        every: years(1),
        takes: minutes(10),
        difficulty: 'simple',
        part: 'Inlet hose',
      },
    ],
  },
  {
    uuid: '583c99ea-686a-4066-9ca3-76c7affb73ed',
    key: 'dryer',
    name: 'Clothes Dryer',
    aliases: ['dryer', 'tumble dryer'],
    suggestedIn: 'Laundry',
    life: [11, 14],
    warranty: 1,
    parts: ['Lint screen', 'Drum belt', 'Heating element'],
    videos: ['Cleaning the vent duct', 'Replacing the drum belt'],
    care: [
      {
        title: 'Clean the vent duct',
        description:
          'Lint in the duct is a fire hazard. Unplug the dryer, pull off the duct and brush it out.',
        every: years(1),
        takes: minutes(45),
        difficulty: 'medium',
      },
    ],
  },
  {
    uuid: '579aba44-4ab6-4e4e-9f20-ee92010f18ad',
    key: 'vacuum-cleaner',
    name: 'Vacuum Cleaner',
    aliases: ['vacuum', 'hoover'],
    suggestedIn: 'Laundry',
    life: [6, 9],
    warranty: 2,
    parts: ['HEPA filter', 'Brush roll', 'Dust bags'],
    videos: ['Clearing a blocked hose'],
    care: [
      {
        title: 'Wash the filter',
        description: 'Rinse it under cold water and let it dry for a whole day before you put it back.',
        every: months(3),
        takes: minutes(5),
        difficulty: 'simple',
        part: 'HEPA filter',
      },
    ],
  },
  {
    uuid: '583c99ea-34f8-4a68-a807-53e33e56e495',
    key: 'washer',
    name: 'Washer-Dryer Combo',
    life: [10, 12],
    warranty: 1,
    parts: ['Lint filter', 'Inlet hose'],
  },

  // Mechanical
  {
    uuid: '579aba41-f860-43e0-9762-596ef8e3b1e6',
    key: 'water-heater',
    name: 'Water Heater',
    aliases: ['boiler', 'hot water tank'],
    suggestedIn: 'Mechanical',
    life: [10, 13],
    warranty: 6,
    parts: ['Anode rod', 'Thermostat', 'Pressure relief valve'],
    videos: ['Flushing the tank', 'Relighting the pilot'],
    care: [
      {
        title: 'Flush the tank',
        description:
          'Turn off power and cold water, connect a garden hose to the drain valve and let the tank run empty until the water is clear.',
        every: years(1),
        takes: minutes(60),
        difficulty: 'medium',
      },
    ],
  },
  {
    uuid: '579aba41-21b3-4acd-9715-f3ba11b5777d',
    key: 'air-conditioner',
    name: 'Air Conditioner',
    aliases: ['ac', 'cooling unit'],
    suggestedIn: 'Mechanical',
    life: [12, 16],
    warranty: 5,
    parts: ['Air filter', 'Fan motor', 'Start capacitor'],
    videos: ['Cleaning the outdoor unit'],
    care: [
      {
        title: 'Clean the outdoor unit',
        description: 'Switch it off, remove leaves and rinse the fins gently from the inside out.',
        every: years(1),
        takes: minutes(30),
        difficulty: 'medium',
      },
    ],
  },
  {
    uuid: '579aba41-03bb-4601-aaba-87a236a665fe',
    key: 'furnace',
    name: 'Furnace',
    aliases: ['heating', 'heater'],
    suggestedIn: 'Mechanical',
    life: [16, 22],
    warranty: 10,
    parts: ['Air filter 16 x 25', 'Flame sensor', 'Igniter', 'Blower belt'],
    videos: ['Changing the air filter', 'Reading the status lights'],
    care: [
      {
        title: 'Change the air filter',
        description: 'Slide the old filter out and the new one in, with the arrow pointing to the furnace.',
        every: months(3),
        takes: minutes(5),
        difficulty: 'simple',
        part: 'Air filter 16 x 25',
      },
    ],
  },
  {
    uuid: '5e286f66-eb1b-4650-a157-e0c7a074f2e0',
    key: 'furnace',
    name: 'HVAC',
    life: [15, 20],
    warranty: 10,
  },
  {
    uuid: '61d4d401-91c8-4f10-a1af-72cddd77d546',
    key: 'air-conditioner',
    name: 'Air Exchanger',
    life: [12, 18],
    warranty: 5,
  },
  {
    uuid: '5f923843-3716-4a33-9ee1-12103df466ec',
    key: 'air-conditioner',
    name: 'Heat Recovery Ventilator (HRV)',
    life: [12, 18],
    warranty: 5,
  },
  {
    uuid: '579aba3e-eb78-410c-82c2-01f874cc6f2f',
    key: 'furnace',
    name: 'Equipment & System',
    life: [10, 20],
  },
  {
    uuid: '5f0c1be2-4c80-4c7f-9a11-2f6f4b6f1a03',
    key: 'smoke-detector',
    name: 'Smoke Detector',
    aliases: ['smoke alarm'],
    life: [8, 10],
    warranty: 5,
    parts: ['9 V battery'],
    care: [
      {
        title: 'Test the smoke alarm',
        description: 'Press the button until it sounds. Change the battery when it chirps.',
        every: months(6),
        takes: minutes(2),
        difficulty: 'simple',
        part: '9 V battery',
      },
    ],
  },
  {
    uuid: '5f0c1be2-4c80-4c7f-9a11-2f6f4b6f1a04',
    key: 'thermostat',
    name: 'Thermostat',
    life: [10, 15],
    warranty: 3,
  },

  // Office
  {
    uuid: '579aba41-2b97-463e-84a8-db23256c6fc6',
    key: 'laptop',
    name: 'Laptop',
    aliases: ['notebook', 'computer'],
    suggestedIn: 'Office',
    life: [4, 6],
    warranty: 1,
    parts: ['USB-C charger', 'Battery'],
    videos: ['Making the battery last'],
  },
  {
    uuid: '579aba41-2936-4442-b2eb-740c6ca0c50b',
    key: 'computer-monitor',
    name: 'Computer Monitor',
    aliases: ['screen', 'display'],
    suggestedIn: 'Office',
    life: [7, 10],
    warranty: 3,
    parts: ['Stand', 'HDMI cable'],
  },
  {
    uuid: '579aba41-7a29-4837-a4c0-e669b51871a8',
    key: 'printer',
    name: 'Printer',
    suggestedIn: 'Office',
    life: [4, 7],
    warranty: 1,
    parts: ['Black cartridge', 'Colour cartridge', 'Paper tray'],
    videos: ['Clearing a paper jam'],
    care: [
      {
        title: 'Print a test page',
        description: 'Ink dries when the printer rests. One colour page a month keeps the nozzles open.',
        every: months(1),
        takes: minutes(2),
        difficulty: 'simple',
      },
    ],
  },

  // Electronics
  {
    uuid: '579aba41-cdee-4acf-9205-f5683e2e5d3b',
    key: 'television',
    name: 'Television',
    aliases: ['tv'],
    suggestedIn: 'Electronics',
    life: [7, 10],
    warranty: 1,
    parts: ['Remote control', 'Wall mount', 'Stand legs'],
    videos: ['Finding the best picture settings'],
  },
  {
    uuid: '579aba47-af84-4ec6-b35c-bd67d821f1f8',
    key: 'stereo',
    name: 'Stereo',
    aliases: ['hi-fi', 'receiver', 'speakers'],
    suggestedIn: 'Electronics',
    life: [10, 15],
    warranty: 2,
    parts: ['Remote control', 'Speaker cable'],
  },
  {
    uuid: '579aba41-c81b-42b6-8a05-b47f085c4669',
    key: 'phone',
    name: 'Cell Phone',
    aliases: ['phone', 'smartphone'],
    suggestedIn: 'Electronics',
    life: [3, 5],
    warranty: 1,
    parts: ['Charger', 'Protective case'],
  },
  {
    uuid: '579aba41-b225-4cb3-b4d7-fa40c9213eae',
    key: 'camera',
    name: 'Camera',
    suggestedIn: 'Electronics',
    life: [6, 10],
    warranty: 2,
    parts: ['Battery', 'Lens cap', 'Memory card'],
  },
  {
    uuid: '5f0c1be2-4c80-4c7f-9a11-2f6f4b6f1a05',
    key: 'game-console',
    name: 'Game Console',
    life: [6, 9],
    warranty: 1,
    parts: ['Controller'],
  },

  // Power tools
  {
    uuid: '579aba41-623f-4ed6-86a0-b17241fee085',
    key: 'air-compressor',
    name: 'Air Compressor',
    suggestedIn: 'Power Tools',
    life: [10, 15],
    warranty: 2,
    parts: ['Air hose', 'Drain valve'],
  },
  {
    uuid: '579aba41-7420-4931-ba2b-74905addbe4f',
    key: 'power-drill',
    name: 'Power Drill',
    aliases: ['drill', 'cordless drill'],
    suggestedIn: 'Power Tools',
    life: [6, 10],
    warranty: 3,
    parts: ['18 V battery', 'Keyless chuck', 'Charger'],
  },
  {
    uuid: '5da54f8b-3142-46c9-b3b3-e1c8f379c873',
    key: 'generator',
    name: 'Generator',
    suggestedIn: 'Power Tools',
    life: [12, 18],
    warranty: 3,
    parts: ['Spark plug', 'Oil filter'],
    care: [
      {
        title: 'Run the generator',
        description: 'Start it and let it run under load for a quarter of an hour, outdoors.',
        every: months(3),
        takes: minutes(20),
        difficulty: 'medium',
      },
    ],
  },
  {
    uuid: '579aba41-06d4-4406-a08e-55be5cb0feea',
    key: 'nailgun',
    name: 'Nail Gun',
    suggestedIn: 'Power Tools',
    life: [8, 12],
    warranty: 2,
  },
  {
    uuid: '579aba44-32d1-4010-81da-bc1d7f0c0847',
    key: 'power-saw',
    name: 'Power Saw',
    aliases: ['circular saw'],
    suggestedIn: 'Power Tools',
    life: [8, 12],
    warranty: 3,
    parts: ['Saw blade', 'Riving knife'],
  },
  {
    uuid: '579aba41-83ff-416a-8342-5a77242a6234',
    key: 'pressure-washer',
    name: 'Pressure Washer',
    suggestedIn: 'Power Tools',
    life: [6, 10],
    warranty: 2,
    parts: ['Spray nozzle set', 'High-pressure hose'],
  },

  // Garage
  {
    uuid: '579aba41-1e45-4c2a-ab88-e891fe71923b',
    key: 'lawn-mower',
    name: 'Lawn Mower',
    aliases: ['mower'],
    suggestedIn: 'Garage',
    life: [8, 11],
    warranty: 2,
    parts: ['Mower blade', 'Air filter', 'Spark plug', 'Grass bag'],
    videos: ['Sharpening the blade', 'Winter storage'],
    care: [
      {
        title: 'Sharpen the blade',
        description: 'Pull the spark plug cap first. A sharp blade cuts the grass instead of tearing it.',
        every: years(1),
        takes: minutes(40),
        difficulty: 'hard',
        part: 'Mower blade',
      },
    ],
  },
  {
    uuid: '583c99ea-b2dc-4a15-ba62-731959666860',
    key: 'lawn-tractor',
    name: 'Lawn Tractor',
    aliases: ['riding mower'],
    suggestedIn: 'Garage',
    life: [10, 15],
    warranty: 3,
  },
  {
    uuid: '579aba3e-fc50-4b28-9725-7380ae98290e',
    key: 'power-tools',
    name: 'Power Tools',
    suggestedIn: 'Garage',
    life: [8, 12],
    warranty: 2,
  },
  {
    uuid: '5859fdf2-b7a0-47d6-9120-bab45a1c182d',
    key: 'sporting-goods',
    name: 'Sporting Goods',
    suggestedIn: 'Garage',
    life: [5, 15],
    notMonitored: true,
  },
  {
    uuid: '579aba41-525e-49b9-8371-f3bef0e488b9',
    key: 'garage-door-opener',
    name: 'Garage Door Opener',
    suggestedIn: 'Garage',
    life: [10, 15],
    warranty: 5,
    parts: ['Remote control', 'Safety sensor'],
    care: [
      {
        title: 'Test the safety sensors',
        description: 'Lay a roll of paper towels under the door and close it. The door must go up again.',
        every: months(6),
        takes: minutes(5),
        difficulty: 'simple',
      },
    ],
  },
  {
    uuid: '579aba68-2f0e-4703-9710-17cc598758b8',
    key: 'bicycle',
    name: 'Bicycle',
    aliases: ['bike'],
    suggestedIn: 'Garage',
    life: [10, 20],
    warranty: 2,
    parts: ['Inner tube', 'Brake pads', 'Chain'],
    videos: ['Fixing a flat tire'],
    care: [
      {
        title: 'Oil the chain',
        description: 'Wipe the chain, put one drop of oil on each link and wipe off what is too much.',
        every: months(2),
        takes: minutes(10),
        difficulty: 'simple',
      },
    ],
  },

  // Lawn & Garden
  {
    uuid: '579aba41-ab90-4357-9a4e-8541458290f3',
    key: 'lawn-trimmer',
    name: 'Lawn Trimmer',
    aliases: ['string trimmer'],
    suggestedIn: 'Lawn & Garden',
    life: [5, 8],
    warranty: 2,
    parts: ['Trimmer line'],
  },
  {
    uuid: '579aba41-b066-4573-a68a-4e8a6c416a05',
    key: 'chainsaw',
    name: 'Chainsaw',
    suggestedIn: 'Lawn & Garden',
    life: [8, 12],
    warranty: 2,
    parts: ['Saw chain', 'Guide bar'],
  },
  {
    uuid: '579aba41-2238-40cc-9be7-caf534a205ab',
    key: 'leaf-blower',
    name: 'Leaf Blower',
    suggestedIn: 'Lawn & Garden',
    life: [6, 10],
    warranty: 2,
  },
  {
    uuid: '579aba41-7556-4129-ab77-3281e01fca94',
    key: 'snowblower',
    name: 'Snowblower',
    suggestedIn: 'Lawn & Garden',
    life: [12, 18],
    warranty: 3,
    parts: ['Shear pins', 'Spark plug'],
  },
  {
    uuid: '579aba44-281f-4d70-bcb2-e0aad354af66',
    key: 'fruit-tree',
    name: 'Fruit Tree',
    suggestedIn: 'Plants & Trees',
    notMonitored: true,
    care: [
      {
        title: 'Prune the tree',
        description: 'Late winter is best. Take out dead, crossing and inward growing branches.',
        every: years(1),
        takes: minutes(90),
        difficulty: 'medium',
      },
    ],
  },
  { uuid: '5f0c1be2-4c80-4c7f-9a11-2f6f4b6f1a06', key: 'plant', name: 'House Plant', notMonitored: true },

  // Pool
  {
    uuid: '579aba44-c262-406d-98be-760c654000cb',
    key: 'pool-pump',
    name: 'Pool Pump',
    suggestedIn: 'Pool',
    life: [8, 12],
    warranty: 3,
    parts: ['Pump basket', 'Shaft seal'],
  },
  {
    uuid: '579aba44-cd65-402a-9068-89d8b09e7b40',
    key: 'pool-filter',
    name: 'Pool Filter',
    suggestedIn: 'Pool',
    life: [8, 12],
    warranty: 3,
    parts: ['Filter cartridge', 'Pressure gauge'],
    care: [
      {
        title: 'Rinse the filter cartridge',
        description: 'Hose it down from top to bottom, between all the folds.',
        every: weeks(4),
        takes: minutes(20),
        difficulty: 'simple',
        part: 'Filter cartridge',
      },
    ],
  },

  // Living Room
  {
    uuid: '579aba65-914f-4065-b830-945b8f05e104',
    key: 'sofa',
    name: 'Sofa',
    aliases: ['couch'],
    suggestedIn: 'Living Room',
    life: [8, 15],
    warranty: 5,
    notMonitored: true,
    parts: ['Seat cushion cover'],
  },
  {
    uuid: '579aba65-8046-4279-8ea1-8c8429331f5a',
    key: 'recliner',
    name: 'Recliner',
    suggestedIn: 'Living Room',
    life: [8, 12],
    warranty: 5,
  },
  {
    uuid: '579aba65-9230-40f0-80c2-acb31718264b',
    key: 'ottoman',
    name: 'Ottoman',
    suggestedIn: 'Living Room',
    life: [8, 15],
    notMonitored: true,
  },
  {
    uuid: '579aba63-656a-4e62-ad26-c6f97227168b',
    key: 'coffee-table',
    name: 'Coffee Table',
    suggestedIn: 'Living Room',
    life: [15, 25],
    notMonitored: true,
  },
  { uuid: '5f0c1be2-4c80-4c7f-9a11-2f6f4b6f1a07', key: 'lamp', name: 'Lamp', life: [10, 20], warranty: 1 },

  // Personal
  {
    uuid: '579aba61-52d7-4cda-ab53-66b6a4a0d216',
    key: 'art',
    name: 'Art',
    aliases: ['painting'],
    suggestedIn: 'Personal',
    notMonitored: true,
  },
  {
    uuid: '579aba67-1f37-4ca9-bba3-1eac8de8237b',
    key: 'musical-instrument',
    name: 'Musical Instrument',
    aliases: ['guitar', 'piano'],
    suggestedIn: 'Personal',
    notMonitored: true,
  },
  {
    uuid: '579aba66-e0a8-4e1c-b211-d91a87fe2692',
    key: 'watch',
    name: 'Watch',
    suggestedIn: 'Personal',
    warranty: 2,
    notMonitored: true,
  },
  {
    uuid: '579aba66-2d7f-40d3-bebf-72330714f543',
    key: 'jewelry',
    name: 'Jewelry',
    aliases: ['ring', 'necklace'],
    suggestedIn: 'Personal',
    notMonitored: true,
  },

  // Building Finishes
  {
    uuid: '579aba44-8018-43d9-aa88-89f372dac36a',
    key: 'paint',
    name: 'Paint',
    suggestedIn: 'Building Finishes',
    life: [5, 10],
    notMonitored: true,
  },
  {
    uuid: '5f0c1be2-4c80-4c7f-9a11-2f6f4b6f1a08',
    key: 'flooring',
    name: 'Flooring',
    life: [15, 30],
    notMonitored: true,
  },

  // Everything Else
  {
    uuid: '579aba60-b42f-413f-b700-f67889393cb9',
    key: 'stroller',
    name: 'Stroller',
    aliases: ['pram', 'buggy'],
    suggestedIn: 'Everything Else',
    life: [4, 8],
    warranty: 2,
    parts: ['Rain cover', 'Front wheel'],
  },
  {
    uuid: '579aba41-e06e-458b-925e-def876120a1a',
    key: 'baby-monitor',
    name: 'Baby Monitor',
    suggestedIn: 'Everything Else',
    life: [3, 6],
    warranty: 1,
    parts: ['Power adapter'],
  },
];
