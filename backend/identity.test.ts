import { createClient } from 'graphql-ws/client';
import { createTestCalls } from './testCalls.ts';
import { shareBackend } from './testing.ts';

const backend = shareBackend();
let calls: ReturnType<typeof createTestCalls>;
beforeAll(async () => {
  calls = createTestCalls(backend.url);
});

test('a query needs a valid ID token, and the error says what is wrong with the token', async () => {
  const { id_token, access_token } = await calls.signIn('adviser@example.com');
  const ask = (token: string) => calls.ask('{ me { userId } }', {}, token);

  expect(await ask(id_token)).toMatchObject({ data: { me: { userId: '1' } } });
  expect(await ask('')).toMatchObject({ errors: [{ message: 'no Token Found' }] });
  expect(await ask(`${id_token.slice(0, -2)}xx`)).toMatchObject({ errors: [{ message: 'invalid signature' }] });
  expect(await ask(access_token)).toMatchObject({ errors: [{ message: 'Authentication error' }] });
  await backend.expireTokens();
  expect(await ask(id_token)).toMatchObject({ errors: [{ message: 'jwt expired' }] });

  expect(await calls.ask('{ appConfig { config } }', {}, '')).toHaveProperty('data.appConfig.0.config');
});

test('the refresh token still works after the ID token has expired', async () => {
  const { refresh_token } = await calls.signIn('adviser@example.com');
  await backend.expireTokens();
  const fresh = await calls.post('/oauth/token', { grant_type: 'refresh_token', refresh_token });
  expect(await calls.ask('{ me { userId } }', {}, fresh.id_token)).toMatchObject({ data: { me: { userId: '1' } } });
});

test('a WebSocket connection is accepted only with a valid token', async () => {
  const connect = (Authorization: string) =>
    new Promise((done) => {
      const client = createClient({
        url: backend.environment.GRAPH_WS,
        lazy: false,
        retryAttempts: 0,
        connectionParams: { Authorization },
        onNonLazyError: done,
      });
      client.on('connected', () => {
        done('connected');
        client.terminate();
      });
    });
  const { id_token } = await calls.signIn('adviser@example.com');
  expect(await connect(`Bearer ${id_token}`)).toBe('connected');
  await backend.expireTokens();
  expect(await connect(`Bearer ${id_token}`)).toMatchObject({ code: 4403, reason: 'jwt expired' });
});

test('an e-mail address can have only one account, and signing in needs the right password', async () => {
  const account = { email: 'Nora@Example.com', password: 'a long password' };
  expect(await calls.post('/dbconnections/signup', { ...account, password: 'short' })).toMatchObject({
    code: 'invalid_password',
  });
  expect(await calls.post('/dbconnections/signup', account)).toMatchObject({ email: 'nora@example.com' });
  expect(await calls.post('/dbconnections/signup', account)).toMatchObject({ code: 'invalid_signup' });
  expect(await calls.signIn(account.email, 'another password')).toMatchObject({ error: 'invalid_grant' });
  const { id_token } = await calls.signIn(account.email, account.password);
  expect(await calls.ask('{ me { config { isOnboard } profile { mail } } }', {}, id_token)).toEqual({
    data: { me: { config: { isOnboard: false }, profile: { mail: 'nora@example.com' } } },
  });
});

test('an e-mail address cannot belong to two users, and sign-up rejects form fields that are not strings', async () => {
  const account = { email: 'olga@example.com', password: 'a long password' };
  expect(await calls.post('/dbconnections/signup', { ...account, password: 123_456_789 })).toMatchObject({
    code: 'invalid_password',
  });
  expect(await calls.post('/dbconnections/signup', { ...account, email: ['olga@example.com'] })).toMatchObject({
    code: 'invalid_email',
  });
  await calls.post('/dbconnections/signup', account);
  const { id_token } = await calls.signIn(account.email, account.password);
  const callMe = (mail: string) =>
    calls.ask(
      'mutation ($mail: String) { me { profile(input: { mail: $mail }) { profile { mail } } } }',
      { mail },
      id_token,
    );
  expect(await callMe(' Trainer@example.com')).toHaveProperty('errors');
  expect(await callMe('olga.petrova@example.com')).not.toHaveProperty('errors');
  for (const email of ['Olga.Petrova@example.com', 'olga@example.com'])
    expect(await calls.post('/dbconnections/signup', { ...account, email })).toMatchObject({ code: 'invalid_signup' });
});

test('an account is locked after ten wrong passwords, even if the attempts arrive concurrently', async () => {
  const answers = await Promise.all(Array.from({ length: 40 }, () => calls.signIn('expert@example.com', 'a guess')));
  const count = (error: string) =>
    answers.filter((answer) => (answer as unknown as { error: string }).error === error).length;
  expect([count('invalid_grant'), count('too_many_attempts')]).toEqual([10, 30]);
});

test("a partner company's employee can sign in only with the token that the partner's sign-in page issued to them", async () => {
  const signIn = (userId: string, password: string) =>
    calls.post('/oauth/token', {
      grant_type: 'password-realm',
      realm: 'kestova-connection',
      username: `${userId}@kestova.example`,
      password,
    });
  const page = await fetch(`${backend.url}/partner`, {
    method: 'POST',
    body: new URLSearchParams({ userId: '70001', pin: '2468' }).toString(),
    headers: { 'content-type': 'application/x-www-form-urlencoded' },
    redirect: 'manual',
  });
  const link = page.headers.get('location')!;
  expect(link).toMatch(/^zoduzolumacrest:\/\/\?userId=70001&/);
  const credential = /credential=([^&]+)/.exec(link)![1]!;

  expect(await signIn('70001', '70001')).toMatchObject({ error: 'invalid_grant' });
  expect(await signIn('70002', credential)).toMatchObject({ error: 'invalid_grant' });
  expect(await signIn('70001', credential)).toHaveProperty('id_token');
});
