import * as Linking from 'expo-linking';
import { Branch } from '@/device/native/branch';
import { logger } from '@/lib/log';

const log = logger('abodely-mobile.device');

/** A link that opened the app. */
export interface DeepLink {
  error: string | null;
  uri: string | null;
  /** `asset` and `group` hold ids; the deep-link service adds keys of its own. */
  params: {
    asset?: string;
    group?: string;
    'referrer-id'?: string;
    'referral-type'?: string;
    [key: string]: unknown;
  } | null;
}

/**
 * Calls `onLink` for each link that opens the app. Builds without the deep-link service take the params from
 * the link's own query, as in `abodely://?asset=ID`.
 */
export function openedLinks(onLink: (link: DeepLink) => void): void {
  if (Branch) {
    Branch.subscribe(({ error, uri, params }) =>
      onLink({ error: error ?? null, uri: uri ?? null, params: params ?? null }),
    );
    return;
  }
  const deliver = (uri: string | null) => {
    const params = uri ? Linking.parse(uri).queryParams : null;
    if (params && Object.keys(params).length) onLink({ error: null, uri, params });
  };
  Linking.getInitialURL().then(deliver);
  Linking.addEventListener('url', event => deliver(event.url));
}

export function forgetDeepLinkUser(): void {
  log.info('Attempting to logout user for branch');
  Branch?.logout();
}
