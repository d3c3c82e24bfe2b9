import { buildAppName, buildReleaseShort, configValue, supportEmail } from '@/config';
import { Intercom } from '@/device/native/intercom';
import { logger } from '@/lib/log';
import { composeEmail } from './outsideApps';

const log = logger('abodely-mobile.redesign.intercom');

type Chat = NonNullable<typeof Intercom>;
let ready: Promise<unknown> | undefined;
/** The id of the user who was last registered with the chat service. Absent after a sign-out. */
let registeredUser: string | undefined;

/** Calls the chat service and only logs a failure. Builds without the service's keys call `otherwise`. */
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

/** The operations of the event `intercom`, as in `dispatch(['intercom', 'display-messenger'])`. */
export const supportChatOperations = {
  /** Without an id, the user is anonymous in the chat. */
  'register-user': (user: { id?: string; email?: string } | null | undefined) => {
    registeredUser = user?.id;
    if (!user?.id) {
      log.info('Registering intercom anonymous user');
      return chat(service => service.loginUnidentifiedUser());
    }
    const { id, email } = user;
    log.info('Registering intercom identified user', id, email);
    return chat(async service => {
      await service.loginUserWithUserAttributes({ userId: id });
      // If another user has signed in during this call, that user's profile must not get this address.
      if (registeredUser === id)
        await service.updateUser({ email, customAttributes: { version: buildReleaseShort } });
    });
  },
  logout: () => {
    log.info('Logging out user from intercom');
    registeredUser = undefined;
    return chat(service => service.logout());
  },
  /**
   * Lets the chat service notify this device of replies. Usually the service's Expo plugin sends the token.
   * The plugin cannot do so in this project, because the `AppDelegate` is written in Swift.
   */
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
