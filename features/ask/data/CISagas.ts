import * as conversation from '@/features/chat/data/conversation';
import * as preview from '@/features/content/data/preview';
import { LOAD_DOCUMENTS } from '@/features/content/data/preview.graphql';
import { type CallResult, fail } from '@/src/core/callResult';
import type { Action } from '@/src/core/slice';
import { put, select } from '@/src/core/tasks/effects';
import { withRequest } from '@/src/core/tasks/requests';
import { every, latestBy, type Steps, watch } from '@/src/core/tasks/watch';
import { AuthService } from '@/src/services/AuthService';
import { submit } from '@/src/state/forms';
import * as i18nState from '@/src/state/i18nState';
import * as answerPermissions from './answerPermissions';
import { answerEditForm, answerForm, rejectionForm, transferForm } from './askForms';
import { actions, expertRequest, NO_QUESTION, questionRequest } from './ci';

type Request<Name extends keyof typeof actions> = ReturnType<(typeof actions)[Name]>;

/** Renews what a command has changed. */
function* renew(docIds: readonly string[], conversationId?: string): Steps {
  yield* put(preview.actions.requestLoadDocuments(docIds));
  yield* put(conversation.actions.requestLoadActions(conversationId));
}

/** Sends what experts answer, pass on and turn down. Their words stay in their forms until they have arrived. */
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

  static *answerQuestion({ payload: { refId, answer, tags } }: Request<'requestAnswerQuestion'>): Steps<CallResult> {
    const readers = yield* select(answerPermissions.selectors.access);
    const result = yield* submit(answerForm, refId, { answer, tags, readers });
    if (result.ok) yield* renew([result.data.lumacrest.answerQuestion.answerId, refId]);
    return result;
  }

  static *updateAnswer({ payload: { refId, text, questionId } }: Request<'updateAnswer'>): Steps<CallResult> {
    const lang = (yield* select(i18nState.selectors.lang)) as 'en' | 'fr';
    const result = yield* submit(answerEditForm, refId, { text, lang });
    if (result.ok) yield* renew([refId, questionId]);
    return result;
  }

  static *transferQuestion({ payload: { refId, expertIds, conversationId } }: Request<'requestTransferQuestion'>): Steps<CallResult | undefined> {
    const [expertId] = expertIds;
    if (!expertId) return undefined;
    const result = yield* submit(transferForm, refId, { expertId });
    if (result.ok) yield* renew([refId], conversationId);
    return result;
  }

  static *rejectQuestion({ payload: { refId, content, conversationId } }: Request<'rejectQuestion'>): Steps<CallResult> {
    const result = yield* submit(rejectionForm, refId, { comment: content });
    if (result.ok) yield* renew([refId], conversationId);
    return result;
  }

  static *loop(): Steps {
    const send = <P extends { refId: string }>(task: (action: Action<P>) => Steps<unknown>) =>
      withRequest<Action<P>>(({ payload }) => expertRequest(payload.refId), {}, task);
    yield* watch(
      latestBy(actions.requestQuestion, ({ payload }) => payload.refId, CISagas.loadQuestion),
      every(actions.requestAnswerQuestion, send(CISagas.answerQuestion)),
      every(actions.updateAnswer, send(CISagas.updateAnswer)),
      every(actions.requestTransferQuestion, send(CISagas.transferQuestion)),
      every(actions.rejectQuestion, send(CISagas.rejectQuestion)),
    );
  }
}
