/**
 * The forms that a picture can have, for example:
 * - for a group: a white icon on a brightly coloured tile
 * - for an item: a small coloured object on a pale disc
 * - for a control: an icon in a single colour
 * Square forms are drawn on a canvas of 100 x 100.
 */
import { type Box, iconOf, lettering, ownPaths, shapeOf, textWidth } from './artwork';
import { error, ink, mix, type Palette, statusColors, white } from './palette';

export interface Row {
  key: string;
  /**
   * An icon such as `mdi:stove`, or a letter: `letter A`. In `a + b`, b is an overlay on a. In `a, b, c`, a
   * stands in the middle, b on its left and c on its right.
   */
  art: string;
  form: string;
  color: string;
  options: string[];
  width: number;
  height: number;
}
/** The SVG elements of a picture, and the size of its canvas (by default 100 x 100). */
interface Drawing {
  body: string;
  canvas?: [width: number, height: number];
}

export function draw(row: Row, palette: Palette): string {
  const form = forms[row.form];
  if (!form) throw new Error(`${row.key}: there is no form "${row.form}"`);
  objects = 0;
  const { body, canvas = [100, 100] } = form(row, palette);
  return `<svg xmlns="http://www.w3.org/2000/svg" width="${row.width}" height="${row.height}" viewBox="0 0 ${canvas.join(' ')}">${short(body)}</svg>`;
}

/** Rounds the numbers in a drawing, which makes the file smaller. The difference is not visible. */
const short = (body: string) =>
  body.replace(
    /-?\d*\.\d{3,}/g,
    number => `${Number(Number(number).toFixed(Math.abs(Number(number)) < 1 ? 4 : 2))}`,
  );

