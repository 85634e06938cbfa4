import { shareBackend } from '@/backend/testing';
import { type RunningApp, startApp } from '@/src/app/testing/startApp';
import * as outbox from '@/src/state/outbox';
import { type ArticleBlock, describeNote, picturesOf } from './noteContent';
import { actions, selectors } from './notes';

const backend = shareBackend();

/** Starts the app as Alice and loads her notes. */
async function open(phone?: Promise<RunningApp>): Promise<RunningApp> {
  const app = await (phone ?? startApp({ backend, as: 'adviser@example.com' }));
  await reloadNotes(app);
  return app;
}
async function reloadNotes(app: RunningApp) {
  const loads = app.sent(actions.addNotes).length;
  app.dispatch(actions.requestNotesIds());
  await app.until(() => app.sent(actions.addNotes).length > loads);
}
const text = (value: string) => ({ type: 'text', theme: 'regular', value });
const write = (app: RunningApp, ...words: string[]) => app.dispatch(actions.setCurrentContentEditing(words.map(text)));
const titles = (app: RunningApp) =>
  app.read(selectors.noteIds).map((noteId) => describeNote(app.read(selectors.note, noteId)!.template).title);
const idOf = (app: RunningApp, title: string) => app.read(selectors.noteIds)[titles(app).indexOf(title)]!;
const isSaved = (app: RunningApp) => () =>
  !app.read(outbox.selectors.hasWaiting) && Object.keys(app.read(selectors.written)).length === 0;
async function save(app: RunningApp) {
  app.dispatch(actions.requestSaveCurrentEditing());
  await app.until(isSaved(app));
}

test('a note with an image, written offline, reaches another device even if the app restarts first', async () => {
  let phone = await open();
  const picture = 'file:///photos/shelf.jpg';
  phone.device.media.files.set(picture, Buffer.alloc(5000, 7));
  await backend.failNext('saveNote', 'cut', { times: 1000 });
  await backend.failNext('/media/upload', 'cut', { times: 1000 });
  phone.dispatch(actions.startNew('editor'));
  phone.dispatch(
    actions.setCurrentContentEditing([text('Half a thought'), { type: 'image', theme: 'boxed', url: picture }]),
  );

  // Restart the app before the note has been saved to the server.
  phone = await phone.restart();
  expect(titles(phone)).toEqual(['Half a thought']);
  phone = await phone.restart();
  await backend.clear();
  await phone.until(isSaved(phone));

  const tablet = await open();
  const note = tablet.read(selectors.note, idOf(tablet, 'Half a thought'))!;
  const [stored] = picturesOf(note.template);
  expect((await (await fetch(stored!)).arrayBuffer()).byteLength).toBe(5000);
  tablet.dispatch(actions.handleNoteStatus(note.noteId, 'DELETED'));
  await tablet.until(isSaved(tablet));
  await reloadNotes(phone);
  expect(titles(phone)).toEqual([]);
});

test('keeps both versions when two devices edit the same note, and each device continues with its own version', async () => {
  const [phone, tablet] = [await open(), await open()];
  phone.dispatch(actions.startNew('editor'));
  write(phone, 'Masks');
  await save(phone);
  await reloadNotes(tablet);

  phone.dispatch(actions.startByExistingNote('editor', idOf(phone, 'Masks')));
  tablet.dispatch(actions.startByExistingNote('editor', idOf(tablet, 'Masks')));
  write(phone, 'Masks on Monday');
  await save(phone);
  write(tablet, 'Masks on Tuesday');
  await save(tablet);
  write(tablet, 'Masks on Tuesday evening');
  await save(tablet);
  // The tablet gets the phone's version of the note the next time it loads the notes list.
  await tablet.until(() => titles(tablet).includes('Masks on Monday'));
  expect(titles(tablet)).toEqual(['Masks on Tuesday evening', 'Masks on Monday']);

  // The two devices' versions are now separate notes. Editing one of them must not create a third note.
  tablet.dispatch(actions.startByExistingNote('editor', idOf(tablet, 'Masks on Monday')));
  write(tablet, 'Masks on Monday noon');
  await save(tablet);
  await reloadNotes(phone);
  expect(titles(phone)).toEqual(['Masks on Tuesday evening', 'Masks on Monday noon']);
});

test('keeps both versions when two browser tabs edit the same note', async () => {
  const tab = await open();
  tab.dispatch(actions.startNew('editor'));
  write(tab, 'Samples');
  await save(tab);
  const other = await open(startApp({ backend, device: tab.device }));
  const noteId = idOf(tab, 'Samples');
  tab.dispatch(actions.startByExistingNote('editor 1', noteId));
  other.dispatch(actions.startByExistingNote('editor 2', noteId));
  for (const words of ['Samples for Ms Blanc', 'Samples for Ms Blanc and her daughter']) {
    write(tab, words);
    await save(tab);
  }
  write(other, 'Samples for Mr Roux');
  await save(other);
  await reloadNotes(tab);
  expect(titles(tab).slice(0, 2)).toEqual(['Samples for Mr Roux', 'Samples for Ms Blanc and her daughter']);
});

