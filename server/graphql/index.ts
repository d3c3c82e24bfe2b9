/*
 * Builds the GraphQL endpoint from the schema file, the resolver maps and one plugin. Queries and
 * mutations pass through `strictly` before they are registered, and the plugin decides how a
 * finished result becomes text for the caller.
 */
import { readFileSync } from 'node:fs';
import { join } from 'node:path';
import type { ExecutionResult } from 'graphql';
import { createSchema, createYoga, type Plugin } from 'graphql-yoga';
import { answerForApp, strictly } from '../strict';
import { type Context, formatError } from './context';
import { mutations } from './mutations';
import { queries } from './queries';
import { scalars } from './scalars';
import { types } from './types';

const schema = createSchema<Context>({
  typeDefs: readFileSync(join(__dirname, '../schema.graphql'), 'utf8'),
  resolvers: { ...scalars, Query: strictly(queries), Mutation: strictly(mutations), ...types },
});

/** Sends errors in the format that the app expects. The HTTP status stays 200. */
const answersForApp: Plugin<object, Context> = {
  onResultProcess({ result, serverContext: { isApp } }) {
    const answer = result as ExecutionResult & { stringify?: (result: ExecutionResult) => string };
    // Only an answer without errors to a caller other than the app keeps Yoga's own serialization.
    if (!answer.errors && !isApp) return;
    // If a request fails before it is executed, `data` is undefined, and JSON would drop the key.
    // The default sends null instead.
    answer.stringify = ({ data = null, errors }) => {
      const formatted = { data, errors: errors?.map(formatError) };
      return isApp ? answerForApp(formatted) : JSON.stringify(formatted);
    };
  },
};

/**
 * Masking is off because `formatError` needs the original error to tell a `Refusal`, whose message
 * is passed on, from any other failure.
 */
export const graphql = createYoga<Context>({
  schema,
  graphqlEndpoint: '/graphql/2022-06-06',
  cors: false,
  landingPage: false,
  maskedErrors: false,
  logging: 'warn',
  plugins: [answersForApp],
});