const forms: Record<string, (row: Row, palette: Palette) => Drawing> = {
  /** The picture of a group: a white icon on a coloured tile. */
  tile({ art, color }, palette) {
    const { main, deep } = palette.family(color);
    const ground = gradient('ground', [mix(main, white, 0.12), mix(main, deep, 0.26)], 'diagonal');
    const icon = objectOf(art, color, palette, { size: 57, onTile: true });
    return {
      body: `${ground}<rect x="3" y="3" width="94" height="94" rx="25" fill="url(#ground)"/>${icon.body}`,
    };
  },

  /** An object on a pale disc. A second icon or letters become an overlay at the lower right. */
  disc({ art, color, options }, palette) {
    const [main = '', overlay] = art.split(' + ');
    const { pale, deep } = palette.family(color);
    const object = objectOf(main, color, palette, { size: 57, y: 48 });
    const isFaded = options.includes('faded');
    const ground = isFaded
      ? `<circle cx="50" cy="50" r="46" fill="${pale}" stroke="${deep}" stroke-width="1.6" stroke-dasharray="5 4"/>`
      : `<circle cx="50" cy="50" r="47" fill="${pale}"/>`;
    const foot = shadow(50, Math.min(object.foot + 4.5, 86), object.width * 0.92, deep);
    const body =
      ground + foot + object.body + (overlay ? drawOverlay(overlay, options[0] ?? 'primary', palette) : '');
    return { body: isFaded ? `<g opacity=".6">${body}</g>` : body };
  },

  /** An object without a background, such as a suggested item. */
  object: ({ art, color }, palette) => ({ body: objectOf(art, color, palette, { size: 84 }).body }),

  /** A small badge for an item's state, such as recalled. It is shown on the corner of a card. */
  badge({ art, color }) {
    const { ground, icon } = statusColors[color]!;
    const [main = '', second] = art.split(' + ');
    const icons = second
      ? line(main, icon, { x: 26, y: 30, size: 32 }) + line(second, icon, { x: 53, y: 38, size: 22 })
      : line(main, icon, { x: 27, y: 27, size: 46 });
    return { body: `${circle(50, 50, 37, white)}${circle(50, 50, 33, ground)}${icons}` };
  },

  /** An object with a badge, on a white disc, for banners that have a coloured background. */
  plate({ art, color }, palette) {
    const [main = '', overlay = ''] = art.split(' + ');
    const object = objectOf(main, statusColors[color]!.family, palette, { size: 54, x: 48, y: 48 });
    const badge = circle(76, 76, 20, white) + circle(76, 76, 17, color === 'recalled' ? error : ink);
    return {
      body:
        circle(50, 50, 47, white) +
        object.body +
        badge +
        line(overlay, white, { x: 64.5, y: 64.5, size: 23 }),
    };
  },

  round: ({ art, color, options }, palette) => onGround('round', art, color, options, palette),
  square: ({ art, color, options }, palette) => onGround('square', art, color, options, palette),

  /** An icon in a single colour, for example for a button. */
  icon({ art, color, options, width, height }, palette) {
    const fill = palette.color(color);
    if (options.includes('cut'))
      return { body: line(art, fill, { size: 24, cut: true }), canvas: cutCanvas(art, width / height) };
    if (options.includes('border')) {
      const rule = `<rect width="1" height="${height}" fill="${fill}"/>`;
      return {
        body: rule + line(art, fill, { x: 6, y: (height - 16) / 2, size: 16 }),
        canvas: [width, height],
      };
    }
    if (options.includes('veil')) {
      return {
        body: `<circle cx="50" cy="50" r="50" fill="#fff" opacity=".8"/>${line(art, fill, { x: 21, y: 21, size: 58 })}`,
      };
    }
    if (options.includes('shadow')) {
      const soft = [3.5, 2.4, 1.2]
        .map(grow => line(art, ink, { size: 100, y: 2, outline: grow * 4, opacity: 0.07 }))
        .join('');
      return { body: soft + line(art, fill, { size: 100 }) };
    }
    return { body: line(art, fill, { size: 100 }) };
  },

  /** The spinner: three quarters of a ring, on a pale ring that is complete. */
  ring({ color }, palette) {
    const stroke = `fill="none" stroke="${palette.color(color)}" stroke-width="2.6"`;
    return {
      body: `<circle cx="12" cy="12" r="9" ${stroke} opacity=".22"/><path d="M12 3a9 9 0 1 1-9 9" ${stroke} stroke-linecap="round"/>`,
      canvas: [24, 24],
    };
  },

  /** A neutral tile with the first letters of a company, because we do not use its logo. */
  letter({ art, color, width, height }, palette) {
    const text = art.replace('letter ', '');
    return { body: letterTile(text, color, palette, { x: 0, y: 0, width, height }), canvas: [width, height] };
  },

  /** Up to three objects that stand side by side on the ground. */
  scene: (row, palette) => ({ body: sceneOf(row, palette), canvas: [row.width, row.height] }),

  /** A background in the edition's colours, for example for the sign-in screen and the drawer. */
  gradient: ({ color, width, height }, palette) => ({
    body: backdrop(color, width, height, palette),
    canvas: [width, height],
  }),

  /** The logo of an edition of the app (Abodely or Rendo): its symbol and its name. */
  logo({ art, color, options, width, height }, palette) {
    const name = art === 'edition' ? palette.edition : art;
    const fill = palette.color(color);
    const mark = (x: number, y: number, size: number) => line(`own:${name}-mark`, fill, { x, y, size });
    const canvas: [number, number] = [width, height];
    const beside = (top: number, size: number) => {
      const text = size * 0.86;
      const left = (width - size * 1.2 - textWidth(name, text)) / 2;
      return (
        mark(left, top, size) +
        lettering(name, {
          x: left + size * 1.2,
          y: top + size * 0.78,
          size: text,
          color: fill,
          align: 'start',
        })
      );
    };
    if (options.includes('above')) {
      const text = lettering(name, { x: width / 2, y: height * 0.91, size: height * 0.36, color: fill });
      return { body: mark((width - height * 0.56) / 2, 0, height * 0.56) + text, canvas };
    }
    if (options.includes('powered')) {
      const small = lettering('powered by', { x: width / 2, y: 11, size: 11, color: fill, face: 'medium' });
      return { body: small + beside(18, height - 20), canvas };
    }
    return { body: beside(0, height), canvas };
  },

  /**
   * The app's icon, for the phone's home screen and for browser tabs. It has flat colours, because a gradient
   * makes the files twenty times as large.
   */
  launcher({ color, options }, palette) {
    const size = color === 'mark' ? 46 : 64;
    const mark = line(`own:${palette.edition}-mark`, white, { x: 50 - size / 2, y: 49 - size / 2, size });
    if (color === 'mark') return { body: mark };
    const shape = `<clipPath id="shape"><rect width="100" height="100" rx="${options.includes('round') ? 24 : 0}"/></clipPath>`;
    const ground = `<rect width="100" height="100" fill="${palette.gradient[2]}"/><circle cx="88" cy="10" r="44" fill="#fff" opacity=".12"/><circle cx="6" cy="86" r="34" fill="#fff" opacity=".09"/>`;
    return { body: `${shape}<g clip-path="url(#shape)">${ground}</g>${mark}` };
  },

  /** An example of the label on a device, which shows the user what to photograph. */
  nameplate({ width, height }, palette) {
    const { main, deep, pale } = palette.family('stone');
    const field = (y: number, name: string, value: string) =>
      lettering(name, { x: 28, y: y + 17, size: 12, color: deep, align: 'start' }) +
      `<rect x="92" y="${y}" width="180" height="25" rx="4" fill="${white}"/>` +
      lettering(value, { x: 102, y: y + 18, size: 15, color: ink, face: 'medium', align: 'start' });
    const screws = [18, width - 18].flatMap(x =>
      [18, height - 18].map(y => circle(x, y, 4, mix(main, white, 0.35))),
    );
    const bars = [4, 2, 6, 2, 3, 7, 2, 4, 2, 5, 3, 2, 6, 3, 2, 4, 7, 2, 3, 5, 2, 4, 2, 6, 3];
    let x = 92;
    const barCode = bars.map((bar, i) => {
      const drawn = i % 2 ? '' : `<rect x="${x}" y="136" width="${bar}" height="28" fill="${ink}"/>`;
      x += bar + 1;
      return drawn;
    });
    const plate = `${gradient('plate', [mix(pale, white, 0.2), mix(pale, main, 0.28)], 'down')}<rect x="2" y="2" width="${width - 4}" height="${height - 4}" rx="14" fill="url(#plate)" stroke="${main}" stroke-width="2"/>`;
    const title = lettering('WASHER  120 V  60 Hz', { x: 40, y: 33, size: 13, color: deep, align: 'start' });
    return {
      body:
        plate +
        screws.join('') +
        title +
        field(50, 'MODEL', 'WX 2400-B') +
        field(88, 'SERIAL', '7 314 0925 61') +
        barCode.join(''),
      canvas: [width, height],
    };
  },
};

