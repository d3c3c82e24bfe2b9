import { logger } from '@/lib/log';
import { parseJsonOrNull } from '@/lib/text';
import { genericErrorText, RequestFailure } from './failure';
import { TIME_LIMIT_MS } from './timeLimit';

const log = logger('abodely-mobile.redesign.net.http');

export interface HttpRequest {
  url: string;
  method?: string;
  headers?: Record<string, string>;
  body?: string | FormData;
  /** Aborts the request. Without a signal, the request times out after a minute. */
  signal?: AbortSignal;
}
export interface HttpAnswer {
  status: number;
  /** The text as received, not parsed. */
  body: string;
  /** Names are not case-sensitive. */
  headers: Pick<Headers, 'get'>;
}
/**
 * Sends a request outside GraphQL. Rejects for any status but 2xx, with the
 * backend's own message if there is one.
 */
export async function httpRequest(request: HttpRequest): Promise<HttpAnswer> {
  try {
    return await send(request);
  } catch (failure) {
    const { status } = failure as RequestFailure;
    if (status) log.info('[ERROR] HTTP request returned error status', status);
    else log.info('[ERROR] HTTP request failed', failure);
    throw failure;
  }
}

async function send({ url, method = 'GET', headers, body, signal }: HttpRequest): Promise<HttpAnswer> {
  let status: number;
  let answer: HttpAnswer;
  const controller = new AbortController();
  const timer = signal ? undefined : setTimeout(() => controller.abort(), TIME_LIMIT_MS);
  try {
    const response = await fetch(url, {
      method: method.toUpperCase(),
      headers,
      body,
      signal: signal ?? controller.signal,
    });
    status = response.status;
    answer = { status, body: await response.text(), headers: response.headers };
  } catch (cause) {
    throw new RequestFailure('unanswered', genericErrorText, { cause });
  } finally {
    clearTimeout(timer);
  }
  if (status >= 200 && status <= 299) return answer;
  const problem = parseJsonOrNull(answer.body) as { message?: string; 'status-code'?: number } | null;
  throw new RequestFailure('failed', problem?.message ?? genericErrorText, {
    status: problem?.['status-code'] ?? status,
    answer,
  });
}
