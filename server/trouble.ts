import type { IncomingMessage, ServerResponse } from 'node:http';
import { answerJson } from './http';
import { errorForApp, isFromApp } from './strict';
import { nextTrouble } from './switches';

const message = 'A test requested this failure.';

/**
 * Makes the trouble that a test ordered for this request; pictures and pages always come.
 * Gives true when that is the end of the request, and its work must not be done.
 */
export async function applyTrouble(request: IncomingMessage, response: ServerResponse, requestText: string) {
  if (request.method === 'GET' || request.method === 'HEAD') return false;
  const trouble = await nextTrouble(requestText);
  switch (trouble?.kind) {
    case undefined:
    case 'delay':
      return false;
    case 'graphql-error':
      answerJson(response, { data: null, errors: [errorFor(request, trouble.status)] });
      return true;
    case 'server-error':
      answerJson(response, { message }, 500);
      return true;
    case 'dropped':
      breakConnection(request);
      return true;
    case 'lost':
      response.end = () => {
        breakConnection(request);
        return response;
      };
      return false;
    case 'silent':
      return true;
  }
}

function errorFor(request: IncomingMessage, status: number) {
  const error = { message, data: { status } };
  return isFromApp(request) ? errorForApp(error) : error;
}

/**
 * The answer begins, and breaks off. Without a beginning, browsers and phones take it for a connection that
 * had gone stale, and send the request again unasked: the app would notice nothing.
 */
function breakConnection({ socket }: IncomingMessage) {
  const beginning = 'HTTP/1.1 200 OK\r\naccess-control-allow-origin: *\r\ncontent-length: 2\r\n\r\n{';
  socket.write(beginning, () => socket.destroy());
}
