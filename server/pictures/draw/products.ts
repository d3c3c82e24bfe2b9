/*
 * Builds 3D models out of boxes, balls, tubes and rings, in one table under the name that becomes
 * the picture's file name. Colours, finishes and helpers come first because the table is filled
 * once, when the module loads. For a studio picture, `inStudio` in `index.ts` turns an entry into
 * a scene: `tint` colours ground and wall, and `size` divides the zoom, so 1.05 gives about 4.1
 * instead of 4.3. The photos look up entries by the same names but take only their `parts`.
 * Positions are centres, with y upwards and z towards the viewer.
 */
import type { Part, Vector } from './scene';
import { ball, box, facing, lying, ring, tube } from './shapes';

/**
 * The metal of many models. The stereo writes the same value out, so it does not follow a change
 * here. In the refrigerator the doors and the drawer have this colour in front of a slightly
 * darker body, which makes the seams visible: the drawer ends at 0.175 + 0.15 = 0.325 and the
 * doors start at 0.655 - 0.32 = 0.335, so a strip of 0.01 of the body shows between them. Closing
 * that gap would merge the fronts into one plate.
 */
const steel = '#c4c9ce';
/**
 * Slightly grey, whereas the printer's paper and the thermostat's digits use pure `#ffffff`.
 * `photos.ts` has its own, warmer `white`, so a change here reaches the photos only through the
 * product models. In the smoke detector this is the widest disc, with its front at z 0.07. The
 * next disc is narrower and reaches 0.13, and the smallest reaches 0.155; a disc that did not come
 * further forward than the one behind it would be hidden.
 */
const white = '#f1f2f2';
/**
 * The default for `knobs` and the housing in `screen`, besides many single parts; tyres have their
 * own shade in `wheel`. In the chainsaw, a box of this colour shares its centre with the steel
 * bar. It is longer and higher than the bar (0.9 by 0.16 against 0.86 by 0.13) but thinner (0.012
 * against 0.02), so it shows only as a rim around the steel. Made as thick as the bar or thicker,
 * it would no longer leave the steel in front.
 */
const dark = '#23272c';
/**
 * Nearly black, for dark panes and displays; the light `glass` in `photos.ts` is a separate colour
 * for windows. It is also what `screen` shows when it gets no picture. On the microwave, the pane
 * and the control panel beside it both end at z 0.285 + 0.01 = 0.295, and the keys start exactly
 * there, since they are centred at 0.298 with a depth of 0.006. If the panel moves forward, the
 * keys and the small display must move with it or they sink in.
 */
const glass = '#1b2026';
/**
 * Used by the stereo's speakers and the bicycle's saddle. The flooring lists the same value as
 * plain text and so keeps its colour when this one changes. A speaker's front lies at z 0.18. The
 * dark discs are centred on that plane and stick out by half their depth, to 0.195, and the small
 * inner disc is centred at 0.195 and reaches 0.21. Changing the depth of the speaker box therefore
 * means moving the three discs as well.
 */
const wood = '#a8714a';
/**
 * Colours furniture legs, the coffee table and the paintbrush's handle. In the flooring it is only
 * a fallback for the type checker: the index is (row + 3) % 3, which for the rows -2 to 2 gives 1,
 * 2, 0, 1, 2 and so always finds one of the three colours. The 3 is added because `%` keeps the
 * sign, and -2 % 3 would be -2. The same sign is useful in `row % 2`, which shifts row -1 to the
 * left and row 1 to the right by 0.14.
 */
const oak = '#c99b6a';
/**
 * An accent colour, among others for the drill, the saw and the bicycle's frame. The sofa has two
 * greens of its own that do not follow this one. In each bicycle wheel the spokes are tubes of
 * 0.54 that run through the hub from rim to rim, so the four angles 0, 45, 90 and 135 look like
 * eight spokes; 180 would only cover the first one again. Rims, spokes and hub share one centre,
 * at x -0.42 or 0.42 and y 0.32.
 */
const teal = '#23a69c';
/**
 * Colours the nail gun, the chainsaw and small buttons, and the large ball of the sporting goods.
 * That ball's seams are three thin rings with the ball's own centre and diameter of 0.62. One is
 * left unturned, one is turned by 90 degrees about y and one by 90 about x, so each lies in
 * another plane. The rings carry their own copies of the position and size, so moving or resizing
 * the ball means changing all three.
 */
const orange = '#ee7b34';
/**
 * The camera's small button repeats this value as text instead of using the constant. In the fruit
 * tree it colours the six fruits, whose z of 0.24 to 0.3 puts them at the front of the leaves: the
 * left ball of leaves, for example, reaches 0.08 + 0.18 = 0.26. With a clearly smaller z they
 * would vanish inside the green. Their positions need `as Vector` because the list of arrays is
 * inferred as `number[][]`.
 */
const red = '#cf4233';
/**
 * Colours the generator, the pressure washer, the tractor's seat and smaller accents. The water
 * heater's sticker is a flat box on a round tank, so its depth is a close fit: the tank's radius
 * is 0.46 / 2 = 0.23, and the sticker's front lies at 0.226 + 0.007 = 0.233. Moved back by more
 * than 0.003, the sticker would have the tank showing through its middle.
 */
const yellow = '#f2b52c';
/**
 * Shared by the garden machines and the plants; `photos.ts` repeats the value for its bushes. In
 * `plant`, leaves with an odd index take this colour and the others a lighter one. The angle sets
 * a leaf's x, with degrees converted to radians for `Math.sin`: -50 gives -0.766 * 0.3, about
 * -0.23. The index varies the rest, with heights of 0.62 and 0.68 in turn and depths of -0.08, 0
 * and 0.08 in a cycle of three, so that neighbouring leaves do not lie in one plane.
 */
const green = '#4f9a4d';
/**
 * Used for the pool filter alone, for both its tank and its domed top, which have to match to look
 * like one body. The tank ends at 0.4 + 0.31 = 0.71 and the ball's centre is at 0.7, so the lower
 * half of the ball disappears inside and only a dome of about 0.15 remains. The ball is 0.01
 * narrower than the tank, which keeps it from bulging out of the side. If the tank's height
 * changes, the ball and the parts above it must move too.
 */
const blue = '#3d86c6';
/**
 * Used once, for the upper of the two flat boxes on the coffee table. It reaches from 0.49 to
 * 0.52, while the teal box below it ends at 0.475 + 0.0175 = 0.4925, so the two overlap slightly
 * and show no gap. It is also smaller and turned the other way, by -4 degrees against 12, which
 * keeps both colours visible from above.
 */
const cream = '#efe3cf';

/**
 * Options for polished parts. Some calls pass this object as it is, and others spread it next to a
 * `turn` or `round`. As several shapes receive the very same object, it has to stay unchanged. A
 * part that needs another gloss should either leave this out or set `gloss` after the spread,
 * since a value placed before it would be overwritten by 0.6.
 */
const shiny = { gloss: 0.6 };
/**
 * Options for upholstery: rounded edges and almost no gloss. The order of the spread matters here.
 * The recliner writes `{ ...soft, gloss: 0.3 }` to keep the rounding but shine more, and with the
 * two swapped the gloss would fall back to 0.05. The sofa adds `mirror` and `turn` in the same
 * way, which do not clash with anything in this object.
 */
const soft = { round: 0.05, gloss: 0.05 };

/**
 * Builds a tyre and a hub of half its diameter, both lying along the x axis. They are equally
 * wide, so the hub is shifted outwards by 0.004 to keep its end from coinciding with the tyre's.
 * `Math.sign` finds the outer side: x 0.28 puts the hub at 0.284, and -0.28 puts it at -0.284. At
 * x 0 there is no shift, so a wheel in the middle would not show its hub properly. With the
 * default width, a tyre at 0.28 reaches from 0.25 to 0.31.
 */
