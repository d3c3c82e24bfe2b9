import { supportEmail } from '@/config';
import type { State, StorePart } from '@/store';

/** The content that users can ask the support team to find. */
export type RequestedContent = 'documents' | 'videos' | 'parts';

/** The details by which the support team identifies the item. */
export interface ItemInQuestion {
  manufacturerName?: string | null;
  modelNumber?: string | null;
  tagName?: string | null;
}

/** Requests for parts have two texts: `item-parts` for an item's screen, `parts` for a task's screen. */
type RequestedByEmail = RequestedContent | 'item-parts';

export interface ItemChatRequest {
  requested: 'parts' | 'manuals' | 'videos';
  item: ItemInQuestion;
  /** The item's page on the web, if it has one. */
  link: string | undefined;
}

declare module '@/store' {
  interface Events {
    /** Opens the phone's mail composer with a request to the support team. */
    'request-help-by-email': [requested: RequestedByEmail, item: ItemInQuestion];
    /** Opens the support chat with a request to the support team. */
    'request-help-in-chat': [requested: RequestedContent, item: ItemInQuestion];
    /** Opens the support chat with a request from one of the sections on an item's screen. */
    'request-item-help-in-chat': [ItemChatRequest];
  }
}

/** The last lines of each e-mail to the support team: the user's address and the details of the item. */
export const supportEmailDetails = (
  state: State,
  { manufacturerName, modelNumber, tagName }: ItemInQuestion,
) =>
  [state.store.auth?.user?.email, manufacturerName, modelNumber, tagName].map(fact => fact ?? '').join('\n');

/** Do not change these texts: the support team sorts its e-mails by them. */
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
    // The user completes this line.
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
