type Answer = { data?: Record<string, unknown>; errors?: { message: string }[] };
type Tokens = Record<'id_token' | 'access_token' | 'refresh_token', string>;

/** A test client that sends the same requests to the back end as the app does. */
export function createTestCalls(url: string) {
  const post = async (path: string, body: object, token = '', change = '') => {
    const headers = {
      'content-type': 'application/json',
      authorization: `Bearer ${token}`,
      ...(change && { 'x-change': change }),
    };
    return (await fetch(url + path, { method: 'POST', body: JSON.stringify(body), headers })).json();
  };
  const signIn = (username: string, password = 'Lumacrest1!'): Promise<Tokens> =>
    post('/oauth/token', { grant_type: 'password-realm', username, password });
  /** Sends a GraphQL request. `change` is the `x-change` header, which makes a mutation idempotent. */
  const ask = (query: string, variables: object, token: string, change?: string): Promise<Answer> =>
    post('/gql', { query, variables }, token, change);
  return {
    post,
    signIn,
    ask,
    /** Signs in as a demo account, such as "adviser". Returns a GraphQL function that throws on errors. */
    async as(name: string) {
      const { id_token } = await signIn(`${name}@example.com`);
      return async <Data>(query: string, variables: object = {}): Promise<Data> => {
        const { data, errors } = await ask(query, variables, id_token);
        if (errors) throw new Error(errors[0]!.message);
        return data as Data;
      };
    },
  };
}
