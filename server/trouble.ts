import type { IncomingMessage, ServerResponse } from 'node:http';
import { answerJson } from './http';
import { errorForApp, isFromApp } from './strict';
import { nextTrouble } from './switches';

const message = 'A test requested this failure.';

/**
 * Causes the delay or failure that a test has set up for this request. `GET` requests, such as those for
 * pictures, are never affected. Returns true if the request must not be carried out.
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
 * Sends the beginning of an answer, then breaks the connection. Without this beginning, browsers and phones
 * would repeat the request on their own, and the app would not notice the failure.
 */
function breakConnection({ socket }: IncomingMessage) {
  const beginning = 'HTTP/1.1 200 OK\r\naccess-control-allow-origin: *\r\ncontent-length: 2\r\n\r\n{';
  socket.write(beginning, () => socket.destroy());
}
