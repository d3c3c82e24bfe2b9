import { initGraphQLTada } from 'gql.tada';
import type { DocumentNode } from 'graphql';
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

/** Makes a document of its text and the fragments it spreads. Its types come from the schema. */
export const graphql = ((text: string, fragments?: readonly never[]) => {
  const document = parse(text, fragments);
  sources.set(document as DocumentNode, text.replace(/\s+/g, ' ').trim());
  return document;
}) as typeof parse;

/** The document as written, for logs: without the text of the fragments it spreads. */
export const documentSource = (document: DocumentNode): string | undefined => sources.get(document);
