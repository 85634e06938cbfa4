/** Tests that notes, events and answers are saved exactly once, despite network failures and killed apps. */
import { shareBackend } from '@/backend/testing';
import * as ci from '@/features/ask/data/ci';
import { type EventFields, eventForm, newEvent } from '@/features/calendar/data/eventChanges';
import * as objectCore from '@/features/calendar/data/objectCore';
import { NEW_EVENT_REQUEST, saveRequest } from '@/features/calendar/data/ObjectCoreSagas';
import * as preview from '@/features/content/data/preview';
import { describeNote } from '@/features/notes/data/noteContent';
import * as notes from '@/features/notes/data/notes';
import { CHANGES, runWithFaults, oneOf, openPhone, random } from '@/src/app/testing/faultInjection';
import * as app from '@/src/state/app';

type Phone = Awaited<ReturnType<typeof openPhone>>;

const backend = shareBackend();

beforeAll(async () => {
  for (const level of ['info', 'warn'] as const) jest.spyOn(console, level).mockImplementation(() => {});
});

let counter = 0;
const uniqueText = () => `words ${(counter += 1)}`;

async function openFor(email: string) {
  const user = await openPhone(backend, email);
  return Object.assign(user, {
    isRunning(request: string) {
      const { started, done } = user.phone.read(app.selectors.request, request);
      return Boolean(started && !done);
    },
  });
}

/** Fewer than 300, because the store keeps only the newest 300 notes after a restart. */
const MAX_NOTES = 250;

const titlesOf = ({ phone }: Phone) =>
  Object.fromEntries(
    phone
      .read(notes.selectors.noteIds)
      .map((noteId) => [noteId, describeNote(phone.read(notes.selectors.note, noteId)!.template).title]),
  );

test("despite network failures and killed apps, each note exists once, with its latest text, on both of the author's devices", async () => {
  const user = await openFor('adviser@example.com');
  const wanted: Record<string, string> = {};
  const currentId = () =>
    user.phone.read(({ notes: { currentEditing } }: { notes: notes.NotesState }) => currentEditing.noteId)!;
  await runWithFaults(backend, [user], {
    changes: CHANGES,
    act({ phone }) {
      const chance = random();
      const noteId = oneOf(Object.keys(wanted));
      if (noteId && chance < 0.15) {
        delete wanted[noteId];
        phone.dispatch(notes.actions.handleNoteStatus(noteId, 'DELETED'));
        return;
      }
      const isFull = Object.keys(wanted).length >= MAX_NOTES;
      phone.dispatch(
        noteId && (isFull || chance < 0.6)
          ? notes.actions.startByExistingNote('editor', noteId)
          : notes.actions.startNew('editor'),
      );
      const words = uniqueText();
      wanted[currentId()] = words;
      phone.dispatch(notes.actions.setCurrentContentEditing([{ type: 'text', theme: 'regular', value: words }]));
      if (random() < 0.7) phone.dispatch(notes.actions.requestSaveCurrentEditing());
      if (random() < 0.1) phone.dispatch(notes.actions.requestNotesIds());
    },
    look: () => expect(titlesOf(user)).toMatchObject(wanted),
    sendAgain: ({ phone }) => phone.dispatch(notes.actions.requestSaveCurrentEditing()),
  });
  user.phone.dispatch(notes.actions.startNew('editor'));
  await user.phone.until(() => !user.phone.read(notes.selectors.hasUnsent));

  const tablet = await openFor('adviser@example.com');
  for (const { phone } of [user, tablet]) {
    while (!phone.read(notes.selectors.isFullLoaded)) {
      const loads = phone.sent(notes.actions.addNotes).length;
      phone.dispatch(notes.actions.requestNotesIds(loads > 0));
      await phone.until(() => phone.sent(notes.actions.addNotes).length > loads);
    }
  }
  const written = (all: Record<string, string>) =>
    Object.fromEntries(Object.entries(all).filter(([, title]) => title.startsWith('words ')));
  expect(written(titlesOf(tablet))).toEqual(wanted);
  expect(written(titlesOf(user))).toEqual(wanted);
});

