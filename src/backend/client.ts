import { ApolloClient, InMemoryCache } from '@apollo/client';
import { ApolloLink } from '@apollo/client/link';
import { BaseHttpLink } from '@apollo/client/link/http';
import { configValue } from '@/config';
import { setSharedUserDefault } from '@/device/sharedDefaults';
import { logger } from '@/lib/log';
import { nullListsLink } from './nullLists';
import { reportingLink } from './reportingLink';
import type { introspection } from './schema-types';
import { nextSession } from './session';
import { sessionLink } from './sessionLink';

const log = logger('abodely-mobile.redesign.net.graphql');

type Types = introspection['types'];
type InterfaceName = { [N in keyof Types]: Types[N] extends { kind: 'INTERFACE' } ? N : never }[keyof Types];

/** The types that implement each interface of the schema. The compiler checks them against the schema. */
const implementations: { [N in InterfaceName]: Record<Types[N]['possibleTypes'], true> } = {
  Contented: { Asset: true, AssetGroup: true, Model: true, Property: true, Tag: true },
  Entity: {
    Asset: true,
    AssetGroup: true,
    Content: true,
    Manufacturer: true,
    Model: true,
    Product: true,
    Property: true,
    PropertyRight: true,
    PropertyTransferRequest: true,
    Recall: true,
    ServiceProvider: true,
    Tag: true,
    User: true,
    UserReferral: true,
  },
  Profile: { User: true },
};

function createClient(): ApolloClient {
  log.debug('Making a new GraphQL client');
  setSharedUserDefault('graphqlEndpoint', configValue('graphql-endpoint'));
  return new ApolloClient({
    cache: new InMemoryCache({
      possibleTypes: Object.fromEntries(
        Object.entries(implementations).map(([name, types]) => [name, Object.keys(types)]),
      ),
      // In many answers, the field `id` contains the record's uuid. Do not cache such answers (see
      // `cachedQueries`): the cache would contain the record twice, once by its id and once by its uuid.
      dataIdFromObject: ({ id }) => (id === undefined || id === null ? undefined : String(id)),
    }),
    link: ApolloLink.from([
      reportingLink,
      sessionLink,
      nullListsLink,
      new BaseHttpLink({ uri: configValue('graphql-endpoint') }),
    ]),
    devtools: { enabled: false },
  });
}

let client: ApolloClient | undefined;

export function graphqlClient(): ApolloClient {
  client ??= createClient();
  return client;
}

/** Replaces the client, so that a user who signs in starts with an empty cache. */
export function resetClient(): void {
  log.debug('Resetting the GraphQL client');
  client = createClient();
}

/** Call this after a sign-out. It drops the answers to running requests, and clears the cache. */
export function endClientSession(): void {
  const previous = client;
  nextSession();
  resetClient();
  previous?.clearStore().catch(error => log.debug('The old cache was still in use', error));
}