const circle = (x: number, y: number, r: number, fill: string) =>
  `<circle cx="${x}" cy="${y}" r="${r}" fill="${fill}"/>`;

const shadow = (x: number, y: number, width: number, color: string) =>
  `<ellipse cx="${x}" cy="${y}" rx="${width / 2}" ry="${Math.max(1.6, width * 0.05)}" fill="${color}" opacity=".17"/>`;

function gradient(id: string, colors: string[], direction: 'down' | 'diagonal'): string {
  const stops = colors.map((color, i) => `<stop offset="${i / (colors.length - 1)}" stop-color="${color}"/>`);
  return `<defs><linearGradient id="${id}" x1="0" y1="0" x2="${direction === 'down' ? 0 : 1}" y2="1">${stops.join('')}</linearGradient></defs>`;
}

/** Draws an icon in a single colour. `size` is the side of the square that holds the icon. */
function line(
  id: string,
  color: string,
  {
    x = 0,
    y = 0,
    size,
    cut,
    outline,
    opacity,
  }: {
    x?: number;
    y?: number;
    size: number;
    cut?: boolean;
    /** The width of a line around the shapes of the icon, which makes them thicker. */
    outline?: number;
    opacity?: number;
  },
): string {
  const { paths, side } = iconOf(id);
  const scale = size / side;
  const stroke = outline
    ? ` stroke="${color}" stroke-width="${outline / scale}" stroke-linejoin="round"`
    : '';
  const shape = paths.map(path => `<path fill-rule="evenodd" d="${path}"/>`).join('');
  const [left, top] = cut ? shapeOf(id).box : [0, 0];
  return `<g fill="${color}"${stroke}${opacity ? ` opacity="${opacity}"` : ''} transform="translate(${x - left * scale} ${y - top * scale}) scale(${scale})">${shape}</g>`;
}

/**
 * The size of the canvas for an icon whose margin is cut off. The canvas is as small as the icon's shapes
 * allow. `proportion` is the width of the canvas divided by its height.
 */
function cutCanvas(id: string, proportion: number): [number, number] {
  const [left, top, right, bottom] = shapeOf(id).box;
  const scale = 24 / iconOf(id).side;
  const height = Math.max((bottom - top) * scale, ((right - left) * scale) / proportion);
  return [height * proportion, height];
}

interface Placing {
  size: number;
  /** Where the middle of the object is on the canvas. */
  x?: number;
  y?: number;
  /** The lower edge of the object. Replaces `y`. */
  base?: number;
  onTile?: boolean;
}

let objects = 0;

/**
 * Draws an icon in the shades of one colour family, fitted into a square:
 * - large outer pieces in the main colour, small ones in the deep colour
 * - holes in the pale colour
 * - tiny holes, and tiny pieces inside holes, in the colour `spark`
 * On a tile, the icon is mostly white instead.
 */
