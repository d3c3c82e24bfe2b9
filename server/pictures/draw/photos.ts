/*
 * Composes scenes from basic shapes and from the product models, as plain data that `draw` in
 * `index.ts` passes to `photograph`. Scenes that share a camera setup spread it first and then set
 * their own values, so the later ones win. Small helpers build the objects that recur, in the same
 * coordinates as the models: y is the height above the ground and z grows towards the viewer. A
 * key that starts with `photo-` makes a picture of 800 by 600; the others are square.
 */
import { products } from './products';
import type { Part, Scene, Vector } from './scene';
import { ball, box, facing, lying, placed, ring, roof, tube } from './shapes';

const white = '#f3f1ec';
/**
 * Has the same value as `oak` in `products.ts`, which is not exported. Change both to keep the
 * kitchen's worktop in step with the wooden furniture.
 */
const oak = '#c99b6a';
const green = '#4f9a4d';
const glass = '#7fb4cf';

/**
 * Places a product model in a scene. An unknown name yields no parts and no error, so a misspelt
 * or renamed product just goes missing from the photo. `at` is the spot for the model's base: in
 * the kitchen the kettle gets y 0.56, because the worktop ends at 0.545 + 0.035 / 2 = 0.5625.
 */
const product = (name: string, at: Vector, scale: number) => placed(products[name]?.parts ?? [], at, scale);

/**
 * Layers frame, glass and bar, each centred a little closer to the viewer than the one before.
 * With their shared depth of 0.02, the fronts lie at z + 0.01, z + 0.018 and z + 0.024; at one
 * depth the faces would coincide. The frame is 0.04 larger than the glass, which leaves a rim of
 * 0.02 on each side.
 */
const windowPane = (x: number, y: number, z: number, width = 0.2, height = 0.24): Part[] => [
  box([x, y, z], [width + 0.04, height + 0.04, 0.02], '#ffffff'),
  box([x, y, z + 0.008], [width, height, 0.02], glass, { gloss: 0.7 }),
  box([x, y, z + 0.014], [0.012, height, 0.02], '#ffffff'),
];

/**
 * Sinks a tenth of its height into the ground, so that no gap shows below the round shape: a size
 * of 0.2 reaches from -0.02 to 0.18. It is a single part, so scenes list it without the spread
 * that `tree` needs.
 */
const bush = (x: number, z: number, size = 0.2, colour = green): Part =>
  ball([x, size * 0.4, z], [size * 1.2, size, size], colour, { gloss: 0.02 });

/**
 * The trunk's length and the crown scale with `height`, but the trunk's thickness and the sideways
 * offset of the second ball do not. For 0.9 the trunk ends at 0.54 and the larger ball starts at
 * 0.405, so they overlap.
 */
const tree = (x: number, z: number, height = 0.9): Part[] => [
  tube([x, height * 0.3, z], [0.07, height * 0.6, 0], '#7b5233'),
  ball([x, height * 0.75, z], [height * 0.55, height * 0.6, height * 0.5], '#5ba656', { gloss: 0.02 }),
  ball([x + 0.1, height * 0.62, z + 0.08], [height * 0.4, height * 0.4, height * 0.36], '#479145', {
    gloss: 0.02,
  }),
];

/**
 * Has no `target`, so a scene that spreads it must set its own. Without `as Vector` the camera
 * would be inferred as `number[]`.
 */
const outdoors = { ground: '#a9cf86', wall: '#bfe0f0', camera: [1.3, 0.95, 3.6] as Vector, zoom: 3.9 };
/**
 * Leaves out `ground` and `wall`, which differ by room. `photo-counter` also replaces the camera,
 * target and zoom.
 */
const indoors = { camera: [0.7, 0.95, 3.4] as Vector, target: [0, 0.5, 0] as Vector, zoom: 4.1 };

