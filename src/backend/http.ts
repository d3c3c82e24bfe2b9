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
  /** Ends the request. Without one it gets a minute. */
  signal?: AbortSignal;
}
export interface HttpAnswer {
  status: number;
  /** Not parsed. */
  body: string;
  /** Looked up by name, in any case. */
  headers: Pick<Headers, 'get'>;
}
/**
 * One request outside GraphQL. Any status but 2xx is a failure, told in the backend's words when it has some.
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
