/** What people tell the support team about an item: by chat in one edition, by e-mail in the other. */
import { buildAppName, isRendoEdition, offers, supportEmail } from '@/config';
import { productSupportUrl } from '@/features/items/links';
import type { StorePart } from '@/store';
import { factsFor, type ItemInQuestion } from './helpRequests';

declare module '@/store' {
  interface Events {
    'on-open-asset-intercom': [ItemInQuestion];
    'on-asset-details-feedback': [ItemInQuestion];
    'on-asset-details-feedback-abodely': [ItemInQuestion];
    'on-asset-details-feedback-rendo': [ItemInQuestion];
    /** From "Did we get it right?": something is wrong, or there is something to say. */
    'contact-support-about-item': [reason: keyof typeof itemEmails, ItemInQuestion];
  }
}

const chatText = (opening: string, item: ItemInQuestion) =>
  `Hi ${buildAppName},\n${opening}\n${productSupportUrl(item)}\nBrand: ${item.manufacturerName ?? ''}\nModel: ${item.modelNumber ?? ''}\nType: ${item.tagName ?? ''}\nand...`;

const email = (greeting: string, item: ItemInQuestion, end = '') => ({
  emails: [supportEmail],
  subject: 'The Rendo App - Item feedback',
  body: `${greeting}I have feedback about my\n\n${item.manufacturerName ?? ''}\n${item.modelNumber ?? ''}\n${item.tagName ?? ''}${end}`,
});

/** The support team sorts its mail by these texts. */
const itemEmails = {
  help: {
    subject: 'The Rendo App - Item help request',
    greeting: 'Hello Rendo App! I need help with this item:\n\n',
  },
  feedback: {
    subject: 'The Rendo App - Item feedback',
    greeting: 'Hello Rendo App! I have feedback on this item:\n',
  },
};

export const feedbackEvents = {
  'on-open-asset-intercom': (_, item) => ({
    'log-click-event': 'on-open-asset-intercom',
    dispatch: ['intercom', 'display-message-composer', chatText("I'm looking at my:", item)],
  }),
  'on-asset-details-feedback': (_, item) => ({
    dispatch: [
      isRendoEdition ? 'on-asset-details-feedback-rendo' : 'on-asset-details-feedback-abodely',
      item,
    ],
  }),
  'on-asset-details-feedback-abodely': (_, item) => ({
    'log-click-event': 'on-asset-details-negative-feedback',
    dispatch: ['intercom', 'display-message-composer', chatText('Something seems wrong with my:', item)],
  }),
  'on-asset-details-feedback-rendo': (_, item) => ({
    'log-click-event': 'on-asset-details-negative-feedback',
    dispatch: ['email', email('Hi Rendo App,\n ', item)],
  }),
  'contact-support-about-item': ({ state }, reason, item) => {
    if (offers.supportChat) return { dispatch: ['on-open-asset-intercom', item] };
    const { subject, greeting } = itemEmails[reason];
    return { 'send-email': { emails: [supportEmail], subject, body: greeting + factsFor(state, item) } };
  },
} satisfies StorePart['events'];