test('despite network failures and killed apps, each calendar event exists once, as its owner last submitted it', async () => {
  const user = await openFor('trainer@example.com');
  const wanted: Record<string, string> = {};
  const isSaving = (ocId: string) => user.isRunning(saveRequest(ocId));
  const draft = () =>
    Object.values(user.phone.read(objectCore.selectors.objects)).find(
      ({ status, owner }) => status === 'DRAFT' && owner === '2',
    );
  function publish(ocId: string, title = uniqueText()) {
    wanted[ocId] = title;
    const date = { data: { dateStart: '2026-03-02', dateEnd: '2026-03-02' } };
    const fields: EventFields = {
      title: { data: title },
      eventDescription: { data: '' },
      date,
      status: { data: 'ACTIVE' },
    };
    user.phone.dispatch(objectCore.actions.requestUpdateObjectCore('Event', ocId, fields));
  }
  const create = () =>
    user.isRunning(NEW_EVENT_REQUEST) ||
    user.phone.dispatch(
      objectCore.actions.requestStartObjectCorePages('Event', 'create', 'month', { defaultTitle: 'New' }),
    );
  await runWithFaults(backend, [user], {
    changes: CHANGES,
    act({ phone }) {
      const chance = random();
      const made = draft();
      const free = Object.keys(wanted).filter((ocId) => !isSaving(ocId));
      if (made && !isSaving(made.ocId)) publish(made.ocId);
      else if (free.length > 0 && chance < 0.1) {
        const ocId = oneOf(free);
        delete wanted[ocId];
        phone.dispatch(objectCore.actions.requestUpdateObjectCore('Event', ocId, { status: { data: 'INACTIVE' } }));
        phone.dispatch(objectCore.actions.removeById(ocId));
      } else if (free.length > 0 && chance < 0.6) publish(oneOf(free));
      else create();
    },
    sendAgain({ phone }) {
      if (Object.keys(phone.read(newEvent.all)).length > 0) create();
      for (const [ocId, { title }] of Object.entries(phone.read(eventForm.all)))
        if (wanted[ocId] && !isSaving(ocId)) publish(ocId, title!.data);
    },
  });
  type Events = { Event: { ocId: string; title: string; status: string }[] };
  const { Event: events } = await user.phone.ask<Events>(
    '{ Event(filters: { ownerIds: [2], limit: 5000 }) { ocId title status } }',
  );
  const mine = events.filter(({ title }) => title.startsWith('words '));
  expect(Object.fromEntries(mine.map(({ ocId, title }) => [ocId, title]))).toEqual(wanted);
  expect(events.filter(({ status }) => status === 'DRAFT').length).toBeLessThan(2);
});

test('despite network failures and killed apps, each question has exactly one answer, with the text that the expert submitted last', async () => {
  const user = await openFor('expert@example.com');
  type Questions = { documents: { docId: string; answers: { answerId: string; title: string }[] }[] };
  const readAnswers = async (docIds: readonly string[]) =>
    (await user.phone.ask<Questions>(`{ documents(docIds: [${docIds.join()}]) { docId answers { answerId title } } }`))
      .documents;
  const { me } = await user.phone.ask<{ me: { conversations: { actions: { refId: string }[] }[] } }>(
    '{ me { conversations { actions { refId } } } }',
  );
  const asked = me.conversations.flatMap(({ actions }) => actions.map(({ refId }) => refId));
  const wanted: Record<string, string> = {};
  const answerTo = (docId: string) => user.phone.read(preview.selectors.documentById, docId)?.answers?.[0]?.answerId;
  await runWithFaults(backend, [user], {
    changes: CHANGES,
    act({ phone }) {
      const docId = oneOf(asked);
      const answerId = answerTo(docId);
      if (!answerId && wanted[docId]) return;
      const words = uniqueText();
      wanted[docId] = words;
      if (answerId) phone.dispatch(ci.actions.updateAnswer({ answerId }, words, docId));
      else
        phone.dispatch(
          ci.actions.requestAnswerQuestion(docId, words, [{ title: oneOf(['Kaolin', 'Zirbelwood', 'Oat milk']) }]),
        );
    },
  });
  const answered = (await readAnswers(Object.keys(wanted))).map(({ docId, answers }) => [
    docId,
    answers.map(({ title }) => title),
  ]);
  expect(Object.fromEntries(answered)).toEqual(
    Object.fromEntries(Object.entries(wanted).map(([docId, words]) => [docId, [words]])),
  );
});
