import { supportEmail } from '@/config';
import type { State, StorePart } from '@/store';

/** What the user may look for in vain, and then ask the support team for. */
export type SoughtContent = 'documents' | 'videos' | 'parts';

/** What tells the support team which item it is. */
export interface ItemInQuestion {
  manufacturerName?: string | null;
  modelNumber?: string | null;
  tagName?: string | null;
}

declare module '@/store' {
  interface Events {
    /** Opens the phone's mail composer with a request to the support team. */
    'request-help-by-email': [sought: SoughtContent, item: ItemInQuestion];
    /** The same in the support chat. */
    'request-help-in-chat': [sought: SoughtContent, item: ItemInQuestion];
  }
}

/** Ends each mail to the support team: who writes, and about which item. */
export const factsFor = (state: State, { manufacturerName, modelNumber, tagName }: ItemInQuestion) =>
  [state.store.auth?.user?.email, manufacturerName, modelNumber, tagName].map(fact => fact ?? '').join('\n');

/** The support team sorts its mail by these texts: they are the same in both editions. */
const emails: Record<SoughtContent, { subject: string; greeting: string }> = {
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
};

export const helpRequestEvents = {
  'request-help-by-email': ({ state }, sought, item) => {
    const { subject, greeting } = emails[sought];
    const body = `${greeting}\n\n${factsFor(state, item)}`;
    return { 'send-email': { emails: [supportEmail], subject, body } };
  },
  'request-help-in-chat': (_, sought, { manufacturerName, modelNumber, tagName }) => {
    const message = [
      'Hi Abodely, ',
      `Can you help me find ${sought} for Brand: ${manufacturerName ?? ''}, `,
      `Model: ${modelNumber ?? ''}, `,
      `Type: ${tagName ?? ''}`,
      // The user writes on from here.
      ...(sought === 'parts' ? ['', "Specifically, I'm looking for this part: "] : []),
    ];
    return { 'call-intercom': ['display-message-composer', message.join('\n')] };
  },
} satisfies StorePart['events'];
