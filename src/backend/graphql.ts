import { initGraphQLTada } from 'gql.tada';
import { type DocumentNode, Kind } from 'graphql';
import type { Id, Uuid } from '@/lib/ids';
import type { introspection } from './schema-types';

interface Setup {
  introspection: introspection;
  disableMasking: true;
  scalars: {
    ID: Id;
    UUID: Uuid;
    DateTime: string;
    Email: string;
    URL: string;
    RejectionCode: number | string;
  };
}

const parse = initGraphQLTada<Setup>();
const sources = new WeakMap<DocumentNode, string>();

/**
 * Creates a document from its text and the fragments that it uses. The types come from the schema. To keep
 * the launch short, the text is only parsed when the document is first used.
 */
export const graphql = ((text: string, fragments?: readonly never[]) => {
  let parsed: DocumentNode | undefined;
  const document: DocumentNode = {
    kind: Kind.DOCUMENT,
    get definitions() {
      parsed ??= parse(text, fragments) as DocumentNode;
      return parsed.definitions;
    },
  };
  sources.set(document, text);
  return document;
}) as typeof parse;

/** The text of a document for the log. The fragments that the document uses are left out. */
export const documentTextForLog = (document: DocumentNode): string | undefined =>
  sources.get(document)?.replace(/\s+/g, ' ').trim();
