import { legacy_createStore } from 'redux';
import { rootReducer } from '@/src/app/store/reducer';
import { restored } from '@/src/core/signals';
import { writeMessage } from '../testing/writeMessage';
import * as conversations from './conversations';
import type { Page } from './rooms';

const { actions, selectors } = conversations;
const PAGE = 6;

/** A seeded pseudo-random number generator. */
function createRandom(seed: number) {
  let state = seed;
  return (sides: number) => {
    state = (Math.imul(state, 1_103_515_245) + 12_345) & 0x7fffffff;
    return (state >>> 8) % sides;
  };
}

/** Simulates a server and a flaky connection while the user scrolls, jumps and restarts the app at random. */
test.each([1, 2, 3, 4, 5, 6, 7, 8])('the message history never has a gap (seed %d)', (seed) => {
  const roll = createRandom(seed);
  const written: number[] = [];
  const own = new Set<number>();
  let store = legacy_createStore(rootReducer);
  let isOnline = true;
  let nextId = 1;
  const ids = () => selectors.conversationMessagesIds(store.getState(), '1').map(Number);
  const isEdited = (id: number) => selectors.messageById(store.getState(), id)!.isTextUnsent;
  const merge = (found: number[], page: Page) =>
    store.dispatch(
      actions.addMessages(
        '1',
        found.map((id) => writeMessage(id)),
        page,
      ),
    );
  const near = (id: number, side: 'older' | 'newer') => {
    const found =
      side === 'older'
        ? written.filter((each) => each < id).slice(-PAGE)
        : written.filter((each) => each > id).slice(0, PAGE);
    merge(found, { from: side, anchorId: String(id), isEnd: found.length < PAGE });
  };

  const remove = (place: number) => {
    const [id] = written.splice(place, 1);
    if (isOnline && id) store.dispatch(actions.messageDeleted(String(id), `m${id}`));
  };

  const moves: Record<string, () => void> = {
    write() {
      written.push(nextId);
      if (isOnline) store.dispatch(actions.addIncomingMessage(writeMessage(nextId)));
      nextId += 1;
    },
    write2: () => moves.write!(),
    write3: () => moves.write!(),
    /** The user sends a message. The server's response confirms it, even while the WebSocket is down. */
    send() {
      const id = nextId;
      own.add(id);
      store.dispatch(
        actions.addIncomingMessage(
          writeMessage(`m${id}`, { backEndId: `m${id}`, sortDate: id, received: false, isSending: true }),
        ),
      );
      written.push(id);
      nextId += 1;
      store.dispatch(actions.updateMessageId('1', String(id), `m${id}`));
      if (isOnline) store.dispatch(actions.addIncomingMessage(writeMessage(id)));
    },
    /** The user edits an old message; `deliverEdits` sends the new text later. */
    edit() {
      const held = selectors.messageById(store.getState(), ids()[roll(ids().length)]);
      if (held?.received)
        store.dispatch(
          actions.addIncomingMessage({
            ...held,
            isUpdated: true,
            isTextUnsent: true,
            isSending: true,
            received: false,
          }),
        );
    },
    deliverEdits() {
      for (const message of selectors.sendingMessages(store.getState())) {
        if (!written.includes(Number(message.messageId))) continue;
        store.dispatch(actions.textArrived(message.backEndId!, message.data.text!));
        if (isOnline)
          store.dispatch(
            actions.addIncomingMessage({ ...message, isTextUnsent: false, isSending: false, received: true }),
          );
      }
    },
    delete: () => remove(roll(written.length)),
    deleteNewest: () => remove(written.length - 1),
    disconnect: () => void (isOnline = false),
    connect() {
      if (isOnline) return;
      isOnline = true;
      store.dispatch(actions.eventsMissed());
    },
    newest() {
      const newestHeld = selectors.newestReceived(store.getState(), '1');
      merge(written.slice(-PAGE), { from: 'newest', isEnd: written.length < PAGE, isSettled: isOnline, newestHeld });
    },
    lists: () =>
      store.dispatch(
        actions.newestIdsLoaded(
          [{ conversationId: '1', lastMessagesId: written.slice(-PAGE).map(String).reverse() }],
          isOnline,
        ),
      ),
    older() {
      const last = ids().at(-1);
      if (last && selectors.hasOlderMessages(store.getState(), '1')) near(last, 'older');
    },
    newer() {
      const [first] = ids();
      if (first && selectors.shownRange(store.getState(), '1').hasNewer) near(first, 'newer');
    },
    jump() {
      const place = roll(written.length);
      if (written.length > 0) merge(written.slice(Math.max(0, place - PAGE / 2), place + PAGE / 2), { from: 'around' });
    },
    search: () =>
      store.dispatch(
        actions.addMessages(
          undefined,
          written.filter(() => roll(5) === 0).map((id) => writeMessage(id)),
        ),
      ),
    crop: () => store.dispatch(actions.cropMessages('1', PAGE)),
    restart() {
      const { conversationsByIds, recentMessages, unsentMessages } = store.getState().conversations;
      store = legacy_createStore(rootReducer);
      store.dispatch(restored({ conversations: { conversationsByIds, recentMessages, unsentMessages } }));
      store.dispatch(actions.eventsMissed());
      isOnline = true;
    },
  };

  const names = Object.keys(moves);
  const steps: string[] = [];
  for (let turn = 0; turn < 1500; turn += 1) {
    const name = names[roll(names.length)]!;
    moves[name]!();
    steps.push(name);
    const hasAll = name === 'newest' && isOnline && !selectors.hasNewerMessages(store.getState(), '1');
    const deletedButShown = hasAll
      ? ids().filter((id) => id >= (written.at(-PAGE) ?? 0) && !written.includes(id) && !isEdited(id))
      : [];
    if (deletedButShown.length > 0)
      throw new Error(`deleted, and still shown: ${deletedButShown}\nafter ${steps.slice(-12)}`);
    // The user's own new messages appear at once, even if the messages before them are not loaded yet.
    const isAtEnd = !selectors.shownRange(store.getState(), '1').hasNewer;
    const certain = Number(selectors.certainUpTo(store.getState(), '1')?.messageId ?? 0);
    const isOwnUnverified = (id: number) => isAtEnd && own.has(id) && id > certain;
    const held = ids();
    const last = held.findIndex((id) => !isOwnUnverified(id));
    const shown = (last === -1 ? [] : held.slice(last)).filter((id) => written.includes(id)).reverse();
    const start = written.indexOf(shown[0] ?? 0);
    const real = shown.length > 0 ? written.slice(start, start + shown.length) : [];
    if (shown.join() !== real.join()) throw new Error(`shown ${shown}\nreal ${real}\nafter ${steps.slice(-12)}`);
  }
});
