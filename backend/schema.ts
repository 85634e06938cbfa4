import fs from 'node:fs';
import path from 'node:path';
import { createSchema } from 'graphql-yoga';
import { GraphQLError, type GraphQLSchema } from 'graphql';
import type { Feature } from './backend.ts';
import { IdentityError } from './identity.ts';
import type { Person } from './world/people.ts';

/** The context of a GraphQL request. `user` is undefined until the user's ID token has been checked. */
export type Caller = { identify: () => Promise<Person>; user?: Person };

/** The root fields that can be queried without signing in. */
const OPEN_FIELDS = new Set(['appConfig']);

const folder = path.join(import.meta.dirname, '..', 'schema');

const missingResolver = (name: string) => () => {
  throw new GraphQLError(`No resolver is defined for "${name}".`);
};

/** Wraps every root field in an authentication check, so that no feature can forget it. */
function guard(schema: GraphQLSchema) {
  const roots = [schema.getQueryType(), schema.getMutationType(), schema.getSubscriptionType()];
  for (const field of roots.flatMap((root) => Object.values(root?.getFields() ?? {}))) {
    if (OPEN_FIELDS.has(field.name)) continue;
    const member = field.subscribe ? 'subscribe' : 'resolve';
    const resolve = field[member] ?? missingResolver(field.name);
    field[member] = async (source, args, context: Caller, info) => {
      try {
        context.user ??= await context.identify();
        context.user.lastCall = Date.now();
      } catch (error) {
        if (error instanceof IdentityError) throw new GraphQLError(error.message);
        throw error;
      }
      return resolve(source, args, context, info);
    };
  }
  return schema;
}

export function buildSchema(features: readonly Feature[]) {
  const typeDefs = fs
    .globSync('*.graphql', { cwd: folder })
    .toSorted()
    .map((name) => fs.readFileSync(path.join(folder, name), 'utf8'));
  const resolvers = features.map((feature) => feature.resolvers ?? {});
  return guard(createSchema<Caller>({ typeDefs, resolvers: resolvers as never }));
}
