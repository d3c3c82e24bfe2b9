/** Users contact the support team about an item: by chat, or by e-mail in editions without a chat. */
import { buildAppName, offers, supportEmail } from '@/config';
import { webAppProductUrl } from '@/features/items/links';
import type { EffectMap, StorePart } from '@/store';
import { type ItemInQuestion, supportEmailDetails } from './helpRequests';

declare module '@/store' {
  interface Events {
    /** The user reports a problem from the item's menu. */
    'on-asset-details-feedback': [ItemInQuestion];
    /**
     * An item's screen asks "Did we get it right?". Beside this question, the user can ask for help or give
     * feedback.
     */
    'contact-support-about-item': [reason: keyof typeof itemEmails, ItemInQuestion];
  }
}

function chat(opening: string, item: ItemInQuestion): EffectMap {
  const link = webAppProductUrl(item);
  return {
    'call-intercom': [
      'display-message-composer',
      `Hi ${buildAppName},\n${opening}\n${link ? `${link}\n` : ''}Brand: ${item.manufacturerName ?? ''}\nModel: ${item.modelNumber ?? ''}\nType: ${item.tagName ?? ''}\nand...`,
    ],
  };
}

const report = (item: ItemInQuestion) => ({
  emails: [supportEmail],
  subject: 'The Rendo App - Item feedback',
  body: `Hi Rendo App,\n I have feedback about my\n\n${item.manufacturerName ?? ''}\n${item.modelNumber ?? ''}\n${item.tagName ?? ''}`,
});

/** Do not change these texts: the support team sorts its e-mails by them. */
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
  'on-asset-details-feedback': (_, item) => ({
    'log-click-event': 'on-asset-details-negative-feedback',
    ...(offers.supportChat ? chat('Something seems wrong with my:', item) : { 'send-email': report(item) }),
  }),

  'contact-support-about-item': ({ state }, reason, item) => {
    if (offers.supportChat)
      return { 'log-click-event': 'on-open-asset-intercom', ...chat("I'm looking at my:", item) };
    const { subject, greeting } = itemEmails[reason];
    return {
      'send-email': { emails: [supportEmail], subject, body: greeting + supportEmailDetails(state, item) },
    };
  },
} satisfies StorePart['events'];
