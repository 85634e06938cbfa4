import { Paths } from 'expo-file-system';

/** Other tests use a mock of it. */
const { keptFiles } = jest.requireActual<typeof import('./keptFiles')>('./keptFiles');

jest.mock('expo-file-system', () => ({ Paths: { document: { uri: 'file:///old/' } } }));

test('stored files are found after an update has moved them, and text that looks like a marker is left alone', async () => {
  const text = '{documents}/ and \u0001documents/';
  const stored = keptFiles.toStored(JSON.stringify({ text, uri: 'file:///old/unsent/a.jpg' }));
  Object.assign(Paths.document, { uri: 'file:///new/' });
  expect(JSON.parse(await keptFiles.fromStored(stored))).toEqual({ text, uri: 'file:///new/unsent/a.jpg' });
});
