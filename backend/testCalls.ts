type Answer = { data?: Record<string, unknown>; errors?: { message: string }[] };
type Tokens = Record<'id_token' | 'access_token' | 'refresh_token', string>;

/** Calls to the back end as the app makes them, without the app. */
export function createTestCalls(url: string) {
  const post = async (path: string, body: object, token = '', change = '') => {
    const headers = { 'content-type': 'application/json', authorization: `Bearer ${token}`, ...(change && { 'x-change': change }) };
    return (await fetch(url + path, { method: 'POST', body: JSON.stringify(body), headers })).json();
  };
  return {
    post,
    signIn: (username: string, password = 'Lumacrest1!'): Promise<Tokens> => post('/oauth/token', { grant_type: 'password-realm', username, password }),
    /** `change` names a change that may be sent several times. */
    ask: (query: string, variables: object, token: string, change?: string): Promise<Answer> => post('/gql', { query, variables }, token, change),
  };
}