const wheel = (x: number, y: number, z: number, size: number, width = 0.06): Part[] => [
  tube([x, y, z], [size, width, 0], '#2b2d30', { turn: lying, round: 0.015, gloss: 0.1 }),
  tube([x + Math.sign(x) * 0.004, y, z], [size * 0.5, width, 0], '#c9ccd0', { turn: lying, gloss: 0.4 }),
];
/**
 * Makes a left and a right wheel, four parts in all, which callers spread into their list. Calling
 * `wheel` again with -x, rather than moving finished parts, lets it shift each hub to its own
 * outer side. A missing `width` is passed on as `undefined`, so the default of 0.06 in `wheel`
 * applies and is kept in one place. For wheels that stand on the ground, y should be about half of
 * `size`, as in the mower with 0.1 for 0.2 and 0.12 for 0.24.
 */
const wheels = (x: number, y: number, z: number, size: number, width?: number) => [
  ...wheel(x, y, z, size, width),
  ...wheel(-x, y, z, size, width),
];
/**
 * Makes one short knob for each x, in a row at the same height, with its round end towards the
 * viewer. `z` is the knob's centre, not the surface that it sits on. As a knob is 0.03 deep, a
 * call adds 0.015 to the surface to let it just touch: the stove's front is at 0.3 and its knobs
 * are at 0.315. A smaller z sinks them in, as on the range hood, where front and centre are both
 * at 0.3 and half of each knob shows.
 */
const knobs = (xs: number[], y: number, z: number, colour = dark) =>
  xs.map(x => tube([x, y, z], [0.045, 0.03, 0], colour, { turn: facing, gloss: 0.5 }));

/**
 * The shared model of washer and dryer, which differ only in the colours of body and rim, so a
 * change of shape affects both. The door is built in layers towards the viewer: the body ends at z
 * 0.31, the rim at 0.32 + 0.025 = 0.345 and the dark window at 0.345 + 0.015 = 0.36. The window is
 * 0.12 narrower than the rim and leaves a ring of 0.06 around it. The door's top is at 0.38 + 0.24
 * = 0.62, which keeps it clear of the controls around 0.75.
 */
const frontLoader = (body: string, rim: string): Part[] => [
  box([0, 0.42, 0], [0.66, 0.84, 0.62], body, { round: 0.02, gloss: 0.3 }),
  tube([0, 0.38, 0.32], [0.48, 0.05, 0], rim, { turn: facing, round: 0.02, gloss: 0.7 }),
  tube([0, 0.38, 0.345], [0.36, 0.03, 0], '#31414f', { turn: facing, round: 0.012, gloss: 0.8 }),
  box([0.17, 0.75, 0.315], [0.22, 0.07, 0.01], glass, { gloss: 0.7 }),
  box([-0.2, 0.75, 0.315], [0.18, 0.08, 0.01], '#dfe2e4', { gloss: 0.2 }),
  tube([-0.02, 0.75, 0.33], [0.08, 0.04, 0], steel, { turn: facing, gloss: 0.7 }),
];

/**
 * The first colour fills the picture, and each further one adds a flat ball in its lower part,
 * spread evenly from right to left. `length` counts the balls, not the colours. The television's
 * five colours give four balls, at 0.28, 0.093, -0.093 and -0.28 times the width. `Math.max`
 * avoids 0 / 0 for a single ball, which would make its position NaN. Heights alternate between
 * 0.34 and 0.54 of the screen; the taller ones reach down to 0.22 + 0.27 = 0.49 of it, just within
 * the housing's edge at 0.5.
 */
const screen = (width: number, height: number, y: number, picture: string[]): Part[] => [
  box([0, y, 0], [width, height, 0.03], dark, { round: 0.008, gloss: 0.4 }),
  box([0, y, 0.016], [width - 0.03, height - 0.03, 0.004], picture[0] ?? glass, { gloss: 0.25, glow: 0.35 }),
  ...picture.slice(1).map((colour, index, { length }) =>
    ball(
      [width * (0.28 - (index * 0.56) / Math.max(1, length - 1)), y - height * 0.22, 0.017],
      [width * 0.3, height * (0.34 + (index % 2) * 0.2), 0.004],
      colour,
      {
        glow: 0.3,
      },
    ),
  ),
];

/**
 * Takes only the body's colour; the engine, its cap and the wheels keep theirs. The body is 0.5
 * wide, so its sides are at 0.25, which is exactly where wheels of the default width begin when
 * centred at 0.28. A wider body needs a larger x for both pairs. Upwards the parts overlap a
 * little so that no gaps show: the body ends at 0.24, the engine spans 0.23 to 0.37 and the cap
 * starts at 0.36. The garden photo uses this model too, at a scale of 0.7.
 */
const mower = (body: string): Part[] => [
  box([0, 0.17, 0.12], [0.5, 0.14, 0.62], body, { round: 0.06, gloss: 0.4 }),
  tube([0, 0.3, 0.12], [0.3, 0.14, 0], dark, { round: 0.03, gloss: 0.3 }),
  tube([0, 0.38, 0.12], [0.18, 0.04, 0], yellow, { round: 0.015 }),
  ...wheels(0.28, 0.1, 0.36, 0.2),
  ...wheels(0.28, 0.12, -0.12, 0.24),
  tube([0.19, 0.56, -0.42], [0.025, 0.85, 0], dark, { turn: [38, 0, 0], mirror: true }),
  tube([0, 0.89, -0.68], [0.035, 0.4, 0], '#3a3d41', { turn: lying }),
];

/**
 * 3D models of products, by kind of product. Each is about one unit high, stands on the ground and faces the
 * viewer.
 */
