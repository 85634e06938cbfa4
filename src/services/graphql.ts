import type { initGraphQLTada } from 'gql.tada';
import type { introspection } from '@/schema/introspection';

type Tada = ReturnType<typeof initGraphQLTada<{ introspection: introspection; scalars: { DateTime: string; Upload: unknown }; disableMasking: true }>>;

/** Separates a document from its fragments, so that a fragment used twice is sent once. */
const SEPARATOR = '\n#\n';

/**
 * A GraphQL document, typed by the schema: its text, then the fragments that it uses. It stays a text, because the app needs
 * no parser; `npm test` checks every document against the schema.
 */
export const graphql = ((text: string, fragments: readonly string[] = []) =>
  [...new Set([text, ...fragments.flatMap((fragment) => fragment.split(SEPARATOR))])].join(SEPARATOR)) as unknown as Tada;

export type { FragmentOf, ResultOf, VariablesOf } from 'gql.tada';

/** A document and the types of its answer and its variables; a text built at run time has none. */
export type Document<Data = Record<string, never>, Variables = Record<string, unknown>> = { __apiType?: (variables: Variables) => Data } | string;
