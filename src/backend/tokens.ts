import { parseJsonOrNil } from '@/lib/text';
import { accountRequest, signInResultOf } from './accountRequests';
import { app } from './configure';
import type { RequestFailure } from './failure';
import { httpRequest } from './http';

type Renewal = 'renewed' | 'refused' | 'unanswered';

let running: Promise<Renewal> | undefined;

/** Requests wait for this before they go out. */
export const runningRenewal = () => running;

/** Asks for new tokens. Whoever asks meanwhile shares the one request. */
export function renewTokens(): Promise<Renewal> {
  running ??= renew().finally(() => {
    running = undefined;
  });
  return running;
}

async function renew(): Promise<Renewal> {
  const { refreshToken } = app.credentials();
  let status: number | undefined;
  try {
    const { body } = await httpRequest(accountRequest('refresh-token', { 'refresh-token': refreshToken }));
    if (app.credentials().refreshToken !== refreshToken) return 'refused';
    const result = signInResultOf(body);
    if (result) {
      app.keepTokens(result);
      return 'renewed';
    }
    // One edition's backend says no in an answer that counts as delivered.
    status = (parseJsonOrNil(body) as { status?: number } | null)?.status;
  } catch (failure) {
    status = (failure as RequestFailure).status;
  }
  if (![400, 401, 403].includes(status ?? 0)) return 'unanswered';
  if (app.credentials().refreshToken === refreshToken) app.endSession();
  return 'refused';
}
