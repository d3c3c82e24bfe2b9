/*
 * Sends support events through a real store and checks the exact texts that reach the chat and the
 * mail composer. `play` builds a fresh store for each event, so calls from one event cannot show
 * up in another's assertions.
 */
import { initialState } from '@/state/initial';
import { type AnyEvent, Store } from '@/store';
import { supportPart } from '..';

const item = { manufacturerName: 'Acme', modelNumber: 'X1', tagName: 'Kettle' };

async function play(event: AnyEvent) {
  const store = new Store();
  const service = jest.fn();
  store.register(supportPart);
  // These replace the device effects. Chat and e-mail share one mock, told apart by its first
  // argument; click logging is ignored.
  store.register({
    effects: {
      'call-intercom': call => service('call-intercom', call),
      'send-email': email => service('send-email', email),
      'log-click-event': () => {},
    },
  });
  store.reset(initialState());
  store.dispatch(event);
  // Wait until the store has finished, or the assertions could run before the effects.
  await store.settled();
  return { service };
}

test('feedback on an item opens the chat with a text about it', async () => {
  const { service } = await play(['on-asset-details-feedback', item]);
  expect(service).toHaveBeenCalledWith('call-intercom', [
    'display-message-composer',
    expect.stringMatching(
      /^Hi Abodely,\nSomething seems wrong with my:\nhttps?:.*Acme\/X1\nBrand: Acme\nModel: X1\nType: Kettle\nand\.\.\.$/,
    ),
  ]);
});

test('requests for help name the item', async () => {
  const email = await play(['request-help-by-email', 'documents', item]);
  // The third line break in the body ends the line for the user's address, which is empty as
  // nobody is signed in.
  expect(email.service).toHaveBeenCalledWith('send-email', {
    emails: [expect.stringContaining('@')],
    subject: 'The Rendo App - Item document request',
    body: 'Hello Rendo App! Can you help me find documents for:\n\n\nAcme\nX1\nKettle',
  });
  // A null model number must become empty text, not "null". Only requests for parts end with the
  // line that the user completes.
  const chat = await play(['request-help-in-chat', 'parts', { ...item, modelNumber: null }]);
  expect(chat.service).toHaveBeenCalledWith('call-intercom', [
    'display-message-composer',
    "Hi Abodely, \nCan you help me find parts for Brand: Acme, \nModel: , \nType: Kettle\n\nSpecifically, I'm looking for this part: ",
  ]);
});
