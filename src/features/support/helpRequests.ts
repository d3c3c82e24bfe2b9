import { supportEmail } from '@/config';
import type { State, StorePart } from '@/store';

/** What the user may look for in vain, and then ask the support team for. */
export type RequestedContent = 'documents' | 'videos' | 'parts';

/** What tells the support team which item it is. */
export interface ItemInQuestion {
  manufacturerName?: string | null;
  modelNumber?: string | null;
  tagName?: string | null;
}

/** Parts are asked for in other words on an item's screen than on a task's. */
type RequestedByEmail = RequestedContent | 'item-parts';

export interface ItemChatRequest {
  requested: 'parts' | 'manuals' | 'videos';
  item: ItemInQuestion;
  /** The item's page on the web, where it has one. */
  link: string | undefined;
}

declare module '@/store' {
  interface Events {
    /** Opens the phone's mail composer with a request to the support team. */
    'request-help-by-email': [requested: RequestedByEmail, item: ItemInQuestion];
    /** The same in the support chat. */
    'request-help-in-chat': [requested: RequestedContent, item: ItemInQuestion];
    /** The same from an item's own sections. */
    'request-item-help-in-chat': [ItemChatRequest];
  }
}

/** Ends each mail to the support team: who writes, and about which item. */
export const supportEmailDetails = (
  state: State,
  { manufacturerName, modelNumber, tagName }: ItemInQuestion,
) =>
  [state.store.auth?.user?.email, manufacturerName, modelNumber, tagName].map(fact => fact ?? '').join('\n');

/** The support team sorts its mail by these texts: they are the same in both editions. */
const emails: Record<RequestedByEmail, { subject: string; greeting: string }> = {
  documents: {
    subject: 'The Rendo App - Item document request',
    greeting: 'Hello Rendo App! Can you help me find documents for:',
  },
  videos: {
    subject: 'The Rendo App - Video help request',
    greeting: 'Hello Rendo App! Can you help me find videos for:',
  },
  parts: {
    subject: 'The Rendo App - Parts Help Request',
    greeting: 'Can you help me find parts for this item:',
  },
  'item-parts': {
    subject: 'The Rendo App - Item parts request',
    greeting: 'Hello Rendo App! Can you help me find parts for:',
  },
};

function chatAbout(
  opening: string,
  requested: string,
  { manufacturerName, modelNumber, tagName }: ItemInQuestion,
): string {
  return [
    `${opening}Brand: ${manufacturerName ?? ''}, `,
    `Model: ${modelNumber ?? ''}, `,
    `Type: ${tagName ?? ''}`,
    // The user writes on from here.
    ...(requested === 'parts' ? ['', "Specifically, I'm looking for this part: "] : []),
  ].join('\n');
}

export const helpRequestEvents = {
  'request-help-by-email': ({ state }, requested, item) => {
    const { subject, greeting } = emails[requested];
    const body = `${greeting}\n\n${supportEmailDetails(state, item)}`;
    return { 'send-email': { emails: [supportEmail], subject, body } };
  },
  'request-help-in-chat': (_, requested, item) => {
    const opening = `Hi Abodely, \nCan you help me find ${requested} for `;
    return { 'call-intercom': ['display-message-composer', chatAbout(opening, requested, item)] };
  },
  'request-item-help-in-chat': (_, { requested, item, link }) => {
    const opening = `Hi Abodely,\nCan you help me find ${requested} for my: \n${link ? `${link}\n` : ''}`;
    return { 'call-intercom': ['display-message-composer', chatAbout(opening, requested, item)] };
  },
} satisfies StorePart['events'];
