import type { Sink } from 'graphql-ws/client';
import { createGraphQLClient, NETWORK_FAILURE } from './graphqlClient';

/** The event receivers of all subscriptions started so far, oldest first. */
const mockStreams: Sink[] = [];
jest.mock('graphql-ws/client', () => ({
  createClient: () => ({
    subscribe({ query }: { query: string }, sink: Sink) {
      mockStreams.push(sink);
      // Simulates a server that does not know this subscription.
      if (query.includes('novelty')) queueMicrotask(() => sink.error([{ message: 'Cannot query field "novelty".' }]));
      return () => {};
    },
  }),
}));

const client = createGraphQLClient({
  graph: 'http://back.end/gql',
  graphWs: 'ws://back.end/gql',
  authorization: () => 'Bearer 1',
});

test('a file in the GraphQL variables is uploaded in a multipart request', async () => {
  const wire = jest.spyOn(globalThis, 'fetch').mockResolvedValue(new Response('{"data":{"id":"1"}}'));
  await expect(
    client.send('mutation { add }', { notes: [{ title: 'a', file: new Blob(['hello']) }] }),
  ).resolves.toEqual({ id: '1' });

  const form = wire.mock.calls[0]![1]!.body as FormData;
  expect(JSON.parse(form.get('operations') as string)).toEqual({
    query: 'mutation { add }',
    variables: { notes: [{ title: 'a', file: null }] },
  });
  expect(JSON.parse(form.get('map') as string)).toEqual({ 0: ['variables.notes.0.file'] });
  expect(await (form.get('0') as File).text()).toBe('hello');
});

test.each([
  ['{"message":"Internal server error"}', 502],
  ['{"data":null}', 200],
  ['<html>Please sign in to the Wi-Fi</html>', 200],
])('a request fails if its response has no GraphQL data: %s', async (body, status) => {
  jest.spyOn(globalThis, 'fetch').mockResolvedValue(new Response(body, { status }));
  await expect(client.send('{ me { userId } }', {})).rejects.toThrow(`status ${status}`);
});

test('a lone surrogate in a response is replaced, because no URL can hold it', async () => {
  const body = String.raw`{"data":{"pic":"https://a.example/\ud800.png","text":"\ud83d\ude00 \uDE00"}}`;
  jest.spyOn(globalThis, 'fetch').mockResolvedValue(new Response(body));
  await expect(client.send('{ me { pic text } }', {})).resolves.toEqual({
    pic: 'https://a.example/\uFFFD.png',
    text: '😀 \uFFFD',
  });
});

test('a request without a response times out', async () => {
  jest.useFakeTimers();
  jest
    .spyOn(globalThis, 'fetch')
    .mockImplementation(
      (_address, init) => new Promise((_done, fail) => init!.signal!.addEventListener('abort', fail)),
    );
  const outcome = expect(client.send('{ me { userId } }', {})).rejects.toThrow(NETWORK_FAILURE);
  await jest.runAllTimersAsync();
  await outcome;
  jest.useRealTimers();
});

test('an ended GraphQL subscription restarts, with growing delays if the server keeps rejecting it', async () => {
  jest.useFakeTimers();
  const renew = jest.fn();
  client.onConnected(renew);
  const endNews = client.subscribe('subscription { news }', () => {}, jest.fn());
  mockStreams[0]!.complete();
  await jest.advanceTimersByTimeAsync(7000);
  expect([mockStreams.length, renew.mock.calls.length]).toEqual([2, 1]);
  endNews();

  const refused = jest.fn();
  const endNovelty = client.subscribe('subscription { novelty }', () => {}, refused);
  await jest.advanceTimersByTimeAsync(5 * 3_600_000);
  expect(refused.mock.calls.length).toBeGreaterThan(10);
  expect(refused.mock.calls.length).toBeLessThan(20);
  expect(renew).toHaveBeenCalledTimes(1);
  endNovelty();
  jest.useRealTimers();
});
