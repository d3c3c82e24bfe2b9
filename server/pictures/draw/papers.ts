/*
 * Fills one table with complete HTML documents while the module loads, and `draw` in `index.ts`
 * hands them to the browser one by one. The builders below differ in content and style, but wrap
 * both in `page`, which sets the font and centres the content. A key matters beyond the lookup: it
 * names the file, and its prefix selects the picture size, such as 800 by 600 for `label-`.
 */
import { type Label, labels } from '../../seed/labels';

// Receipts, product labels, covers of manuals and company logos. Each is a small HTML page, of which a
// browser takes a screenshot.

const page = (
  background: string,
  content: string,
  style = '',
) => `<!doctype html><meta charset="utf-8"><style>
* { box-sizing: border-box; margin: 0 }
body { width: 100vw; height: 100vh; display: grid; place-items: center; background: ${background}; font: 22px/1.45 'Liberation Sans', sans-serif; color: #20262d; overflow: hidden }
${style}</style>${content}`;

const table = 'repeating-linear-gradient(92deg, #b98556 0 3px, #c2905f 3px 90px, #ad7a4c 90px 94px)';
const metal = 'linear-gradient(115deg, #8f979e, #c9cfd4 35%, #a9b1b8 60%, #dfe3e6)';

/**
 * Turns each character into a bar of 2 to 5 pixels and a gap of 2. `A` has code 65, so its bar is
 * 65 % 4 + 2 = 3 pixels wide; `E` gives the same width, so the text cannot be read back from the
 * bars. The style in `label` hides even children, which works only while bars and gaps alternate.
 */
const bars = (text: string) =>
  [...text]
    .map(letter => `<i style="width:${(letter.charCodeAt(0) % 4) + 2}px"></i><i style="width:2px"></i>`)
    .join('');

function label(name: Label) {
  const { maker, model, serial, kind, power } = labels[name];
  // An empty value drops the whole line, so that no caption stands alone on the label.
  const row = (caption: string, value: string) =>
    value ? `<p><small>${caption}</small> <b>${value}</b></p>` : '';
  return page(
    metal,
    `<main><h1>${maker}</h1><p>${kind}</p>${row('MODEL', model)}${row('SERIAL NO.', serial)}<p>${power}</p>
     <div>${bars(serial + model + serial)}</div><footer>Made for indoor use. Keep this label.</footer></main>`,
    `main { width: 84%; padding: 30px 34px; background: #f7f8f8; border-radius: 10px; border: 3px solid #59626b; transform: rotate(-2deg); box-shadow: 0 3px 10px #0005 }
     h1 { font-size: 40px; letter-spacing: 2px } small { font-size: 16px; color: #555 } b { font-size: 30px; letter-spacing: 1px }
     div { display: flex; height: 54px; margin: 14px 0 6px } i { background: #111 } i:nth-child(even) { background: none } footer { font-size: 14px; color: #666 }`,
  );
}

const receipts: Record<string, { shop: string; place: string; lines: [string, number][] }> = {
  'receipt-harbor': {
    shop: 'Harbor Home Center',
    place: '210 Canal Street, Boulder',
    lines: [
      ['REFRIGERATOR QRF-2410S', 1899],
      ['HARBOR CARE 3 YR', 189],
      ['DELIVERY', 0],
    ],
  },
  'receipt-washer': {
    shop: 'Harbor Home Center',
    place: '210 Canal Street, Boulder',
    lines: [
      ['WASHER WM4500HW', 899],
      ['INLET HOSE X2', 24.5],
    ],
  },
  'receipt-volt': {
    shop: 'Volt Avenue',
    place: '9 Volt Avenue, Denver',
    lines: [
      ['TV LQ65-U7', 1099],
      ['PROTECT 2 YR', 99],
      ['HDMI CABLE 2 M', 14.9],
    ],
  },
  'receipt-roof': {
    shop: 'High Ridge Roofing',
    place: 'Invoice 2207',
    lines: [
      ['REPLACE 14 SHINGLES', 380],
      ['FLASHING', 145],
      ['LABOR 6 H', 510],
    ],
  },
};

/**
 * Adds up the prices without rounding; `row` rounds only what it prints. For `receipt-washer`, 899
 * + 24.5 gives 923.50, the tax of 78.4975 prints as 78.50 and the total of 1001.9975 as 1002.00.
 */
function receipt({ shop, place, lines }: (typeof receipts)[string]) {
  const sum = lines.reduce((total, [, price]) => total + price, 0);
  const row = (text: string, price: number) => `<p><span>${text}</span><span>${price.toFixed(2)}</span></p>`;
  return page(
    table,
    `<main><h1>${shop}</h1><center>${place}</center><hr>${lines.map(([text, price]) => row(text, price)).join('')}<hr>
     ${row('SUBTOTAL', sum)}${row('TAX 8.5%', sum * 0.085)}<b>${row('TOTAL', sum * 1.085)}</b><hr><center>Thank you!</center></main>`,
    `main { width: 66%; min-height: 82%; padding: 34px 28px; background: #fdfcf8; transform: rotate(3deg); box-shadow: 0 8px 26px #0006; font: 20px/1.6 'Liberation Mono', monospace }
     h1 { font-size: 26px; text-align: center } p { display: flex; justify-content: space-between } hr { border: 0; border-top: 2px dashed #999; margin: 14px 0 }`,
  );
}

/**
 * Both colour stops sit at 46%, which makes a hard edge. The title's height of 62% pushes the
 * three grey bars below that edge, onto the white.
 */
const cover = (title: string, colour: string) =>
  page(
    '#e6ecf1',
    `<main><h1>${title}</h1><i></i><i></i><i></i></main>`,
    `main { width: 62%; height: 84%; padding: 60px 40px; background: linear-gradient(${colour} 46%, #fff 46%); box-shadow: 0 8px 24px #0003; border-radius: 4px }
     h1 { font-size: 50px; line-height: 1.1; color: #fff; height: 62% } i { display: block; height: 12px; background: #dfe3e6; margin: 16px 0; border-radius: 6px }`,
  );

/**
 * Needs a colour of the form `#rrggbb`, because the second gradient stop appends `bb` as its
 * opacity.
 */
const sign = (letters: string, colour: string) =>
  page(
    `linear-gradient(135deg, ${colour}, ${colour}bb)`,
    `<h1>${letters}</h1>`,
    'h1 { font-size: 170px; color: #fff; letter-spacing: -6px }',
  );

export const papers: Record<string, string> = {
  ...Object.fromEntries((Object.keys(labels) as Label[]).map(name => [name, label(name)])),
  ...Object.fromEntries(Object.entries(receipts).map(([name, details]) => [name, receipt(details)])),
  'owners-manual': cover("Owner's manual", '#1f7f7a'),
  'quick-start': cover('Quick start', '#e0813a'),
  'company-bell': sign('B&D', '#2c4a6e'),
  'pro-1': sign('BA', '#2f8f88'),
  'pro-2': sign('2S', '#d6604a'),
  'pro-3': sign('CF', '#8c6fd0'),
  'pro-4': sign('L', '#c98a2b'),
  'pro-5': sign('QW', '#3d86c6'),
  'pro-6': sign('OM', '#6c8093'),
};
