import { createTestCalls } from './testCalls.ts';
import { shareBackend } from './testing.ts';

type Note = { docId: string; updateDate: string };

const backend = shareBackend();

const textOf = (title: string) =>
  JSON.stringify({
    template: 'ArticleTemplate',
    data: { header: null, content: [{ type: 'text', theme: 'title', value: title }] },
  });

test('conflicting edits of a note from two devices are saved as two notes, both hidden from other users', async () => {
  const { as } = createTestCalls(backend.url);
  const [alice, theo] = [await as('adviser'), await as('trainer')];
  const save = async (deviceId: string, title: string, changedFrom?: string) => {
    const SAVE = `mutation ($deviceId: ID!, $data: String!, $changedFrom: DateTime) {
      me { note { save(clientId: "n1", deviceId: $deviceId, data: $data, changedFrom: $changedFrom) { docId updateDate } } }
    }`;
    return (await alice<{ me: { note: { save: Note } } }>(SAVE, { deviceId, data: textOf(title), changedFrom })).me.note
      .save;
  };
  const titles = async (by = alice) => {
    const { me } = await alice<{ me: { notes: Note[] } }>('{ me { notes { docId } } }');
    const SHOW = 'query ($docIds: [ID!]) { documents(docIds: $docIds) { title } }';
    return (
      await by<{ documents: { title: string }[] }>(SHOW, { docIds: me.notes.map(({ docId }) => docId) })
    ).documents.map(({ title }) => title);
  };

  const first = await save('phone', 'Draft');
  expect((await save('phone', 'Draft')).docId).toBe(first.docId);
  const second = await save('phone', 'From the phone', first.updateDate);
  const apart = await save('tablet', 'From the tablet', first.updateDate);
  expect([second.docId, apart.docId > first.docId]).toEqual([first.docId, true]);
  await save('tablet', 'Still from the tablet', apart.updateDate);
  expect(await titles()).toEqual(['Still from the tablet', 'From the phone']);
  expect(await titles(theo)).toEqual([]);

  await alice('mutation { me { note { delete(clientId: "n1") } } }');
  expect(await titles()).toEqual(['Still from the tablet']);
});
