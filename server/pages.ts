/*
 * Answers requests for pictures, for PDF papers and manuals, and for simple placeholder pages.
 * Each answer function checks the path itself and returns false, leaving the response untouched,
 * if the path is not its own. A picture, paper or manual whose path has the right form but which
 * does not exist ends in notFound, whereas answerStandIn returns false when it has no page.
 * Manuals are put together from the catalogue on request and papers are fixed texts; both are
 * lists of lines that pdf turns into a file.
 */
import { existsSync } from 'node:fs';
import type { IncomingMessage, ServerResponse } from 'node:http';
import { join } from 'node:path';
import { contentsOfModel, findEntry, type Model, modelOf, type Product, tags } from './catalogue';
import { serveFile } from './files';
import { answerPage } from './http';
import { pdf } from './pdf';
import { notFound } from './refusal';
import { db } from './store';

/** Serves the pictures and videos of the catalogue and of the seeded household. No sign-in is needed. */
export function answerPicture(request: IncomingMessage, response: ServerResponse, path: string) {
  // The name can contain no slash and no dot except the one before the ending, so the joined path
  // stays directly inside the pictures folder. "/pictures/oven-2.jpg" gives the name "oven-2.jpg"
  // and the ending "jpg".
  const [, name, ending] = /^\/pictures\/([\w-]+\.(jpg|mp4))$/.exec(path) ?? [];
  if (!name) return false;
  const file = join(__dirname, 'pictures', name);
  if (!existsSync(file)) throw notFound();
  serveFile(request, response, file, ending === 'mp4' ? 'video/mp4' : 'image/jpeg');
  return true;
}

const titleOf = (model: Model) => `${model.manufacturer.name} ${model.number}`;
/**
 * Turns "nameplate-help" into "Nameplate help".
 */
const words = (slug: string) => slug.replace(/-/g, ' ').replace(/^\w/, letter => letter.toUpperCase());

function manual(uuid: string, name: string): string[][] {
  const model = modelOf(uuid);
  // The slash before the name forces a match of the whole file name: "guide" does not match a link
  // that ends in "/user-guide.pdf".
  const content = model && contentsOfModel(model).find(({ link }) => link?.endsWith(`/${name}.pdf`));
  if (!content) throw notFound();
  const { care = [], parts = [] } = model.tag.kind;
  // Descriptions are split after each full stop, which stays with its sentence, because pdf does
  // not wrap lines. A kind without care or parts leaves a page with only its heading, and the
  // filter drops that page.
  return [
    [
      titleOf(model),
      content.title ?? '',
      '',
      `Kind: ${model.tag.name}`,
      `Questions? Call ${model.manufacturer.phone}.`,
    ],
    ['Care', ...care.flatMap(({ title, description }) => [title, ...description.split(/(?<=[.]) /), ''])],
    ['Parts', ...parts],
  ].filter(page => page.length > 1);
}

const papers: Record<string, string[][]> = {
  'inspection-report': [
    [
      'Inspection report',
      '12 Alder Lane, Boulder',
      '',
      'Roof: sound, 14 shingles to replace',
      'Gutters: clean twice a year',
    ],
    ['Cellar', 'Furnace: in good order', 'Water heater: near the end of its life', 'No moisture found'],
  ],
  'insurance-policy': [
    ['Home insurance policy', 'Insured: Ada Marlow', 'Buildings and contents', 'Deductible: 500.00'],
  ],
};

export function answerPaper(response: ServerResponse, path: string) {
  // The uuid is set only for "/manuals/<uuid>/<name>.pdf". For "/papers/<name>.pdf" it is
  // undefined, which selects the fixed papers below.
  const [, uuid, name = ''] = /^\/(?:papers|manuals\/([\w-]+))\/([\w-]+)\.pdf$/.exec(path) ?? [];
  if (!name) return false;
  const pages = uuid ? manual(uuid, name) : papers[name];
  if (!pages) throw notFound();
  response.writeHead(200, { 'content-type': 'application/pdf' }).end(pdf(pages));
  return true;
}

/**
 * The page "/site/nameplate-help" shows these entries in this order.
 */
const labelPlaces = {
  Refrigerator: 'Inside, on a side wall near the top',
  Dishwasher: 'On the edge of the open door',
  'Washer and dryer': 'Around the door opening, or behind the lid',
  'Oven and stove': 'Behind the bottom drawer, or on the door frame',
  'Furnace and water heater': 'On the front panel, or behind it',
  'Television and computer': 'On the back',
  'Tools and small appliances': 'On the underside',
};

/**
 * Placeholder pages for the shops, videos and services that links lead to. The key is the first part of the
 * path; the function gets the last part, which says what the page is about.
 */
const standIns: Record<string, (name: string) => [title: string, text: string] | undefined> = {
  // The name changes only the title; the clip is the same for all videos.
  videos: name => [
    words(name),
    '<video src="/pictures/clip.mp4" controls playsinline style="width: 100%"></video>',
  ],
  shop: uuid => {
    // Only a model has a number, which tells it apart from a product. An unknown id still gets a
    // page, with the id itself as the name.
    const entry = findEntry(uuid) as Model | Product | undefined;
    const name = entry && 'number' in entry ? titleOf(entry) : (entry?.name ?? words(uuid));
    return ['Shop', `You could buy this here: ${name}.`];
  },
  parts: uuid => {
    // An unknown model gives undefined and so no page; a model without parts gives a page with
    // empty text.
    const model = modelOf(uuid);
    return (
      model && [
        `Parts for ${titleOf(model)}`,
        (model.tag.kind.parts ?? []).map(part => `<p>${part}</p>`).join(''),
      ]
    );
  },
  'product-support': uuid => {
    const model = modelOf(uuid);
    return model && [titleOf(model), `Manuals and answers about this ${model.tag.name.toLowerCase()}.`];
  },
  recalls: uuid => {
    // A recall's link contains the item's uuid if the item has no model, so an id that belongs to
    // no model must also give a page.
    const model = modelOf(uuid);
    return ['Recall notice', model?.recall?.description ?? 'Please ask the maker for a free repair.'];
  },
  'find-a-pro': key => {
    // The first tag whose kind has this key names the page; an unknown key gives no page.
    const tag = tags.find(({ kind }) => kind.key === key);
    return tag && [`Professionals for your ${tag.name.toLowerCase()}`, 'You could request a quote here.'];
  },
  // Pages of the company that offers the app.
  site: page =>
    page === 'nameplate-help'
      ? [
          'Where is the product label?',
          Object.entries(labelPlaces)
            .map(([kind, place]) => `<p><b>${kind}</b><br>${place}</p>`)
            .join(''),
        ]
      : [words(page), "The product's website would show this page."],
  professionals: () => ['Book a professional', 'You could choose a time here.'],
  orders: () => ['Your orders', 'There are none yet.'],
  invite: () => ['You are invited', 'Get the app and look after your home.'],
  pro: digits => {
    const pro = db.accounts.all().find(({ proReferralLinkPath }) => proReferralLinkPath === digits);
    return pro && [`${pro.firstName ?? 'A professional'} looks after your home`, 'Get the app to begin.'];
  },
};

export function answerStandIn(response: ServerResponse, path: string) {
  const [, kind = '', ...rest] = path.split('/');
  // The own-property check keeps inherited names such as "constructor" from being taken for a
  // page. "/parts/abc" calls parts with "abc", and "/orders" calls orders with an empty string.
  const page = Object.hasOwn(standIns, kind) ? standIns[kind]?.(rest.at(-1) ?? '') : undefined;
  if (page) answerPage(response, ...page);
  return page !== undefined;
}
