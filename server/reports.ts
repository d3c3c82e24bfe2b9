/** This file creates the report about a home: a PDF that lists all items in the home. */
import { addContent } from './contents';
import { sendEmail } from './email';
import { storeFile } from './files';
import { groupsOf, itemsOf } from './household';
import { pdf } from './pdf';
import { findAuthorized } from './rights';
import { type Account, db, type Home, type Item } from './store';

const title = 'Property Report';
const linesOnPage = 28;

/** Creates a report and adds it to the home's documents, where it replaces the previous report. */
export function createReport(account: Account, homeId: string, base: string) {
  const home = findAuthorized(account, db.homes, homeId, 'change');
  for (const content of db.contents.where('parent', home.uuid)) {
    if (content.category === 'document' && content.title === title) db.contents.remove(content);
  }
  const path = storeFile(account, 'application/pdf', pdf(pagesOf(home)));
  addContent(home, { link: base + path, category: 'document', title });
  sendEmail(account.email, `The report about "${home.nickname}"`);
}

function pagesOf(home: Home): string[][] {
  const lines = groupsOf(home).flatMap(group => {
    const items = itemsOf(group);
    return items.length ? ['', group.name.toUpperCase(), ...items.map(lineOf)] : [];
  });
  lines.unshift(home.nickname);
  return Array.from({ length: Math.ceil(lines.length / linesOnPage) }, (_, page) => [
    title,
    ...lines.slice(page * linesOnPage, (page + 1) * linesOnPage),
  ]);
}

const lineOf = ({ nickname, tagName, manufacturerName, modelNumber }: Item) =>
  [nickname || tagName, manufacturerName, modelNumber].filter(Boolean).join(', ') || 'Not identified yet';