test('keeps both versions when a note is edited again before its first edit was sent, and another device has saved it', async () => {
  const [phone, tablet] = [await open(), await open()];
  phone.dispatch(actions.startNew('editor'));
  write(phone, 'Lipstick');
  await save(phone);
  await reloadNotes(tablet);

  const noteId = idOf(phone, 'Lipstick');
  const edit = (app: RunningApp, ...blocks: ArticleBlock[]) => {
    app.dispatch(actions.startByExistingNote('editor', noteId));
    app.dispatch(actions.setCurrentContentEditing(blocks));
    app.dispatch(actions.requestSaveCurrentEditing());
  };
  // The phone cannot save its note until the photo is uploaded.
  const photo = { type: 'image', theme: 'boxed', url: 'file:///photos/lipstick.jpg' };
  phone.device.media.files.set(photo.url, Buffer.alloc(5000, 7));
  await backend.failNext('/media/upload', 'cut', { times: 1000 });
  edit(phone, text('Lipstick in the car'), photo);
  edit(tablet, text('Lipstick at home'));
  await tablet.until(isSaved(tablet));
  await reloadNotes(phone);
  edit(phone, text('Lipstick in the bag'), photo);
  edit(phone, text('Lipstick in the bus'), photo);
  await backend.clear();
  await phone.until(isSaved(phone));
  await reloadNotes(tablet);
  expect(titles(tablet).slice(0, 2)).toEqual(['Lipstick in the bus', 'Lipstick at home']);
});

test('saves the text of a note whose photo is rejected, and uploads the photo when the note is saved again', async () => {
  const phone = await open();
  const url = 'file:///photos/counter.jpg';
  phone.device.media.files.set(url, Buffer.alloc(5000, 7));
  await backend.failNext('/media/upload', { status: 400 });
  phone.dispatch(actions.startNew('editor'));
  phone.dispatch(actions.setCurrentContentEditing([text('The counter'), { type: 'image', theme: 'boxed', url }]));
  phone.dispatch(actions.requestSaveCurrentEditing());
  await phone.until((state) => selectors.isRefused(state, idOf(phone, 'The counter')));
  const note = () => phone.read(selectors.note, idOf(phone, 'The counter'))!.template;
  expect(picturesOf(note())).toEqual([url]);
  expect(phone.read(selectors.isTextSaved, idOf(phone, 'The counter'))).toBe(true);
  const tablet = await open();
  expect(titles(tablet)).toContain('The counter');

  await save(phone);
  expect(picturesOf(note())[0]).toMatch(/^http/);
});

test('does not lose note text that is typed during a save or that the server rejects', async () => {
  const phone = await open();
  phone.dispatch(actions.startNew('editor'));
  write(phone, 'Toner');
  await backend.lagNext('saveNote', 300);
  phone.dispatch(actions.requestSaveCurrentEditing());
  write(phone, 'Toner first');
  await phone.until(() => phone.sent(actions.noteSaved).length === 1);
  const noteId = idOf(phone, 'Toner first');
  expect(phone.read(selectors.isUnsent, noteId)).toBe(true);
  await backend.failNext('saveNote', { message: 'not now' });
  phone.dispatch(actions.requestSaveCurrentEditing());
  await phone.until(() => phone.read(selectors.isRefused, noteId));

  const later = await phone.restart();
  await reloadNotes(later);
  expect(titles(later)).toContain('Toner first');
  later.dispatch(actions.startByExistingNote('editor', noteId));
  write(later, 'Toner first, then serum');
  await save(later);
  expect(later.read(selectors.isRefused, noteId)).toBe(false);
});

test('deletes a new note that the user empties again, whether or not it has reached the server', async () => {
  const phone = await open();
  const before = titles(phone);
  phone.dispatch(actions.startNew('editor'));
  write(phone, 'Never mind');
  await save(phone);
  expect(titles(phone)).toEqual(['Never mind', ...before]);
  write(phone);
  await save(phone);

  await backend.failNext('saveNote', 'cut', { times: 1000 });
  phone.dispatch(actions.startNew('editor'));
  const photo = { type: 'image' as const, theme: 'boxed', url: 'https://example.com/shelf.jpg' };
  phone.dispatch(actions.setCurrentContentEditing([text('Never mind that either'), photo]));
  phone.dispatch(actions.setCurrentHeaderEditing({ type: 'image', url: photo.url }));
  phone.dispatch(actions.requestSaveCurrentEditing());
  write(phone);
  phone.dispatch(actions.requestSaveCurrentEditing());
  await backend.clear();
  await phone.until(isSaved(phone));
  await reloadNotes(phone);
  expect(titles(phone)).toEqual(before);
});
