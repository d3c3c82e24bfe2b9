/** What people tell the support team about an item: by chat in one edition, by e-mail in the other. */
import { buildAppName, isRendoEdition, supportEmail } from '@/config';
import { productSupportUrl } from '@/features/items/links';
import type { Handlers } from '@/store';

/**
 * Any field may be missing or null. The messages then leave its place empty but keep the line, so
 * the order of the lines stays the same.
 */
export interface FeedbackItem {
  manufacturerName?: string | null;
  modelNumber?: string | null;
  tagName?: string | null;
}

declare module '@/state' {
  interface Flags {
    /**
     * Both edition-specific feedback events switch this off in the same batch that opens the
     * message.
     */
    fireConfetti: boolean;
  }
}
declare module '@/store' {
  interface Events {
    'on-open-asset-intercom': [FeedbackItem];
    'on-asset-details-feedback': [FeedbackItem];
    'on-asset-details-feedback-abodely': [FeedbackItem];
    'on-asset-details-feedback-rendo': [FeedbackItem];
    'on-asset-content-feedback': [isPositive: boolean, FeedbackItem];
  }
}

/**
 * Builds the draft for the chat. An item with only the brand `Acme` gives `Brand: Acme`, followed
 * by `Model:` and `Type:` with nothing after them.
 */
const chatText = (opening: string, item: FeedbackItem) =>
  `Hi ${buildAppName},\n${opening}\n${productSupportUrl(item)}\nBrand: ${item.manufacturerName ?? ''}\nModel: ${item.modelNumber ?? ''}\nType: ${item.tagName ?? ''}\nand...`;

/**
 * Unlike the chat text, this has no labels, so only the order tells brand, model and type apart.
 * `greeting` must bring its own line break, as the first sentence follows it directly, and `end`
 * is added straight after the type.
 */
const email = (greeting: string, item: FeedbackItem, end = '') => ({
  emails: [supportEmail],
  subject: 'The Rendo App - Item feedback',
  body: `${greeting}I have feedback about my\n\n${item.manufacturerName ?? ''}\n${item.modelNumber ?? ''}\n${item.tagName ?? ''}${end}`,
});

/**
 * `on-asset-details-feedback` only chooses the event for the edition. That second event does the
 * logging, so a tap is logged once, and under the same name in both editions. Feedback on content
 * does not look at the edition: if negative it opens an e-mail, if positive it is only logged.
 */
export const feedbackEvents: Handlers<
  | 'on-open-asset-intercom'
  | 'on-asset-details-feedback'
  | 'on-asset-details-feedback-abodely'
  | 'on-asset-details-feedback-rendo'
  | 'on-asset-content-feedback'
> = {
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
    'dispatch-n': [
      ['intercom', 'display-message-composer', chatText('Something seems wrong with my:', item)],
      ['toggle', 'fireConfetti', false],
    ],
  }),
  'on-asset-details-feedback-rendo': (_, item) => ({
    'log-click-event': 'on-asset-details-negative-feedback',
    'dispatch-n': [
      ['email', email('Hi Rendo App,\n ', item)],
      ['toggle', 'fireConfetti', false],
    ],
  }),
  'on-asset-content-feedback': (_, isPositive, item) =>
    isPositive
      ? { 'log-click-event': 'on-asset-content-positive-feedback' }
      : {
          'log-click-event': 'on-asset-content-negative-feedback',
          dispatch: ['email', email('Hi Rendo App,\n', item, '\n')],
        },
};
