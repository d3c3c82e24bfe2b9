/** The messages that show over everything, one after the other. */

/** A text of the app's own, by its key ('message/offline'), or any text; pieces may be bold. */
export type ModalMessage = string | readonly (string | { bold: string })[];
export type ModalContent =
  ModalMessage | { message: ModalMessage; action: { title: string; handler: () => void } };

const ownTexts: Partial<Record<string, string>> = {
  'message/offline': "It looks like you're offline. Try again once the internet is back.",
};

export const isQuestion = (content: ModalContent): content is Extract<ModalContent, { action: unknown }> =>
  typeof content === 'object' && 'action' in content;

export function wordsOf(content: ModalContent): string {
  const message = isQuestion(content) ? content.message : content;
  return typeof message === 'string'
    ? (ownTexts[message] ?? message)
    : message.map(piece => (typeof piece === 'string' ? piece : piece.bold)).join('');
}

/** It waits behind the others. Nobody reads the same words twice: a message that says more takes the place of another. */
export function withMessage(messages: readonly ModalContent[], added: ModalContent): readonly ModalContent[] {
  const words = wordsOf(added);
  const isToldBy = (message: ModalContent) => words.includes(wordsOf(message));
  const place = messages.findIndex(isToldBy);
  if (place >= 0) return messages.flatMap((m, index) => (index === place ? [added] : isToldBy(m) ? [] : [m]));
  return messages.some(message => wordsOf(message).includes(words)) ? messages : [...messages, added];
}