export const products: Record<string, { parts: Part[]; tint: string; size?: number }> = {
  refrigerator: {
    tint: '#e7ddcd',
    parts: [
      box([0, 0.5, 0], [0.56, 1, 0.46], '#b9bec3', { round: 0.02, gloss: 0.5 }),
      box([0.141, 0.655, 0.245], [0.272, 0.64, 0.05], steel, { round: 0.012, gloss: 0.55, mirror: true }),
      box([0, 0.175, 0.245], [0.554, 0.3, 0.05], steel, { round: 0.012, gloss: 0.55 }),
      tube([0.03, 0.64, 0.3], [0.018, 0.42, 0], '#e6e8ea', { gloss: 0.8, mirror: true }),
      tube([0, 0.285, 0.3], [0.018, 0.42, 0], '#e6e8ea', { turn: lying, gloss: 0.8 }),
      box([-0.15, 0.74, 0.272], [0.12, 0.17, 0.006], glass, { round: 0.008, gloss: 0.7 }),
    ],
  },
  stove: {
    tint: '#e7ddcd',
    parts: [
      box([0, 0.4, 0], [0.7, 0.8, 0.6], steel, { round: 0.015, gloss: 0.5 }),
      box([0, 0.36, 0.305], [0.62, 0.42, 0.02], '#d2d6d9', { gloss: 0.5 }),
      box([0, 0.36, 0.318], [0.44, 0.24, 0.01], '#17191c', { gloss: 0.8 }),
      tube([0, 0.595, 0.35], [0.025, 0.56, 0], '#eceeef', { turn: lying, ...shiny }),
      ...knobs([-0.26, -0.13, 0, 0.13, 0.26], 0.7, 0.315),
      box([0, 0.805, 0], [0.69, 0.02, 0.59], '#1d1f22', shiny),
      ...[-0.17, 0.17].flatMap(x => [-0.13, 0.15].map(z => tube([x, 0.82, z], [0.19, 0.02, 0], '#3a3d41'))),
      box([0, 0.9, -0.28], [0.7, 0.18, 0.04], steel, { gloss: 0.5 }),
    ],
  },
  dishwasher: {
    tint: '#dfe5e6',
    parts: [
      box([0, 0.42, 0], [0.62, 0.84, 0.56], '#aab0b5', { round: 0.015, gloss: 0.4 }),
      box([0, 0.47, 0.29], [0.61, 0.7, 0.03], steel, { round: 0.01, gloss: 0.6 }),
      box([0, 0.77, 0.29], [0.61, 0.09, 0.035], '#30353a', { round: 0.008, ...shiny }),
      tube([0, 0.68, 0.335], [0.025, 0.5, 0], '#eceeef', { turn: lying, ...shiny }),
      box([0.2, 0.775, 0.31], [0.1, 0.025, 0.004], '#5fd0c5', { glow: 0.8 }),
    ],
  },
  'coffee-maker': {
    tint: '#ecd9c6',
    parts: [
      box([0, 0.05, 0.02], [0.5, 0.1, 0.58], dark, { round: 0.03, gloss: 0.5 }),
      box([0, 0.5, -0.18], [0.5, 0.9, 0.2], dark, { round: 0.04, gloss: 0.5 }),
      box([0, 0.85, 0.05], [0.5, 0.24, 0.5], '#30353a', { round: 0.05, gloss: 0.5 }),
      tube([0, 0.3, 0.1], [0.34, 0.36, 0], '#4a2414', { taper: 0.18, round: 0.03, gloss: 0.9 }),
      tube([0, 0.5, 0.1], [0.27, 0.05, 0], '#15171a', { gloss: 0.5 }),
      ring([0.21, 0.32, 0.1], [0.19, 0.04, 0], '#15171a'),
      box([0, 0.87, 0.302], [0.2, 0.08, 0.006], '#59c9bd', { glow: 0.7 }),
    ],
  },
  'garbage-disposal': {
    tint: '#dfe5e6',
    parts: [
      tube([0, 0.45, 0], [0.48, 0.56, 0], '#3f464d', { round: 0.06, gloss: 0.4 }),
      tube([0, 0.78, 0], [0.4, 0.14, 0], steel, { round: 0.02, ...shiny }),
      tube([0, 0.9, 0], [0.5, 0.06, 0], '#e4e7e9', { round: 0.02, ...shiny }),
      tube([0.28, 0.62, 0], [0.12, 0.22, 0], '#22262b', { turn: lying }),
      tube([0, 0.1, 0], [0.44, 0.16, 0], teal, { round: 0.04, gloss: 0.3 }),
    ],
  },
  microwave: {
    tint: '#e7ddcd',
    size: 1.05,
    parts: [
      box([0, 0.34, 0], [1.0, 0.56, 0.56], '#d6dadd', { round: 0.03, gloss: 0.4 }),
      box([-0.12, 0.34, 0.285], [0.7, 0.46, 0.02], glass, { round: 0.02, gloss: 0.8 }),
      box([0.37, 0.34, 0.285], [0.2, 0.46, 0.02], '#3a4046', { round: 0.015, gloss: 0.4 }),
      box([0.37, 0.5, 0.298], [0.15, 0.07, 0.006], '#5fd0c5', { glow: 0.8 }),
      ...[0.36, 0.28, 0.2].flatMap(y =>
        [0.32, 0.37, 0.42].map(x => box([x, y, 0.298], [0.035, 0.045, 0.006], '#aab0b5')),
      ),
      tube([0.225, 0.34, 0.32], [0.022, 0.36, 0], '#eceeef', shiny),
    ],
  },
  blender: {
    tint: '#f0d4cb',
    parts: [
      tube([0, 0.16, 0], [0.42, 0.3, 0], red, { taper: 0.22, round: 0.03, gloss: 0.6 }),
      tube([0, 0.33, 0], [0.26, 0.05, 0], dark),
      tube([0, 0.61, 0], [0.34, 0.5, 0], '#bcd8dc', { taper: -0.2, round: 0.02, gloss: 0.9 }),
      tube([0, 0.5, 0], [0.345, 0.2, 0], '#e58a5e', { taper: -0.08, round: 0.02, gloss: 0.7 }),
      tube([0, 0.89, 0], [0.42, 0.06, 0], dark, { round: 0.02 }),
      tube([0, 0.94, 0], [0.16, 0.06, 0], dark, { round: 0.015 }),
      ring([0.25, 0.65, 0], [0.26, 0.04, 0], dark),
      tube([0, 0.14, 0.2], [0.1, 0.05, 0], '#f3f3f3', { turn: facing, ...shiny }),
    ],
  },
  'range-hood': {
    tint: '#dfe5e6',
    parts: [
      box([0, 0.68, -0.05], [0.34, 0.62, 0.3], steel, { round: 0.01, gloss: 0.6 }),
      box([0, 0.34, 0.02], [0.96, 0.1, 0.56], steel, { round: 0.01, gloss: 0.6 }),
      box([0, 0.42, 0], [0.6, 0.1, 0.42], '#d2d6d9', { round: 0.01, gloss: 0.6 }),
      box([0, 0.285, 0.02], [0.86, 0.02, 0.46], '#fff4d8', { glow: 0.5 }),
      ...knobs([0.3, 0.37, 0.44], 0.34, 0.3),
    ],
  },
  oven: {
    tint: '#e7ddcd',
    parts: [
      box([0, 0.42, 0], [0.78, 0.84, 0.5], '#2c3035', { round: 0.012, gloss: 0.4 }),
      box([0, 0.36, 0.26], [0.76, 0.62, 0.03], '#15171a', { gloss: 0.85 }),
      tube([0, 0.66, 0.31], [0.028, 0.62, 0], '#eceeef', { turn: lying, ...shiny }),
      box([0, 0.765, 0.26], [0.76, 0.13, 0.03], steel, { gloss: 0.5 }),
      ...knobs([-0.28, 0.28], 0.765, 0.285),
      box([0, 0.765, 0.278], [0.22, 0.06, 0.006], '#f2a33c', { glow: 0.6 }),
    ],
  },
  toaster: {
    tint: '#e3ead9',
    size: 0.85,
    parts: [
      box([0, 0.34, 0], [0.86, 0.52, 0.42], '#9fc7b4', { round: 0.12, gloss: 0.6 }),
      box([0, 0.06, 0], [0.8, 0.06, 0.36], dark, { round: 0.02 }),
      box([0, 0.6, 0.07], [0.62, 0.02, 0.07], dark),
      box([0, 0.6, -0.07], [0.62, 0.02, 0.07], dark),
      box([0, 0.66, 0.07], [0.44, 0.22, 0.05], '#d79a54', { round: 0.04 }),
      box([0.45, 0.4, 0], [0.05, 0.05, 0.12], dark, { round: 0.01 }),
      tube([0.3, 0.2, 0.215], [0.09, 0.03, 0], white, { turn: facing, ...shiny }),
    ],
  },
  kettle: {
    tint: '#dce6ee',
    size: 0.9,
    parts: [
      tube([0, 0.04, 0], [0.52, 0.06, 0], dark, { round: 0.015 }),
      tube([0, 0.38, 0], [0.52, 0.6, 0], steel, { taper: 0.3, round: 0.05, gloss: 0.8 }),
      tube([0, 0.7, 0], [0.36, 0.05, 0], dark, { round: 0.02 }),
      ball([0, 0.75, 0], [0.08, 0.06, 0.08], dark),
      tube([-0.25, 0.56, 0], [0.08, 0.22, 0], steel, { turn: [0, 0, -50], ...shiny }),
      ring([0.24, 0.43, 0], [0.4, 0.055, 0], dark),
    ],
  },
  washer: { tint: '#d9e5ec', parts: frontLoader(white, '#cfd4d8') },
  dryer: { tint: '#e4e0ec', parts: frontLoader('#59626b', '#2f353b') },
  'vacuum-cleaner': {
    tint: '#e4e0ec',
    parts: [
      ball([0, 0.22, -0.05], [0.5, 0.36, 0.66], '#7a6ad0', { gloss: 0.6 }),
      tube([0, 0.24, 0.12], [0.3, 0.3, 0], '#c8d4e2', { turn: [60, 0, 0], ...shiny }),
      ...wheels(0.27, 0.15, -0.18, 0.3, 0.05),
      tube([-0.42, 0.52, 0.1], [0.04, 1.0, 0], steel, { turn: [0, 0, 14], ...shiny }),
      box([-0.3, 0.04, 0.16], [0.34, 0.07, 0.14], dark, { round: 0.02 }),
      ring([-0.28, 0.72, 0.02], [0.44, 0.045, 0], '#3a3d41', { turn: [0, 40, 0] }),
    ],
  },
  'water-heater': {
    tint: '#ecd9c6',
    parts: [
      tube([0, 0.5, 0], [0.46, 0.92, 0], '#e9eaea', { round: 0.05, gloss: 0.3 }),
      box([0, 0.22, 0.215], [0.2, 0.16, 0.06], '#4b525a', { round: 0.01 }),
      tube([0, 0.22, 0.25], [0.07, 0.03, 0], red, { turn: facing }),
      tube([0.1, 0.99, 0], [0.05, 0.14, 0], '#c77c45', { mirror: true, ...shiny }),
      box([0, 0.62, 0.226], [0.16, 0.2, 0.014], yellow, { round: 0.004 }),
      tube([0.27, 0.8, 0], [0.04, 0.16, 0], '#c77c45', { turn: lying, ...shiny }),
    ],
  },
  'air-conditioner': {
    tint: '#d9e5ec',
    parts: [
      box([0, 0.42, 0], [0.92, 0.8, 0.42], '#e6e8e9', { round: 0.02, gloss: 0.2 }),
      tube([-0.12, 0.42, 0.21], [0.62, 0.03, 0], '#5d666e', { turn: facing }),
      ...[0.12, 0.24, 0.36, 0.48, 0.6].map(size => ring([-0.12, 0.42, 0.235], [size, 0.012, 0], '#d4d8da')),
      tube([-0.12, 0.42, 0.24], [0.1, 0.02, 0], '#d4d8da', { turn: facing }),
      ...[0.2, 0.3, 0.4, 0.5, 0.6].map(y => box([0.34, y, 0.212], [0.16, 0.03, 0.01], '#9ca4ab')),
    ],
  },
  furnace: {
    tint: '#ecd9c6',
    parts: [
      box([0, 0.4, 0], [0.5, 0.8, 0.5], '#8a949d', { round: 0.01, gloss: 0.3 }),
      box([0, 0.24, 0.255], [0.44, 0.4, 0.02], '#a4adb5', { round: 0.008, gloss: 0.3 }),
      box([0, 0.6, 0.255], [0.44, 0.28, 0.02], '#a4adb5', { round: 0.008, gloss: 0.3 }),
      box([0, 0.6, 0.268], [0.16, 0.07, 0.006], '#f28a3c', { glow: 0.9 }),
      ...[0.1, 0.14, 0.18].map(y => box([0, y, 0.268], [0.3, 0.014, 0.006], '#5d666e')),
      tube([0.08, 0.92, 0], [0.16, 0.3, 0], '#c9ced2', shiny),
      box([-0.4, 0.3, 0], [0.3, 0.36, 0.36], '#b9c1c7', { round: 0.006 }),
    ],
  },
  'smoke-detector': {
    tint: '#f0d4cb',
    size: 0.85,
    parts: [
      tube([0, 0.45, 0], [0.8, 0.14, 0], white, { turn: facing, round: 0.05, gloss: 0.3 }),
      tube([0, 0.45, 0.09], [0.54, 0.08, 0], '#e3e5e6', { turn: facing, round: 0.03 }),
      ring([0, 0.45, 0.1], [0.62, 0.03, 0], '#b7bdc2'),
      tube([0, 0.45, 0.14], [0.13, 0.03, 0], '#cdd2d6', { turn: facing, round: 0.01 }),
      ball([0.2, 0.45, 0.13], [0.03, 0.03, 0.03], '#e2362b', { glow: 1 }),
    ],
  },
  thermostat: {
    tint: '#ecd9c6',
    size: 0.85,
    parts: [
      tube([0, 0.45, 0], [0.76, 0.12, 0], steel, { turn: facing, round: 0.03, gloss: 0.8 }),
      tube([0, 0.45, 0.055], [0.64, 0.04, 0], '#15171a', { turn: facing, round: 0.01, gloss: 0.7 }),
      ring([0, 0.45, 0.08], [0.46, 0.03, 0], '#f28a3c', { glow: 0.9 }),
      box([-0.05, 0.45, 0.08], [0.03, 0.14, 0.006], '#ffffff', { glow: 0.9 }),
      box([0.05, 0.45, 0.08], [0.07, 0.14, 0.006], '#ffffff', { glow: 0.9, round: 0.02 }),
    ],
  },
  laptop: {
    tint: '#dce6ee',
    size: 0.95,
    parts: [
      box([0, 0.03, 0.1], [1.0, 0.035, 0.68], '#c9ced3', { round: 0.015, gloss: 0.5 }),
      box([0, 0.05, 0.02], [0.86, 0.006, 0.3], '#3a4046', { round: 0.004 }),
      box([0, 0.05, 0.3], [0.3, 0.006, 0.18], '#b3b9bf', { round: 0.004 }),
      box([0, 0.37, -0.32], [1.0, 0.66, 0.025], '#2a2e33', { turn: [-14, 0, 0], round: 0.012, gloss: 0.5 }),
      box([0, 0.375, -0.305], [0.94, 0.58, 0.008], '#2f7fae', { turn: [-14, 0, 0], glow: 0.45 }),
      ball([-0.16, 0.3, -0.315], [0.5, 0.34, 0.02], '#f2b06a', { turn: [-14, 0, 0], glow: 0.4 }),
    ],
  },
  'computer-monitor': {
    tint: '#dce6ee',
    size: 1.08,
    parts: [
      ...screen(1.1, 0.64, 0.6, ['#35608f', '#e9a06b', '#7a4a86', '#d66f67']),
      box([0, 0.2, -0.04], [0.1, 0.3, 0.03], steel, shiny),
      box([0, 0.02, 0], [0.42, 0.03, 0.28], steel, { round: 0.01, ...shiny }),
    ],
  },
  printer: {
    tint: '#e3ead9',
    size: 0.95,
    parts: [
      box([0, 0.27, 0], [0.92, 0.36, 0.6], '#4a525a', { round: 0.05, gloss: 0.3 }),
      box([0, 0.46, -0.02], [0.9, 0.05, 0.56], '#e6e8e9', { round: 0.02, gloss: 0.3 }),
      box([0, 0.16, 0.36], [0.56, 0.02, 0.34], '#353b41', { round: 0.008 }),
      box([0, 0.185, 0.4], [0.46, 0.012, 0.34], '#ffffff', { round: 0.002 }),
      box([0, 0.195, 0.44], [0.3, 0.006, 0.12], teal),
      box([0, 0.64, -0.26], [0.5, 0.34, 0.012], '#ffffff', { turn: [-14, 0, 0] }),
      box([0.3, 0.38, 0.305], [0.18, 0.08, 0.01], '#5fd0c5', { glow: 0.7 }),
    ],
  },
  television: {
    tint: '#e4e0ec',
    size: 1.25,
    parts: [
      ...screen(1.36, 0.78, 0.56, ['#1f5f7d', '#e98f5a', '#f0c25c', '#d6675d', '#3d9a8c']),
      box([0.42, 0.08, 0], [0.04, 0.18, 0.24], dark, { mirror: true, round: 0.01 }),
    ],
  },
  stereo: {
    tint: '#e4e0ec',
    size: 1.12,
    parts: [
      box([0, 0.14, 0], [0.62, 0.2, 0.42], '#c4c9ce', { round: 0.012, gloss: 0.5 }),
      ...knobs([-0.22, 0.22], 0.14, 0.225),
      box([0, 0.16, 0.212], [0.24, 0.07, 0.006], '#f2a33c', { glow: 0.7 }),
      box([0.52, 0.4, 0], [0.32, 0.78, 0.36], wood, { mirror: true, round: 0.012, gloss: 0.3 }),
      tube([0.52, 0.28, 0.18], [0.24, 0.03, 0], dark, { turn: facing, mirror: true }),
      tube([0.52, 0.28, 0.195], [0.1, 0.03, 0], '#5d666e', { turn: facing, mirror: true, round: 0.012 }),
      tube([0.52, 0.6, 0.18], [0.13, 0.03, 0], dark, { turn: facing, mirror: true }),
    ],
  },
  phone: {
    tint: '#d9ebe7',
    parts: [
      box([-0.14, 0.5, 0.05], [0.44, 0.9, 0.045], '#2a2e33', { round: 0.02, gloss: 0.6, turn: [-6, -14, 0] }),
      box([-0.14, 0.5, 0.076], [0.4, 0.84, 0.006], '#2aa69b', { turn: [-6, -14, 0], glow: 0.45 }),
      ball([-0.1, 0.34, 0.085], [0.34, 0.42, 0.012], '#f2c35c', { turn: [-6, -14, 0], glow: 0.4 }),
      box([0.3, 0.47, -0.14], [0.44, 0.9, 0.045], '#e98f6b', { round: 0.02, gloss: 0.6, turn: [-6, -14, 0] }),
    ],
  },
  camera: {
    tint: '#f0d4cb',
    size: 0.95,
    parts: [
      box([0, 0.36, 0], [0.96, 0.56, 0.28], '#2c3035', { round: 0.06, gloss: 0.3 }),
      box([0, 0.62, 0], [0.94, 0.12, 0.27], steel, { round: 0.04, ...shiny }),
      box([0, 0.7, 0], [0.26, 0.14, 0.24], steel, { round: 0.03, ...shiny }),
      tube([0, 0.35, 0.24], [0.46, 0.24, 0], '#1b1e22', { turn: facing, round: 0.02, gloss: 0.4 }),
      tube([0, 0.35, 0.37], [0.38, 0.06, 0], '#2c3035', { turn: facing }),
      ball([0, 0.35, 0.37], [0.3, 0.3, 0.1], '#3d5f9a', { gloss: 0.9 }),
      tube([0.34, 0.7, 0], [0.12, 0.06, 0], dark, { gloss: 0.3 }),
      tube([-0.36, 0.7, 0], [0.09, 0.05, 0], '#cf4233'),
    ],
  },
  'game-console': {
    tint: '#e4e0ec',
    parts: [
      box([0, 0.4, -0.15], [0.26, 0.8, 0.6], '#eceeef', { round: 0.04, gloss: 0.4 }),
      box([0, 0.4, -0.13], [0.1, 0.82, 0.6], dark, { round: 0.02, gloss: 0.5 }),
      box([0, 0.66, 0.175], [0.05, 0.012, 0.006], '#5f9fe8', { glow: 1 }),
      box([0.02, 0.09, 0.42], [0.42, 0.11, 0.2], '#3a4046', { round: 0.05, gloss: 0.3, turn: [20, 0, 0] }),
      ball([-0.18, 0.08, 0.48], [0.16, 0.14, 0.26], '#3a4046'),
      ball([0.22, 0.08, 0.48], [0.16, 0.14, 0.26], '#3a4046'),
      tube([-0.06, 0.15, 0.44], [0.07, 0.05, 0], '#15171a'),
      tube([0.1, 0.15, 0.44], [0.07, 0.05, 0], '#15171a'),
    ],
  },
  'air-compressor': {
    tint: '#f3e2bd',
    parts: [
      tube([0, 0.34, 0], [0.42, 0.92, 0], red, { turn: lying, round: 0.14, gloss: 0.6 }),
      box([0.06, 0.66, 0], [0.36, 0.24, 0.28], dark, { round: 0.03 }),
      tube([-0.22, 0.68, 0], [0.2, 0.26, 0], '#8a949d', { round: 0.02 }),
      ...wheels(0.3, 0.12, -0.22, 0.24),
      tube([0.3, 0.08, 0.14], [0.05, 0.16, 0], dark, { mirror: true }),
      tube([-0.3, 0.6, 0.2], [0.12, 0.03, 0], white, { turn: facing }),
      ring([0.5, 0.6, 0], [0.3, 0.035, 0], dark, { turn: [0, 90, 0] }),
    ],
  },
  'power-drill': {
    tint: '#d9ebe7',
    parts: [
      tube([0.02, 0.72, 0], [0.27, 0.56, 0], teal, { turn: lying, round: 0.06, gloss: 0.3 }),
      tube([-0.34, 0.72, 0], [0.19, 0.18, 0], dark, { turn: lying, round: 0.02 }),
      tube([-0.48, 0.72, 0], [0.12, 0.14, 0], '#5d666e', { turn: lying, ...shiny }),
      tube([-0.66, 0.72, 0], [0.03, 0.26, 0], steel, { turn: lying, ...shiny }),
      box([0.13, 0.42, 0], [0.17, 0.5, 0.16], dark, { turn: [0, 0, -8], round: 0.05 }),
      box([0.13, 0.12, 0], [0.42, 0.2, 0.26], teal, { round: 0.04, gloss: 0.3 }),
      box([0.13, 0.06, 0], [0.44, 0.08, 0.27], dark, { round: 0.03 }),
      box([0.02, 0.54, 0], [0.05, 0.12, 0.06], orange, { round: 0.015 }),
    ],
  },
  generator: {
    tint: '#f3e2bd',
    size: 0.95,
    parts: [
      box([0, 0.42, 0], [0.62, 0.42, 0.42], yellow, { round: 0.06, gloss: 0.4 }),
      box([0, 0.62, 0], [0.5, 0.16, 0.36], '#2c3035', { round: 0.05 }),
      box([0.1, 0.36, 0.215], [0.34, 0.24, 0.02], dark, { round: 0.01 }),
      ...[0.0, 0.1, 0.2].map(x => tube([x, 0.34, 0.23], [0.06, 0.02, 0], steel, { turn: facing })),
      ...[-0.28, 0.28].flatMap(z => [
        tube([0.44, 0.44, z], [0.035, 0.62, 0], '#3a3d41', { mirror: true }),
        tube([0, 0.76, z], [0.035, 0.9, 0], '#3a3d41', { turn: lying }),
        tube([0, 0.13, z], [0.035, 0.9, 0], '#3a3d41', { turn: lying }),
      ]),
      ...wheels(0.46, 0.11, -0.2, 0.24),
    ],
  },
  nailgun: {
    tint: '#f0d4cb',
    parts: [
      tube([-0.12, 0.66, 0], [0.26, 0.5, 0], orange, { round: 0.06, gloss: 0.4 }),
      tube([-0.12, 0.32, 0], [0.1, 0.26, 0], '#5d666e', shiny),
      box([0.16, 0.74, 0], [0.44, 0.14, 0.14], dark, { round: 0.05 }),
      box([0.2, 0.28, 0], [0.6, 0.12, 0.1], '#3a4046', { turn: [0, 0, 16], round: 0.02 }),
      tube([0.42, 0.74, 0], [0.1, 0.12, 0], steel, { turn: lying, ...shiny }),
    ],
  },
  'power-saw': {
    tint: '#d9ebe7',
    size: 0.95,
    parts: [
      tube([0.02, 0.42, 0.04], [0.7, 0.02, 0], '#dfe3e6', { turn: facing, gloss: 0.8 }),
      ring([0.02, 0.42, 0.04], [0.7, 0.03, 0], '#9ca4ab'),
      tube([0.02, 0.52, 0], [0.74, 0.14, 0], teal, { turn: facing, round: 0.04, gloss: 0.3 }),
      box([0, 0.14, 0], [1.0, 0.03, 0.4], '#aab0b5', { round: 0.01, gloss: 0.5 }),
      ring([0.2, 0.84, -0.06], [0.34, 0.08, 0], dark),
      tube([0.02, 0.42, 0.08], [0.14, 0.04, 0], dark, { turn: facing }),
    ],
  },
  'pressure-washer': {
    tint: '#f3e2bd',
    parts: [
      box([0, 0.38, 0], [0.42, 0.5, 0.36], yellow, { round: 0.08, gloss: 0.4 }),
      box([0, 0.2, 0.02], [0.44, 0.18, 0.37], dark, { round: 0.05 }),
      ...wheels(0.25, 0.13, -0.12, 0.26),
      tube([0.14, 0.72, -0.16], [0.03, 0.5, 0], dark, { mirror: true }),
      tube([0, 0.97, -0.16], [0.04, 0.3, 0], dark, { turn: lying }),
      tube([0.4, 0.5, 0.12], [0.035, 0.95, 0], '#3a3d41', { turn: [0, 0, 10] }),
      ring([-0.28, 0.44, 0.04], [0.32, 0.045, 0], '#2b2d30', { turn: [0, 70, 0] }),
    ],
  },
  'lawn-mower': { tint: '#dbe9cf', parts: mower(green) },
  'lawn-tractor': {
    tint: '#dbe9cf',
    size: 1.05,
    parts: [
      box([0, 0.4, 0.32], [0.36, 0.28, 0.5], green, { round: 0.07, gloss: 0.5 }),
      box([0, 0.24, -0.02], [0.5, 0.1, 1.0], '#3a3d41', { round: 0.03 }),
      box([0, 0.36, -0.34], [0.5, 0.2, 0.4], green, { round: 0.07, gloss: 0.5 }),
      box([0, 0.52, -0.28], [0.3, 0.08, 0.28], yellow, { round: 0.03 }),
      box([0, 0.68, -0.42], [0.3, 0.3, 0.07], yellow, { round: 0.03 }),
      ring([0, 0.72, 0.06], [0.26, 0.035, 0], dark, { turn: [50, 0, 0] }),
      tube([0, 0.6, 0.12], [0.035, 0.24, 0], dark, { turn: [-35, 0, 0] }),
      ...wheels(0.27, 0.14, 0.44, 0.28, 0.12),
      ...wheels(0.32, 0.2, -0.34, 0.42, 0.16),
      box([0.1, 0.42, 0.575], [0.07, 0.05, 0.01], '#fff4d8', { glow: 0.8, mirror: true }),
    ],
  },
  'power-tools': {
    tint: '#f0d4cb',
    size: 0.95,
    parts: [
      box([0, 0.28, 0], [0.98, 0.44, 0.48], red, { round: 0.03, gloss: 0.5 }),
      box([0, 0.52, 0], [0.99, 0.08, 0.49], '#a83226', { round: 0.02, gloss: 0.5 }),
      tube([0, 0.72, 0], [0.05, 0.46, 0], dark, { turn: lying }),
      tube([0.23, 0.64, 0], [0.04, 0.18, 0], dark, { mirror: true }),
      box([0.26, 0.46, 0.25], [0.09, 0.13, 0.03], steel, { mirror: true, round: 0.01, ...shiny }),
    ],
  },
  'sporting-goods': {
    tint: '#dbe9cf',
    size: 0.9,
    parts: [
      ball([-0.18, 0.32, 0], [0.62, 0.62, 0.62], orange, { gloss: 0.1 }),
      ring([-0.18, 0.32, 0], [0.62, 0.012, 0], '#3a2a20'),
      ring([-0.18, 0.32, 0], [0.62, 0.012, 0], '#3a2a20', { turn: [0, 90, 0] }),
      ring([-0.18, 0.32, 0], [0.62, 0.012, 0], '#3a2a20', { turn: [90, 0, 0] }),
      ball([0.28, 0.12, 0.3], [0.22, 0.22, 0.22], '#d9e85a', { gloss: 0.05 }),
      ball([0.44, 0.2, -0.02], [0.38, 0.38, 0.38], white, { gloss: 0.2 }),
    ],
  },
  'garage-door-opener': {
    tint: '#dfe5e6',
    size: 0.95,
    parts: [
      box([0, 0.62, 0], [0.56, 0.24, 0.5], '#eceeef', { round: 0.05, gloss: 0.3 }),
      box([0, 0.49, 0.02], [0.5, 0.05, 0.44], '#fff4d8', { round: 0.02, glow: 0.7 }),
      box([0, 0.78, -0.2], [0.07, 0.05, 1.0], '#9ca4ab', shiny),
      box([0.34, 0.12, 0.4], [0.17, 0.07, 0.28], dark, { round: 0.03, turn: [0, 24, 0] }),
      tube([0.34, 0.16, 0.34], [0.07, 0.03, 0], orange),
    ],
  },
  bicycle: {
    tint: '#dbe9cf',
    size: 1.08,
    parts: [
      ...[-0.42, 0.42].flatMap(x => [
        ring([x, 0.32, 0], [0.58, 0.045, 0], '#2b2d30'),
        ring([x, 0.32, 0], [0.52, 0.018, 0], steel),
        tube([x, 0.32, 0], [0.06, 0.1, 0], steel, { turn: facing }),
        ...[0, 45, 90, 135].map(angle =>
          tube([x, 0.32, 0], [0.007, 0.54, 0], steel, { turn: [0, 0, angle] }),
        ),
      ]),
      tube([-0.23, 0.33, 0], [0.03, 0.42, 0], teal, { turn: lying, ...shiny }),
      tube([-0.28, 0.5, 0], [0.03, 0.44, 0], teal, { turn: [0, 0, -42], ...shiny }),
      tube([-0.06, 0.52, 0], [0.035, 0.5, 0], teal, { turn: [0, 0, 15], ...shiny }),
      tube([0.14, 0.5, 0], [0.035, 0.52, 0], teal, { turn: [0, 0, -50], ...shiny }),
      tube([0.09, 0.66, 0], [0.035, 0.42, 0], teal, { turn: [0, 0, 88], ...shiny }),
      tube([0.35, 0.56, 0], [0.035, 0.56, 0], teal, { turn: [0, 0, 16], ...shiny }),
      box([-0.14, 0.79, 0], [0.24, 0.05, 0.12], wood, { round: 0.025 }),
      tube([0.27, 0.86, 0], [0.03, 0.46, 0], dark, { turn: facing }),
      tube([0, 0.29, 0.03], [0.15, 0.02, 0], dark, { turn: facing }),
    ],
  },
  'lawn-trimmer': {
    tint: '#dbe9cf',
    parts: [
      tube([0, 0.52, 0], [0.035, 1.0, 0], steel, { turn: [0, 0, 32], ...shiny }),
      box([0.3, 0.93, 0], [0.2, 0.26, 0.18], green, { turn: [0, 0, 32], round: 0.05, gloss: 0.3 }),
      ring([0.1, 0.7, 0], [0.22, 0.045, 0], dark, { turn: [0, 90, 32] }),
      tube([-0.28, 0.08, 0], [0.18, 0.1, 0], dark, { round: 0.03 }),
      tube([-0.26, 0.14, 0], [0.44, 0.03, 0], green, { round: 0.012 }),
    ],
  },
  chainsaw: {
    tint: '#f0d4cb',
    size: 1.2,
    parts: [
      box([0.3, 0.3, 0], [0.52, 0.36, 0.3], orange, { round: 0.07, gloss: 0.4 }),
      box([0.3, 0.16, 0], [0.53, 0.1, 0.31], '#3a4046', { round: 0.03 }),
      box([-0.34, 0.24, 0.05], [0.86, 0.13, 0.02], steel, { round: 0.06, ...shiny }),
      box([-0.34, 0.24, 0.05], [0.9, 0.16, 0.012], dark, { round: 0.07 }),
      ring([0.2, 0.48, 0], [0.34, 0.05, 0], dark, { turn: [0, 80, 0] }),
      ring([0.6, 0.34, 0], [0.28, 0.055, 0], dark),
    ],
  },
  'leaf-blower': {
    tint: '#dbe9cf',
    size: 1.05,
    parts: [
      tube([0.24, 0.4, 0], [0.46, 0.26, 0], green, { turn: facing, round: 0.07, gloss: 0.4 }),
      tube([0.24, 0.4, 0.14], [0.26, 0.03, 0], dark, { turn: facing }),
      tube([-0.3, 0.34, 0], [0.17, 0.74, 0], dark, { turn: [0, 0, 82], taper: 0.3 }),
      ring([0.24, 0.7, 0], [0.34, 0.06, 0], dark),
      box([0.52, 0.3, 0], [0.24, 0.24, 0.18], '#3a4046', { round: 0.04 }),
    ],
  },
  snowblower: {
    tint: '#d9e5ec',
    parts: [
      box([0, 0.2, 0.3], [0.74, 0.32, 0.26], red, { round: 0.05, gloss: 0.5 }),
      tube([0, 0.18, 0.42], [0.2, 0.68, 0], steel, { turn: lying, ...shiny }),
      box([0, 0.38, -0.02], [0.42, 0.3, 0.42], dark, { round: 0.05 }),
      tube([0.04, 0.54, 0.26], [0.16, 0.4, 0], red, { turn: [0, 0, -14], gloss: 0.5 }),
      ...wheels(0.3, 0.17, -0.12, 0.34, 0.12),
      tube([0.2, 0.66, -0.36], [0.03, 0.66, 0], dark, { turn: [38, 0, 0], mirror: true }),
    ],
  },
  'fruit-tree': {
    tint: '#dbe9cf',
    parts: [
      tube([0, 0.22, 0], [0.09, 0.46, 0], '#7b5233', { taper: 0.3 }),
      ball([0, 0.66, 0], [0.62, 0.54, 0.58], green, { gloss: 0.02 }),
      ball([-0.22, 0.56, 0.08], [0.38, 0.36, 0.36], '#5ba656', { gloss: 0.02 }),
      ball([0.22, 0.58, 0.06], [0.4, 0.36, 0.38], '#448b43', { gloss: 0.02 }),
      ...[
        [-0.24, 0.62, 0.26],
        [0.02, 0.52, 0.3],
        [0.26, 0.66, 0.24],
        [0.08, 0.78, 0.24],
        [-0.1, 0.7, 0.3],
        [0.2, 0.48, 0.26],
      ].map(at => ball(at as Vector, [0.08, 0.08, 0.08], red, { gloss: 0.5 })),
      ball([0, -0.02, 0], [1.1, 0.1, 0.8], '#8fbf6a', { gloss: 0.02 }),
    ],
  },
  plant: {
    tint: '#f0d4cb',
    parts: [
      tube([0, 0.17, 0], [0.42, 0.34, 0], '#d6774f', { taper: -0.25, round: 0.02, gloss: 0.2 }),
      tube([0, 0.34, 0], [0.42, 0.03, 0], '#4a3427'),
      ...[-50, -28, -8, 14, 34, 54].map((angle, index) =>
        ball(
          [Math.sin((angle * Math.PI) / 180) * 0.3, 0.62 + (index % 2) * 0.06, (index % 3) * 0.08 - 0.08],
          [0.15, 0.6, 0.05],
          index % 2 ? green : '#68ab5c',
          {
            turn: [0, 0, angle],
          },
        ),
      ),
    ],
  },
  'pool-pump': {
    tint: '#d9e5ec',
    size: 0.95,
    parts: [
      tube([0.24, 0.34, 0], [0.36, 0.52, 0], '#3a4046', { turn: lying, round: 0.03, gloss: 0.3 }),
      tube([-0.2, 0.36, 0], [0.4, 0.5, 0], '#5d666e', { round: 0.05, gloss: 0.3 }),
      tube([-0.2, 0.64, 0], [0.42, 0.08, 0], '#bcd8dc', { round: 0.02, gloss: 0.9 }),
      tube([-0.5, 0.4, 0], [0.13, 0.24, 0], white, { turn: lying }),
      tube([0.02, 0.7, 0], [0.13, 0.3, 0], white),
      box([0.1, 0.07, 0], [0.86, 0.08, 0.34], dark, { round: 0.02 }),
    ],
  },
  'pool-filter': {
    tint: '#d9e5ec',
    parts: [
      tube([0, 0.4, 0], [0.56, 0.62, 0], blue, { round: 0.08, gloss: 0.5 }),
      ball([0, 0.7, 0], [0.55, 0.3, 0.55], blue, { gloss: 0.5 }),
      ring([0, 0.66, 0], [0.56, 0.04, 0], dark, { turn: [90, 0, 0] }),
      tube([0, 0.88, 0], [0.1, 0.08, 0], dark),
      tube([0, 0.96, 0], [0.12, 0.03, 0], white, { turn: facing }),
      tube([0.36, 0.2, 0], [0.1, 0.24, 0], white, { turn: lying, mirror: true }),
      tube([0, 0.05, 0], [0.46, 0.1, 0], dark),
    ],
  },
  sofa: {
    tint: '#d9ebe7',
    size: 1.32,
    parts: [
      box([0, 0.21, 0.02], [1.36, 0.2, 0.6], '#2c8f88', soft),
      box([0.31, 0.35, 0.06], [0.6, 0.15, 0.54], '#35a199', { ...soft, mirror: true }),
      box([0, 0.46, -0.24], [1.32, 0.5, 0.2], '#2c8f88', soft),
      box([0.31, 0.54, -0.12], [0.58, 0.32, 0.14], '#35a199', { ...soft, mirror: true, turn: [8, 0, 0] }),
      box([0.7, 0.33, 0.02], [0.17, 0.42, 0.64], '#2c8f88', { ...soft, mirror: true }),
      box([-0.46, 0.52, 0.0], [0.28, 0.28, 0.1], yellow, { ...soft, turn: [12, 16, 8] }),
      box([0.6, 0.05, 0.24], [0.05, 0.12, 0.05], oak, { mirror: true }),
    ],
  },
  recliner: {
    tint: '#ecd9c6',
    parts: [
      box([0, 0.32, 0.04], [0.5, 0.2, 0.52], '#9a5b3c', { ...soft, gloss: 0.3 }),
      box([0, 0.62, -0.26], [0.5, 0.68, 0.18], '#8b5034', { ...soft, gloss: 0.3, turn: [-16, 0, 0] }),
      box([0.32, 0.36, 0.0], [0.16, 0.4, 0.64], '#8b5034', { ...soft, gloss: 0.3, mirror: true }),
      box([0, 0.25, 0.46], [0.5, 0.1, 0.34], '#9a5b3c', { ...soft, gloss: 0.3, turn: [14, 0, 0] }),
      box([0, 0.08, 0], [0.56, 0.1, 0.5], '#3a2a20', { round: 0.02 }),
    ],
  },
  ottoman: {
    tint: '#f3e2bd',
    size: 0.8,
    parts: [
      tube([0, 0.3, 0], [0.9, 0.42, 0], '#e0a03c', { round: 0.12, gloss: 0.05 }),
      ring([0, 0.46, 0], [0.88, 0.02, 0], '#b97f28', { turn: [90, 0, 0] }),
      tube([0, 0.52, 0], [0.06, 0.02, 0], '#b97f28'),
      tube([0.28, 0.05, 0.22], [0.05, 0.12, 0], oak, { mirror: true }),
      tube([0.28, 0.05, -0.22], [0.05, 0.12, 0], oak, { mirror: true }),
    ],
  },
  'coffee-table': {
    tint: '#e3ead9',
    size: 1.25,
    parts: [
      box([0, 0.42, 0], [1.3, 0.06, 0.66], oak, { round: 0.02, gloss: 0.3 }),
      box([0, 0.16, 0], [1.1, 0.03, 0.5], oak, { round: 0.01 }),
      tube([0.56, 0.2, 0.24], [0.05, 0.42, 0], oak, { mirror: true, taper: -0.4 }),
      tube([0.56, 0.2, -0.24], [0.05, 0.42, 0], oak, { mirror: true, taper: -0.4 }),
      box([-0.28, 0.475, 0.04], [0.3, 0.035, 0.22], teal, { turn: [0, 12, 0] }),
      box([-0.28, 0.505, 0.04], [0.26, 0.03, 0.19], cream, { turn: [0, -4, 0] }),
      tube([0.3, 0.53, 0], [0.13, 0.16, 0], '#d6774f', { taper: -0.3, gloss: 0.3 }),
      ball([0.3, 0.72, 0], [0.24, 0.24, 0.24], green, { gloss: 0.02 }),
    ],
  },
  lamp: {
    tint: '#f3e2bd',
    parts: [
      tube([0, 0.03, 0], [0.34, 0.05, 0], '#c08a3e', { round: 0.02, ...shiny }),
      tube([0, 0.34, 0], [0.035, 0.6, 0], '#c08a3e', shiny),
      tube([0, 0.76, 0], [0.62, 0.36, 0], '#fbead0', { taper: 0.36, glow: 0.45, gloss: 0 }),
    ],
  },
  art: {
    tint: '#e4e0ec',
    parts: [
      box([0, 0.54, -0.1], [1.0, 0.8, 0.05], '#b98a52', { turn: [-6, 0, 0], round: 0.012, gloss: 0.3 }),
      box([0, 0.54, -0.07], [0.9, 0.7, 0.02], '#f4ead8', { turn: [-6, 0, 0] }),
      ball([0.14, 0.66, -0.064], [0.26, 0.26, 0.04], '#e98f5a', { turn: [-6, 0, 0] }),
      ball([-0.2, 0.36, -0.05], [0.62, 0.34, 0.04], '#2f7f86', { turn: [-6, 0, 0] }),
      ball([0.24, 0.34, -0.045], [0.5, 0.26, 0.04], '#7a5a96', { turn: [-6, 0, 0] }),
    ],
  },
  'musical-instrument': {
    tint: '#ecd9c6',
    size: 1.02,
    parts: [
      tube([0, 0.24, 0], [0.48, 0.12, 0], '#c98647', { turn: facing, round: 0.03, gloss: 0.6 }),
      tube([0, 0.46, 0], [0.36, 0.12, 0], '#c98647', { turn: facing, round: 0.03, gloss: 0.6 }),
      tube([0, 0.35, 0.062], [0.13, 0.01, 0], '#2a1a10', { turn: facing }),
      ring([0, 0.35, 0.066], [0.15, 0.01, 0], '#f0e0c0'),
      box([0, 0.76, 0.05], [0.06, 0.48, 0.04], '#4a2c1a', { round: 0.01 }),
      box([0, 1.04, 0.04], [0.09, 0.14, 0.03], '#4a2c1a', { round: 0.01 }),
      box([0, 0.16, 0.066], [0.16, 0.03, 0.02], '#2a1a10'),
      ...[-0.018, 0, 0.018].map(x => tube([x, 0.58, 0.078], [0.004, 0.86, 0], '#f0f0f0')),
    ],
  },
  watch: {
    tint: '#dce6ee',
    size: 0.9,
    parts: [
      box([0, 0.5, -0.05], [0.26, 1.02, 0.06], '#7a4a2e', { round: 0.03, gloss: 0.2, turn: [-12, 0, 0] }),
      tube([0, 0.5, 0.02], [0.52, 0.1, 0], steel, { turn: [78, 0, 0], round: 0.02, gloss: 0.9 }),
      tube([0, 0.51, 0.07], [0.44, 0.02, 0], '#f6f4ee', { turn: [78, 0, 0] }),
      box([0, 0.59, 0.088], [0.016, 0.17, 0.006], dark, { turn: [-12, 0, 0] }),
      box([0.06, 0.52, 0.086], [0.13, 0.02, 0.006], dark, { turn: [-12, 0, 0] }),
      tube([0.28, 0.5, 0.02], [0.05, 0.05, 0], steel, { turn: lying, ...shiny }),
    ],
  },
  jewelry: {
    tint: '#f0d4cb',
    size: 0.85,
    parts: [
      ring([0, 0.34, 0], [0.56, 0.05, 0], '#e2b34a', { gloss: 0.9, turn: [0, 18, 0] }),
      tube([0, 0.68, 0], [0.2, 0.12, 0], '#bfe6f2', { taper: 0.45, gloss: 1 }),
      tube([0, 0.6, 0], [0.17, 0.08, 0], '#bfe6f2', { taper: -0.9, gloss: 1 }),
      ball([0.42, 0.06, 0.24], [0.12, 0.12, 0.12], '#f6efe6', { gloss: 0.8 }),
      ball([-0.42, 0.06, 0.2], [0.12, 0.12, 0.12], '#f6efe6', { gloss: 0.8 }),
    ],
  },
  paint: {
    tint: '#e3ead9',
    size: 0.9,
    parts: [
      tube([-0.1, 0.3, 0], [0.56, 0.6, 0], '#dfe3e6', { round: 0.012, gloss: 0.6 }),
      tube([-0.1, 0.3, 0], [0.57, 0.34, 0], '#7fb59a', { round: 0.004, gloss: 0.2 }),
      tube([-0.1, 0.6, 0], [0.5, 0.02, 0], '#7fb59a', { gloss: 0.6 }),
      ring([-0.1, 0.58, 0], [0.62, 0.016, 0], steel, { turn: [30, 0, 0] }),
      box([0.46, 0.07, 0.24], [0.14, 0.05, 0.34], oak, { turn: [0, 30, 0], round: 0.02 }),
      box([0.33, 0.07, 0.02], [0.2, 0.06, 0.14], '#7fb59a', { turn: [0, 30, 0], round: 0.02 }),
    ],
  },
  flooring: {
    tint: '#ecd9c6',
    size: 1.15,
    parts: [-2, -1, 0, 1, 2].map(row =>
      box(
        [(row % 2) * 0.14, 0.05 + (row === 0 ? 0.06 : 0), row * 0.19],
        [1.3, 0.06, 0.18],
        ['#b98353', '#c9966a', '#a8714a'][(row + 3) % 3] ?? oak,
        {
          round: 0.008,
          gloss: 0.3,
        },
      ),
    ),
  },
  stroller: {
    tint: '#d9ebe7',
    parts: [
      box([0, 0.5, 0.04], [0.44, 0.18, 0.56], '#3a4046', { round: 0.07 }),
      ball([0, 0.64, -0.12], [0.48, 0.56, 0.5], teal, { gloss: 0.05 }),
      box([0, 0.6, 0.2], [0.42, 0.14, 0.3], '#f2c35c', soft),
      tube([0.2, 0.3, 0.0], [0.03, 0.62, 0], steel, { turn: [40, 0, 0], mirror: true, ...shiny }),
      tube([0.2, 0.3, 0.0], [0.03, 0.62, 0], steel, { turn: [-40, 0, 0], mirror: true, ...shiny }),
      ...wheels(0.25, 0.12, 0.24, 0.22, 0.05),
      ...wheels(0.25, 0.14, -0.26, 0.26, 0.05),
      tube([0.2, 0.84, -0.44], [0.03, 0.44, 0], dark, { turn: [34, 0, 0], mirror: true }),
      tube([0, 1.02, -0.56], [0.045, 0.42, 0], dark, { turn: lying }),
    ],
  },
  'baby-monitor': {
    tint: '#f0d4cb',
    size: 0.95,
    parts: [
      tube([-0.26, 0.06, 0], [0.34, 0.1, 0], white, { round: 0.04 }),
      ball([-0.26, 0.32, 0], [0.42, 0.42, 0.42], white, { gloss: 0.4 }),
      tube([-0.24, 0.34, 0.18], [0.22, 0.06, 0], '#22262b', { turn: facing, gloss: 0.8 }),
      ball([-0.24, 0.34, 0.21], [0.1, 0.1, 0.04], '#3d5f9a', { gloss: 0.9 }),
      box([0.32, 0.3, 0.08], [0.46, 0.34, 0.07], white, { round: 0.03, turn: [-10, -14, 0], gloss: 0.4 }),
      box([0.32, 0.31, 0.118], [0.38, 0.25, 0.01], '#47748f', { turn: [-10, -14, 0], glow: 0.5 }),
      ball([0.32, 0.29, 0.125], [0.14, 0.16, 0.01], '#f3d5bd', { turn: [-10, -14, 0], glow: 0.5 }),
    ],
  },
};
