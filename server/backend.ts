/*
 * Builds the HTTP server of the backend, but leaves listening on a port to the importer. A request
 * goes through a fixed chain of handlers until one takes it, and ends as a 404 if none does.
 * GraphQL requests have their own branch, because they need an account and their body decides
 * about trouble. Whatever is thrown on the way reaches a single catch, which answers a Refusal
 * with its own status and other errors with 500.
 */
import { createServer, type IncomingMessage, type ServerResponse } from 'node:http';
import { accountOfToken } from './accounts';
import { answerAuth, answerEmailLink } from './authApi';
import { answerFile } from './files';
import { graphql } from './graphql';
import { allowOtherOrigins, answerJson, bearerToken, readBody } from './http';
import { answerIcon } from './icons';
import { finishIdentifications } from './identification';
import { answerPaper, answerPicture, answerStandIn } from './pages';
import { geocode } from './places';
import { Refusal } from './refusal';
import { database } from './store';
import { isFromApp } from './strict';
import { answerSwitch } from './switchboard';
import { applyTrouble } from './trouble';

const graphqlPath = '/graphql/2022-06-06';

async function answer(request: IncomingMessage, response: ServerResponse) {
  allowOtherOrigins(response);
  // Browsers send this preflight request without the bearer token, so it must be answered before
  // any handler asks for an account.
  if (request.method === 'OPTIONS') {
    response.writeHead(204).end();
    return;
  }
  const base = `http://${request.headers.host}`;
  const { pathname: path, searchParams } = new URL(request.url ?? '/', base);
  database.refresh();

  if (await answerSwitch(request, response, path)) return;
  // All GraphQL operations share one path, so the path says too little about them. answerGraphql
  // calls applyTrouble with the body instead.
  if (path !== graphqlPath && (await applyTrouble(request, response, path))) return;
  if (path === '/datomic/status') answerJson(response, { status: 'ok' });
  else if (path === '/maps/api/geocode/json') answerJson(response, geocode(searchParams.get('latlng') ?? ''));
  else if (path === graphqlPath) await answerGraphql(request, response, base);
  else if (answerIcon(response, path)) return;
  else if (await answerAuth(request, response, path)) return;
  else if (answerPicture(request, response, path)) return;
  else if (answerPaper(response, path)) return;
  else if (answerStandIn(response, path)) return;
  else if (await answerFile(request, response, path)) return;
  else if (await answerEmailLink(request, response, path)) return;
  else throw new Refusal(404, 'There is nothing at this address.');
}

async function answerGraphql(request: IncomingMessage, response: ServerResponse, base: string) {
  const account = accountOfToken(bearerToken(request));
  const isPage = request.method === 'GET' && request.headers.accept?.includes('text/html');
  if (!account && !isPage) throw new Refusal(401, 'Please log in again.');
  database.transaction(finishIdentifications);
  const body = isPage ? undefined : (await readBody(request, 1_000_000)).toString('utf8');
  if (body && (await applyTrouble(request, response, body))) return;
  const { method, headers, url = '' } = request;
  // The account is undefined only for a page request without a valid token. The cast hides this
  // from the type checker.
  const graphqlResponse = await graphql.fetch(
    base + url,
    { method, headers: headers as Record<string, string>, body },
    { account: account as NonNullable<typeof account>, base, isApp: isFromApp(request) },
  );
  // From here on headersSent is true, so a failure while reading the text below can only end in
  // response.destroy().
  response.writeHead(graphqlResponse.status, Object.fromEntries(graphqlResponse.headers));
  response.end(await graphqlResponse.text());
}

export const backend = createServer((request, response) => {
  answer(request, response).catch(error => {
    const status = error instanceof Refusal ? error.status : 500;
    if (status === 500) console.error(error);
    // The status can no longer change once the headers are out. Closing the connection shows the
    // client that the answer is incomplete.
    if (response.headersSent) {
      response.destroy();
      return;
    }
    const message = status === 500 ? 'Something went wrong on our side.' : error.message;
    answerJson(response, { 'status-code': status, message }, status);
  });
});

// By default, Node closes a connection after five idle seconds. If a client sends its next request at that
// very moment, the request fails. The longer timeout prevents this in tests on a busy machine.
backend.keepAliveTimeout = 120_000;
