import * as conversation from '@/features/chat/data/conversation';
import * as conversations from '@/features/chat/data/conversations';
import * as preview from '@/features/content/data/preview';
import { LOAD_DOCUMENTS } from '@/features/content/data/preview.graphql';
import { type CallResult, fail } from '@/src/core/callResult';
import type { Action } from '@/src/core/slice';
import { put, select } from '@/src/core/sagas/effects';
import { withRequest } from '@/src/core/sagas/requests';
import { every, latestBy, type Saga, watch } from '@/src/core/sagas/watch';
import { AuthService } from '@/src/services/AuthService';
import { save } from '@/src/state/changes';
import { submit } from '@/src/state/forms';
import * as i18nState from '@/src/state/i18nState';
import * as answerPermissions from './answerPermissions';
import { answerDraft, expertAnswer } from './askChanges';
import { answerEditForm, rejectionForm, transferForm } from './askForms';
import { actions, expertRequest, NO_QUESTION, questionRequest } from './ci';

type Request<Name extends keyof typeof actions> = ReturnType<(typeof actions)[Name]>;

/** Removes a question from the conversation once the user (an expert) has rejected it or passed it on to another. */
function* dismiss({
  questionId,
  conversationId,
  messageId,
}: Omit<Request<'rejectQuestion'>['payload'], 'content'>): Saga {
  if (conversationId && messageId)
    yield* put(conversations.actions.deleteMessage(conversationId, messageId, questionId));
  yield* put(conversation.actions.requestLoadActions(conversationId));
  yield* put(preview.actions.requestLoadDocuments([questionId]));
}

/** Handles what an expert does with a question: answer, edit the answer, transfer or reject. */
export class CISagas {
  static loadQuestion = withRequest<Request<'requestQuestion'>>(
    ({ payload }) => questionRequest(payload.refId),
    {},
    function* ({ payload: { refId } }) {
      const result = yield* AuthService.getService().query(LOAD_DOCUMENTS, { docIds: [refId] });
      if (!result.ok) return result;
      const [document] = result.data.documents;
      if (!document) {
        yield* put(preview.actions.setWithheld([refId]));
        return fail(NO_QUESTION);
      }
      yield* put(preview.actions.setDocuments([document]));
      const questionId = document.type === 'answer' ? document.question?.questionId : undefined;
      if (questionId) yield* put(preview.actions.requestLoadDocument(questionId));
      return result;
    },
  );

  static *answerQuestion({ payload: { refId, answer, tags } }: Request<'requestAnswerQuestion'>): Saga {
    const written = { answer, tags, readers: yield* select(answerPermissions.selectors.access) };
    yield* put(answerDraft.write(refId, written));
    yield* save(expertAnswer, { questionId: refId, written });
  }

  static *updateAnswer({ payload: { answer, text, questionId } }: Request<'updateAnswer'>): Saga<CallResult | void> {
    if (!answer) return yield* CISagas.answerQuestion(actions.requestAnswerQuestion(questionId, text, []));
    const lang = (yield* select(i18nState.selectors.lang)) as 'en' | 'fr';
    const result = yield* submit(answerEditForm, answer.answerId, { text, lang });
    if (result.ok) yield* put(preview.actions.requestLoadDocuments([answer.answerId, questionId]));
    return result;
  }

  static *transferQuestion({ payload }: Request<'requestTransferQuestion'>): Saga<CallResult | undefined> {
    const [expertId] = payload.expertIds;
    if (!expertId) return undefined;
    const result = yield* submit(transferForm, payload.questionId, { expertId });
    if (result.ok) yield* dismiss(payload);
    return result;
  }

  static *rejectQuestion({ payload }: Request<'rejectQuestion'>): Saga<CallResult> {
    const result = yield* submit(rejectionForm, payload.questionId, { comment: payload.content });
    if (result.ok) yield* dismiss(payload);
    return result;
  }

  static *loop(): Saga {
    const tracked = <P extends { questionId: string; answer?: { answerId: string } }>(
      saga: (action: Action<P>) => Saga<unknown>,
    ) =>
      withRequest<Action<P>>(({ payload }) => expertRequest(payload.answer?.answerId ?? payload.questionId), {}, saga);
    yield* watch(
      latestBy(actions.requestQuestion, ({ payload }) => payload.refId, CISagas.loadQuestion),
      every(actions.requestAnswerQuestion, CISagas.answerQuestion),
      every(actions.updateAnswer, tracked(CISagas.updateAnswer)),
      every(actions.requestTransferQuestion, tracked(CISagas.transferQuestion)),
      every(actions.rejectQuestion, tracked(CISagas.rejectQuestion)),
    );
  }
}
