import { buildAppName, buildReleaseShort, configValue, supportEmail } from '@/config';
import { Intercom } from '@/device/native/intercom';
import { logger } from '@/lib/log';
import { composeEmail } from './outsideApps';

const log = logger('abodely-mobile.redesign.intercom');

type Chat = NonNullable<typeof Intercom>;
let ready: Promise<unknown> | undefined;

/** Nobody waits for the chat service or hears of its failures. Builds without its keys do `otherwise`, or only log. */
async function chat(call: (service: Chat) => Promise<unknown>, otherwise?: () => void): Promise<void> {
  const appId = configValue('intercom-app-id');
  const apiKey = configValue('intercom-api-key');
  try {
    if (!Intercom || !appId || !apiKey) {
      log.info('This build has no support chat');
      return otherwise?.();
    }
    ready ??= Intercom.initialize(apiKey, appId);
    await ready;
    await call(Intercom);
  } catch (error) {
    log.warn('Support chat failed', error);
  }
}

const composeSupportEmail = (body?: string) => {
  composeEmail({ emails: [supportEmail], subject: `Re: ${buildAppName}`, body });
};

/** What the event `intercom` can ask for: `dispatch(['intercom', 'display-message-composer', 'Hi'])`. */
export const supportChatOperations = {
  /** Without an id the visitor stays anonymous. */
  'register-user': (user: { id?: string; email?: string } | null | undefined) => {
    if (!user?.id) {
      log.info('Registering intercom anonymous user');
      return chat(service => service.loginUnidentifiedUser());
    }
    const { id, email } = user;
    log.info('Registering intercom identified user', id, email);
    return chat(async service => {
      await service.loginUserWithUserAttributes({ userId: id });
      await service.updateUser({ email, customAttributes: { version: buildReleaseShort } });
    });
  },
  logout: () => {
    log.info('Logging out user from intercom');
    return chat(service => service.logout());
  },
  /** So that answers are pushed to this device. The chat's plugin does not see to that in a Swift project. */
  'send-push-token': (token: string) => chat(service => service.sendTokenToIntercom(token)),
  'display-messenger': () => chat(service => service.present(), composeSupportEmail),
  'display-message-composer': (text?: string) => {
    if (text) log.info(text);
    return chat(
      service => service.presentMessageComposer(text),
      () => composeSupportEmail(text),
    );
  },
};
