import { Paths } from 'expo-file-system';

/** jest.setup.js mocks `keptFiles`; this test needs the real module. */
const { keptFiles } = jest.requireActual<typeof import('./keptFiles')>('./keptFiles');

jest.mock('expo-file-system', () => ({ Paths: { document: { uri: 'file:///old/' } } }));

test('a saved file URI stays valid when an app update moves the documents folder', async () => {
  const text = '{documents}/ and \u0001documents/';
  const stored = keptFiles.toStored(JSON.stringify({ text, uri: 'file:///old/unsent/a.jpg' }));
  Object.assign(Paths.document, { uri: 'file:///new/' });
  expect(JSON.parse(await keptFiles.fromStored(stored))).toEqual({ text, uri: 'file:///new/unsent/a.jpg' });
});
