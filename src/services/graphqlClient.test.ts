import { createGraphQLClient } from './graphqlClient';

test('a file among the variables travels beside the text, under its place in it', async () => {
  const wire = jest.spyOn(globalThis, 'fetch').mockResolvedValue(new Response('{"data":{"id":"1"}}'));
  const client = createGraphQLClient({ graph: 'http://back.end/gql', graphWs: 'ws://back.end/gql', authorization: () => 'Bearer 1' });
  await expect(client.send('mutation { add }', { notes: [{ title: 'a', file: new Blob(['hello']) }] })).resolves.toEqual({ id: '1' });

  const form = wire.mock.calls[0]![1]!.body as FormData;
  expect(JSON.parse(form.get('operations') as string)).toEqual({ query: 'mutation { add }', variables: { notes: [{ title: 'a', file: null }] } });
  expect(JSON.parse(form.get('map') as string)).toEqual({ 0: ['variables.notes.0.file'] });
  expect(await (form.get('0') as File).text()).toBe('hello');
});
