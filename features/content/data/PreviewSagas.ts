import { delay, put, select } from '@/src/core/sagas/effects';
import { withRequest } from '@/src/core/sagas/requests';
import { every, latest, type Saga, watch } from '@/src/core/sagas/watch';
import { AuthService } from '@/src/services/AuthService';
import { receivedLength } from '@/src/services/normalizeResponse';
import { pendingChangesSince } from '@/src/state/changes';
import * as i18nState from '@/src/state/i18nState';
import { MAX_IN_FLIGHT_MS, quizAnswer } from './documentChanges';
import { actions, DOCUMENT_SEARCH, selectors } from './preview';
import { GET_DOCUMENTS, LOAD_DOCUMENTS, LOAD_LAST_MESSAGE } from './preview.graphql';
import type { LastComment, Thumb } from './types';

type Request<Name extends keyof typeof actions> = ReturnType<(typeof actions)[Name]>;

const PAGE_SIZE = 50;

/** The ids of the documents being loaded, and of those waiting for the next batched request. */
const loading = new Set<string>();
let next: string[] | undefined;

const withComment = (document: Thumb, message: LastComment | undefined): Thumb =>
  document.comments && message ? { ...document, comments: { ...document.comments, message } } : document;

export class PreviewSagas {
  static requestDocuments = withRequest(
    DOCUMENT_SEARCH,
    {},
    function* ({ payload: { search, skip, limit = PAGE_SIZE, override, filters } }: Request<'requestDocuments'>) {
      if (override) {
        yield* put(actions.setIsFullLoaded(false));
        yield* put(actions.clearDocumentIds());
      }
      yield* put(actions.setIsFetching(true));
      const offset = skip ?? (yield* select(selectors.offset));
      const result = yield* AuthService.getService().query(GET_DOCUMENTS, { search, skip: offset, limit, ...filters });
      if (result.ok) {
        const { documents } = result.data;
        const received = receivedLength(documents);
        yield* put(actions.setOffset(offset + received));
        yield* PreviewSagas.store(documents, true);
        if (received < limit) yield* put(actions.setIsFullLoaded(true));
      }
      yield* put(actions.setIsFetching(false));
      return result;
    },
  );

  /** Batches the documents requested in one tick into one query, and skips documents that are already in flight. */
  static *getDocument({ payload }: Request<'requestLoadDocument'>): Saga {
    const docId = String(payload.docId);
    if (loading.has(docId)) return;
    loading.add(docId);
    if (next) {
      next.push(docId);
      return;
    }
    const docIds = (next = [docId]);
    try {
      yield* delay(0);
      next = undefined;
      yield* PreviewSagas.getDocuments(actions.requestLoadDocuments(docIds));
    } finally {
      if (next === docIds) next = undefined;
      for (const each of docIds) loading.delete(each);
    }
  }

  static *getDocuments({ payload: { docIds } }: Request<'requestLoadDocuments'>): Saga {
    if (docIds.length === 0) return;
    const result = yield* AuthService.getService().query(LOAD_DOCUMENTS, { docIds: [...docIds] });
    if (!result.ok) return;
    const { documents } = result.data;
    yield* PreviewSagas.store(documents, false);
    const withheld = docIds.map(String).filter((docId) => !documents.some((document) => document.docId === docId));
    if (withheld.length > 0) yield* put(actions.setWithheld(withheld));
  }

  /** Stores document previews at once. Then loads each document's latest comment and adds it to the preview. */
  static *store(documents: readonly Thumb[], addToIds: boolean): Saga {
    const answers = yield* pendingChangesSince(quizAnswer, Date.now() - MAX_IN_FLIGHT_MS);
    const lang = yield* select(i18nState.selectors.lang);
    const known: Thumb[] = [];
    const missing = new Set<string>();
    for (const document of documents) {
      const messageId = document.comments?.lastMessageId;
      const held = (yield* select(selectors.documentById, document.docId))?.comments?.message;
      // The user may have changed the language on another device.
      if (messageId && (held?.messageId !== messageId || held.lang !== lang)) missing.add(messageId);
      const answer = answers[document.docId];
      const me = answer
        ? { ...document.me, quizzAnswer: answer.answerIndex, quizzAnswerParams: answer.answer }
        : document.me;
      known.push(withComment({ ...document, me }, held?.messageId === messageId ? held : undefined));
    }
    yield* put(actions.setDocumentsSuccess(known, addToIds));
    if (missing.size === 0) return;

    const result = yield* AuthService.getService().query(LOAD_LAST_MESSAGE, { messageIds: [...missing] });
    if (!result.ok) return;
    const messages = new Map(result.data.me.messages.map((message) => [message.messageId, message]));
    for (const { docId } of known) {
      // Use the stored preview, not `known`: the user may have answered a quiz while the comments were loading.
      const current = yield* select(selectors.documentById, docId);
      const message = messages.get(current?.comments?.lastMessageId ?? '');
      if (current && message) yield* put(actions.setDocument(docId, withComment(current, { ...message, lang })));
    }
  }

  static *setDocuments({ payload: { documents, addToIds } }: Request<'setDocuments'>): Saga {
    yield* PreviewSagas.store(documents, addToIds);
  }

  static *loop(): Saga {
    yield* watch(
      latest(actions.requestDocuments, PreviewSagas.requestDocuments),
      every(actions.requestLoadDocument, PreviewSagas.getDocument),
      every(actions.requestLoadDocuments, PreviewSagas.getDocuments),
      every(actions.setDocuments, PreviewSagas.setDocuments),
    );
  }
}
