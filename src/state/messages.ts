/** Messages in a dialog over all screens, one after the other. */

/** A text, the key of a predefined one ('message/offline'), or a list of text pieces, some of them bold. */
export type ModalMessage = string | readonly (string | { bold: string })[];
export type ModalContent =
  ModalMessage | { message: ModalMessage; action: { title: string; handler: () => void } };

const ownTexts: Partial<Record<string, string>> = {
  'message/offline': "It looks like you're offline. Try again once the internet is back.",
};

export const hasAction = (content: ModalContent): content is Extract<ModalContent, { action: unknown }> =>
  typeof content === 'object' && 'action' in content;

export function messageText(content: ModalContent): string {
  const message = hasAction(content) ? content.message : content;
  return typeof message === 'string'
    ? (ownTexts[message] ?? message)
    : message.map(piece => (typeof piece === 'string' ? piece : piece.bold)).join('');
}

/**
 * Adds a message to the end of the list, but never shows a text twice. "Gone." is not added if the list
 * contains "Not saved. Gone." The other way round, "Not saved. Gone." replaces "Gone."
 */
export function withMessage(messages: readonly ModalContent[], added: ModalContent): readonly ModalContent[] {
  const words = messageText(added);
  const isSuperseded = (message: ModalContent) => words.includes(messageText(message));
  const position = messages.findIndex(isSuperseded);
  if (position >= 0)
    return messages.flatMap((m, index) => (index === position ? [added] : isSuperseded(m) ? [] : [m]));
  return messages.some(message => messageText(message).includes(words)) ? messages : [...messages, added];
}