function objectOf(
  id: string,
  color: string,
  palette: Palette,
  { size, x = 50, y = 50, base, onTile }: Placing,
) {
  const { pieces, box, largest } = shapeOf(id);
  const { main, deep, pale, spark } = palette.family(color);
  const [left, top, right, bottom] = box as Box;
  const [width, height] = [right - left, bottom - top];
  // Limits the area as well as the longer side. Otherwise square icons would look larger than long ones.
  const scale = Math.min(size / Math.max(width, height), Math.sqrt((size * size * 0.82) / (width * height)));
  const name = `object${++objects}`;

  const fillOf = ({ area, depth }: (typeof pieces)[number]) => {
    const isOuter = depth === 0;
    const isHole = depth % 2 === 1;
    const isLarge = area > largest * 0.3;
    if (onTile)
      return isOuter ? (isLarge ? white : mix(main, white, 0.78)) : isHole ? mix(main, white, 0.3) : white;
    if (isOuter) return isLarge ? `url(#${name})` : deep;
    if (isHole) return area < Math.min(4, largest * 0.035) ? spark : mix(pale, white, 0.45);
    return area < largest * 0.08 ? spark : mix(main, deep, 0.6);
  };
  const painted = pieces.map(piece => `<path fill="${fillOf(piece)}" d="${piece.path}"/>`).join('');
  const middle = (left + right) / 2;
  const outline = pieces.filter(piece => piece.depth === 0).map(piece => piece.path);
  const shade = `<clipPath id="${name}half"><path d="${outline.join('')}"/></clipPath><rect clip-path="url(#${name}half)" x="${middle}" y="${top}" width="${width}" height="${height}" fill="${deep}" opacity=".12"/>`;
  const body = onTile
    ? painted
    : gradient(name, [mix(main, white, 0.12), mix(main, deep, 0.2)], 'down') + painted + shade;

  const offset = base === undefined ? y - ((top + bottom) / 2) * scale : base - bottom * scale;
  return {
    body: `<g transform="translate(${x - middle * scale} ${offset}) scale(${scale})">${body}</g>`,
    width: width * scale,
    foot: offset + bottom * scale,
  };
}

/** The overlay at the lower right of a disc: an icon or a small object in a circle, or letters on a plate. */
function drawOverlay(art: string, color: string, palette: Palette): string {
  if (art.startsWith('letter ')) {
    const plate = `<rect x="47" y="59" width="48" height="26" rx="7" fill="${error}" stroke="${white}" stroke-width="3"/>`;
    return plate + lettering(art.replace('letter ', ''), { x: 71, y: 77.5, size: 16, color: white });
  }
  if (art.startsWith('ph:')) {
    return (
      circle(76, 76, 19, white) +
      circle(76, 76, 16, palette.color(color)) +
      line(art, white, { x: 65, y: 65, size: 22 })
    );
  }
  const { main } = palette.family('stone');
  return (
    circle(76, 76, 19, white) +
    circle(76, 76, 16, mix(main, white, 0.82)) +
    objectOf(art, 'stone', palette, { size: 20, x: 76, y: 76 }).body
  );
}

/** A control on a coloured background: an icon on a round or square button. */
function onGround(
  form: 'round' | 'square',
  art: string,
  color: string,
  options: string[],
  palette: Palette,
): Drawing {
  const ground = palette.color(color);
  const iconColor = color === 'white' ? palette.color('accent') : white;
  // A shadow or a ring needs room inside the canvas.
  const margin = options.includes('shadow') ? 6 : options.includes('ring') ? 8 : 0;
  const side = 100 - 2 * margin;
  const shape = (grow: number, y: number, fill: string, opacity = 1) => {
    const rounding = form === 'round' ? side / 2 + grow : side * 0.26 + grow;
    return `<rect x="${margin - grow}" y="${margin - grow + y}" width="${side + 2 * grow}" height="${side + 2 * grow}" rx="${rounding}" fill="${fill}"${opacity < 1 ? ` opacity="${opacity}"` : ''}/>`;
  };
  const behind = options.includes('shadow')
    ? [4, 2.5, 1].map(grow => shape(grow, 2, ink, 0.07)).join('')
    : options.includes('ring')
      ? shape(margin, 0, white)
      : '';
  const size = side * 0.57;
  return {
    body: behind + shape(0, 0, ground) + line(art, iconColor, { x: 50 - size / 2, y: 50 - size / 2, size }),
  };
}

function letterTile(
  text: string,
  color: string,
  palette: Palette,
  box: { x: number; y: number; width: number; height: number },
): string {
  const { pale, deep } = palette.family(color);
  const { x, y, width, height } = box;
  const size = height * (text.length > 1 ? 0.42 : 0.52);
  return (
    `<rect x="${x}" y="${y}" width="${width}" height="${height}" rx="${height * 0.27}" fill="${pale}"/>` +
    lettering(text, { x: x + width / 2, y: y + height / 2 + size * 0.35, size, color: deep })
  );
}

