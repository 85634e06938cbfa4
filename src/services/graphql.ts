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

/** Builds a GraphQL document that is type-checked against the schema. At run time it is a plain string. */
export const graphql = inlineFragments as unknown as Tada;

export type { FragmentOf, ResultOf, VariablesOf } from 'gql.tada';

/** A GraphQL document that knows the types of its response and variables, or a plain string without types. */
export type Document<Data = Record<string, never>, Variables = Record<string, unknown>> =
  | { __apiType?: (variables: Variables) => Data }
  | string;
