import { GraphQLError, type GraphQLSchema } from 'graphql';
import type { Context as Connection } from 'graphql-ws';
import { type Extra, useServer as serveSockets } from 'graphql-ws/use/ws';
import { createYoga } from 'graphql-yoga';
import type { Backend, Route } from './backend.ts';
import { Changes } from './changes.ts';
import { withNullLists } from './nullLists.ts';
import type { Caller } from './schema.ts';

/** Handles GraphQL queries and mutations over HTTP. */
export function handleGraphQL(schema: GraphQLSchema, { controls, identity, requestLog }: Backend): Route {
  const yoga = createYoga({
    schema,
    graphqlEndpoint: '/gql',
    context: ({ request, params }): Caller => {
      requestLog.add('operation', /\b(?:query|mutation)\s+(\w+)/.exec(params.query ?? '')?.[1] ?? '', params.variables);
      return {
        async identify() {
          const person = await identity.identify(request.headers.get('authorization'));
          person.phoneLanguage = request.headers.get('accept-language')?.slice(0, 2);
          return person;
        },
      };
    },
    plugins: [
      {
        onExecutionResult({ result, setResult }) {
          if (result && 'data' in result)
            setResult({ ...result, data: withNullLists(result.data, controls.sendsNulls) });
        },
      },
    ],
    graphiql: false,
    landingPage: false,
    cors: false,
  });
  const changes = new Changes();
  return async (request) => {
    const change = request.headers.get('x-change');
    const person = change && (await identity.identify(request.headers.get('authorization')).catch(() => undefined));
    return change && person ? changes.executeOnce(person, change, () => yoga.fetch(request)) : yoga.fetch(request);
  };
}

type Parameters = { Authorization?: string };

/** The WebSocket close code for failed authentication. The app then reconnects with a fresh token. */
const FORBIDDEN = 4403;

/** Serves GraphQL subscriptions over WebSocket. The token is checked on connect and on each subscribe. */
export function serveSubscriptions(schema: GraphQLSchema, { controls, identity, sockets }: Backend) {
  const identify = ({ connectionParams }: Connection<Parameters, Extra>) =>
    identity.identify(connectionParams?.Authorization);

  async function authErrorOf(connection: Connection<Parameters, Extra>): Promise<string | undefined> {
    try {
      await identify(connection);
      return undefined;
    } catch (error) {
      const { message } = error as Error;
      connection.extra.socket.close(FORBIDDEN, message);
      return message;
    }
  }

  serveSockets<Parameters>(
    {
      schema,
      onConnect: async (connection) => (await authErrorOf(connection)) === undefined,
      onSubscribe: async (connection) => {
        const authError = await authErrorOf(connection);
        if (authError !== undefined) return [new GraphQLError(authError)];
      },
      onNext: (_connection, _id, _payload, _args, result) => ({
        ...result,
        data: withNullLists(result.data, controls.sendsNulls) as typeof result.data,
      }),
      context: (connection): Caller => ({ identify: () => identify(connection) }),
    },
    sockets,
  );
}