const skyline = (transform: string, color: string, opacity: number) =>
  `<path transform="${transform}" d="${ownPaths.get('skyline')}" fill="${color}" opacity="${opacity}"/>`;

function sceneOf({ art, color, options, width, height }: Row, palette: Palette): string {
  const [subjects = '', letters] = art.split(' + letter ');
  const [lead = '', ...helpers] = subjects.split(', ');
  const [leadArt = '', overlay] = lead.split(' + ');
  const { main, deep, pale, spark } = palette.family(color);
  const middle = width / 2;
  // The distance of the left and right objects from the middle.
  const reach = Math.min(height * 0.5, width * 0.33);
  const base = height - Math.min(16, height * 0.14);

  const dots: [number, number, number, string][] = [
    [-0.62, 0.24, 3.2, spark],
    [0.6, 0.18, 4, main],
    [-0.5, 0.06, 2.2, main],
    [0.66, 0.42, 2.4, spark],
  ];
  const town = (height * 0.5) / 90;
  const ground = options.includes('filled')
    ? `<rect width="${width}" height="${height}" fill="${pale}"/>` +
      skyline(`translate(0 ${base - height * 0.5}) scale(${width / 390} ${town})`, main, 0.14) +
      `<rect y="${base}" width="${width}" height="${height - base}" fill="${main}" opacity=".3"/>`
    : `<circle cx="${middle}" cy="${height * 0.47}" r="${height * 0.46}" fill="${pale}"/>` +
      dots
        .map(
          ([x, y, r, fill]) =>
            `<circle cx="${middle + x * height}" cy="${y * height}" r="${r}" fill="${fill}" opacity=".8"/>`,
        )
        .join('') +
      `<rect x="${middle - height * 0.78}" y="${base + 1}" width="${height * 1.56}" height="2.4" rx="1.2" fill="${main}" opacity=".28"/>`;

  const standing = (id: string, family: string, x: number, size: number) => {
    const object = objectOf(id, family, palette, { x, base, size });
    return shadow(x, base + 1.5, object.width * 1.05, deep) + object.body;
  };
  const [left, right] = helpers;
  return [
    ground,
    left && standing(left, color === 'sky' ? 'sea' : 'sky', middle - reach, height * 0.36),
    right && standing(right, color === 'ember' ? 'sea' : 'ember', middle + reach, height * 0.36),
    standing(leadArt, color, middle, height * 0.56),
    overlay &&
      line(overlay, white, { x: middle - height * 0.12, y: base - height * 0.3, size: height * 0.24 }),
    letters && letterTile(letters, color, palette, { x: 6, y: 6, width: height * 0.3, height: height * 0.3 }),
  ]
    .filter(Boolean)
    .join('');
}

/**
 * The icons that float over the welcome screen. Each has a name, a position (x and y as fractions of the
 * canvas), a size in points and a rotation in degrees.
 */
const household: [string, number, number, number, number][] = [
  ['mdi:fridge', 0.165, 0.19, 66, -12],
  ['mdi:dishwasher', 0.5, 0.1, 52, 6],
  ['mdi:sofa', 0.82, 0.165, 80, 10],
  ['mdi:wrench', 0.14, 0.66, 56, 0],
  ['mdi:flower-tulip', 0.5, 0.68, 50, 0],
  ['mdi:washing-machine', 0.855, 0.655, 60, 14],
];

function backdrop(kind: string, width: number, height: number, palette: Palette): string {
  const shows = kind === 'loading' ? (palette.edition === 'rendo' ? 'household' : 'houses') : kind;
  const floating = shows === 'household' ? household : [];
  const scale = width / 390;
  return [
    gradient('ground', palette.gradient, 'diagonal'),
    `<rect width="${width}" height="${height}" fill="url(#ground)"/>`,
    `<circle cx="${width * 0.86}" cy="${height * 0.12}" r="${width * 0.36}" fill="#fff" opacity=".09"/>`,
    `<circle cx="${width * 0.08}" cy="${height * 0.62}" r="${width * 0.3}" fill="#fff" opacity=".07"/>`,
    ...floating.map(
      ([id, x, y, size, turn]) =>
        `<g opacity=".2" transform="translate(${x * width} ${y * height}) rotate(${turn})">${line(id, white, { x: -size / 2, y: -size / 2, size })}</g>`,
    ),
    skyline(`translate(0 ${height - 90 * scale}) scale(${scale})`, white, 0.15),
  ].join('');
}
