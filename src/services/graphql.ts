import type { initGraphQLTada } from 'gql.tada';
import type { introspection } from '@/schema/introspection';
import { inlineFragments } from './inlineFragments';

type Tada = ReturnType<
  typeof initGraphQLTada<{
    introspection: introspection;
    scalars: { DateTime: string; Upload: unknown };
    disableMasking: true;
  }>
>;

/**
 * A GraphQL document, typed by the schema: its text, then the fragments that it uses. At run time it is a plain string with
 * the fragments inlined; `npm run check` validates every document against the schema.
 */
export const graphql = inlineFragments as unknown as Tada;

export type { FragmentOf, ResultOf, VariablesOf } from 'gql.tada';

/** A document and the types of its answer and its variables; a text built at run time has none. */
export type Document<Data = Record<string, never>, Variables = Record<string, unknown>> =
  | { __apiType?: (variables: Variables) => Data }
  | string;