/** Scenes for the photos of the seeded household, and for a few other pictures. */
export const photos: Record<string, Scene> = {
  'photo-house': {
    ...outdoors,
    target: [0.05, 0.45, 0],
    parts: [
      box([0, 0.32, 0], [1.3, 0.64, 0.7], '#f0dcb4', { round: 0.005 }),
      roof([0, 0.8, 0], [0.92, 0.36, 1.46], '#8b4f3f', { turn: [0, 90, 0] }),
      box([0.42, 0.94, -0.1], [0.14, 0.34, 0.14], '#b0705a'),
      box([0, 0.2, 0.36], [0.2, 0.4, 0.03], '#1f7f7a', { round: 0.005 }),
      ball([0.07, 0.2, 0.385], [0.025, 0.025, 0.025], '#e2b34a', { gloss: 0.9 }),
      ...windowPane(-0.4, 0.36, 0.355),
      ...windowPane(0.4, 0.36, 0.355),
      box([0, 0.02, 0.62], [0.22, 0.03, 0.6], '#d9d2c4'),
      box([0, 0.44, 0.42], [0.36, 0.03, 0.18], '#8b4f3f'),
      bush(-0.42, 0.5),
      bush(0.42, 0.5, 0.22, '#5ba656'),
      bush(0.62, 0.46, 0.16, '#e98f9f'),
      ...tree(-0.95, -0.1),
      ...tree(1.05, -0.4, 1.0),
    ],
  },
  'photo-cabin': {
    ...outdoors,
    ground: '#8fb9cf',
    wall: '#d8e6ee',
    target: [0, 0.4, 0],
    parts: [
      ball([0.1, -0.12, -0.3], [3.4, 0.36, 1.9], '#8fbf6a', { gloss: 0.02 }),
      ...[0.12, 0.22, 0.32, 0.42].map(y => box([0, y, -0.1], [0.9, 0.095, 0.56], '#9a6a45', { round: 0.04 })),
      roof([0, 0.66, -0.1], [1.14, 0.4, 0.76], '#4a5a52'),
      box([-0.16, 0.24, 0.19], [0.17, 0.34, 0.03], '#5b3a26'),
      ...windowPane(0.2, 0.3, 0.185, 0.18, 0.16),
      box([0.2, 0.0, 0.95], [0.24, 0.03, 0.9], '#b98a5c'),
      ...[-0.75, -1.0, 0.8].flatMap((x, index) => [
        tube([x, 0.4, -0.5 + index * 0.1], [0.5, 0.5, 0], '#3d7a52', { taper: 0.95 }),
        tube([x, 0.68, -0.5 + index * 0.1], [0.38, 0.42, 0], '#46885c', { taper: 0.95 }),
      ]),
    ],
  },
  'photo-garden': {
    ...outdoors,
    target: [0, 0.35, 0],
    parts: [
      ...tree(-0.7, -0.4, 1.1),
      ...product('lawn-mower', [0.35, 0, 0.25], 0.7),
      ...[-1.2, -1, -0.8, -0.6, -0.4, -0.2, 0, 0.2, 0.4, 0.6, 0.8, 1, 1.2].map(x =>
        box([x, 0.24, -0.9], [0.12, 0.48, 0.03], white, { round: 0.012 }),
      ),
      box([0, 0.34, -0.92], [2.6, 0.05, 0.03], white),
      bush(0.9, -0.5, 0.34, '#e98f9f'),
      bush(0.55, -0.65, 0.28, '#f2c35c'),
      bush(-0.15, -0.7, 0.26, '#8c7ae0'),
    ],
  },
  'photo-kitchen': {
    ...indoors,
    ground: '#cfa77c',
    wall: '#e9efe6',
    parts: [
      ...product('refrigerator', [-0.72, 0, -0.3], 1),
      ...product('stove', [0.02, 0, -0.3], 0.68),
      ...[-0.26, 0.5, 0.86].map(x => box([x, 0.26, -0.32], [0.3, 0.52, 0.42], '#2f7f78', { round: 0.006 })),
      box([0.68, 0.545, -0.31], [0.72, 0.035, 0.46], oak, { gloss: 0.4 }),
      box([-0.27, 0.545, -0.31], [0.32, 0.035, 0.46], oak, { gloss: 0.4 }),
      ...[0.5, 0.86].map(x => box([x, 1.02, -0.45], [0.33, 0.34, 0.22], '#2f7f78', { round: 0.006 })),
      ...[0.5, 0.86].map(x =>
        tube([x, 0.42, -0.095], [0.016, 0.12, 0], '#e2b34a', { turn: lying, gloss: 0.8 }),
      ),
      ...product('plant', [0.92, 0.56, -0.3], 0.24),
      ...product('kettle', [0.55, 0.56, -0.28], 0.2),
    ],
  },
  'photo-counter': {
    ...indoors,
    camera: [0.5, 0.95, 2.6],
    zoom: 4.6,
    ground: '#cfa77c',
    wall: '#f0e6d8',
    target: [0, 0.36, 0],
    parts: [
      ...product('coffee-maker', [-0.2, 0, 0], 0.8),
      tube([0.4, 0.09, 0.15], [0.17, 0.18, 0], '#35a199', { taper: -0.15, gloss: 0.5 }),
      ring([0.5, 0.1, 0.15], [0.1, 0.025, 0], '#35a199', { gloss: 0.5 }),
      tube([0.4, 0.165, 0.15], [0.15, 0.01, 0], '#4a2414', { gloss: 0.7 }),
    ],
  },
  'photo-living-room': {
    ...indoors,
    ground: '#cfa77c',
    wall: '#efe7dc',
    parts: [
      box([0.1, 0.005, 0.3], [1.8, 0.02, 0.9], '#e9d9b8', { round: 0.008 }),
      ...product('sofa', [-0.15, 0, -0.3], 0.95),
      ...product('lamp', [0.85, 0, -0.35], 0.95),
      ...product('coffee-table', [0.1, 0, 0.5], 0.55),
      box([-0.2, 1.02, -0.8], [0.6, 0.42, 0.03], oak),
      box([-0.2, 1.02, -0.78], [0.54, 0.36, 0.02], '#2f7f86'),
      ball([-0.3, 1.06, -0.77], [0.16, 0.16, 0.02], '#f2c35c'),
    ],
  },
  'photo-cellar': {
    ...indoors,
    ground: '#a8a49c',
    wall: '#c9c4ba',
    parts: [
      ...product('water-heater', [-0.35, 0, 0], 1),
      ...product('furnace', [0.45, 0, -0.25], 0.95),
      tube([0.0, 1.2, -0.1], [0.05, 2.4, 0], '#c77c45', { turn: lying, gloss: 0.6 }),
    ],
  },
  'person-marcus': {
    camera: [0.2, 0.75, 3],
    target: [0, 0.55, 0],
    zoom: 4.6,
    ground: '#f2b98a',
    wall: '#f6cda6',
    parts: [
      ball([0, 0.0, 0], [1.0, 0.8, 0.5], '#2c4a6e', { gloss: 0.05 }),
      box([0, 0.3, 0.16], [0.16, 0.22, 0.08], white, { turn: [0, 0, 45] }),
      tube([0, 0.42, 0], [0.2, 0.22, 0], '#9a6442'),
      ball([0, 0.7, 0.02], [0.44, 0.54, 0.46], '#a86f4b', { gloss: 0.05 }),
      ball([0, 0.82, -0.05], [0.48, 0.42, 0.46], '#241a16', { gloss: 0.1 }),
      ball([0.085, 0.71, 0.235], [0.045, 0.055, 0.03], '#1c1614', { mirror: true, gloss: 0.8 }),
      ball([0, 0.66, 0.25], [0.05, 0.06, 0.05], '#9a6442'),
      ring([0, 0.625, 0.175], [0.15, 0.018, 0], '#6d2f2a', { turn: [50, 0, 0] }),
    ],
  },
  part: {
    camera: [1.15, 1.15, 3.1],
    target: [0, 0.36, 0],
    zoom: 4.8,
    ground: '#e6ecf1',
    wall: '#e6ecf1',
    parts: [
      tube([-0.12, 0.34, 0], [0.36, 0.66, 0], white, { round: 0.05, gloss: 0.4 }),
      tube([-0.12, 0.3, 0], [0.365, 0.3, 0], '#2b97df'),
      tube([-0.12, 0.7, 0], [0.22, 0.08, 0], '#3a4046'),
      tube([0.36, 0.08, 0.2], [0.3, 0.14, 0], '#c4c9ce', { gloss: 0.7 }),
      tube([0.36, 0.16, 0.2], [0.14, 0.06, 0], '#3a4046', { turn: facing }),
    ],
  },
};
