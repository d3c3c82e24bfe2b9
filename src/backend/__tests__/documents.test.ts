/*
 * Checks the app's GraphQL documents without a running backend. It builds the schema from the
 * server's schema file, validates the exported operations against it, and compares the query and
 * mutation registries by operation kind and printed text.
 */
import { buildSchema, type DocumentNode, print, validate } from 'graphql';
import * as documents from '../documents';
import { mutationDocuments, queryDocuments } from '../registry';

const { readFileSync } = jest.requireActual<{ readFileSync: (file: string, encoding: 'utf8') => string }>(
  'fs',
);
const schema = buildSchema(readFileSync('server/schema.graphql', 'utf8'));
const operationOf = (document: DocumentNode) => {
  const [first] = document.definitions;
  return first?.kind === 'OperationDefinition' ? first : undefined;
};

test('every document is valid against the schema', () => {
  // Exports whose first definition is a fragment are skipped: validated alone, a fragment would be
  // reported as unused.
  const problems = Object.entries(documents).flatMap(([name, document]) =>
    operationOf(document as DocumentNode)
      ? validate(schema, document as DocumentNode).map(({ message }) => `${name}: ${message}`)
      : [],
  );
  expect(problems).toEqual([]);
});

test('every registry key names a document of its own, of the right kind', () => {
  const operations = (registry: object) => Object.values(registry).map(d => operationOf(d)?.operation);
  expect(new Set(operations(queryDocuments))).toEqual(new Set(['query']));
  expect(new Set(operations(mutationDocuments))).toEqual(new Set(['mutation']));
  const texts = [...Object.values(queryDocuments), ...Object.values(mutationDocuments)].map(d =>
    print(d as DocumentNode),
  );
  // Two keys with the same document would shrink the set below the list's length.
  expect(new Set(texts).size).toBe(texts.length);
});
