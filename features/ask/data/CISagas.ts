import * as preview from '@/features/content/data/preview';
import { LOAD_DOCUMENTS } from '@/features/content/data/preview.graphql';
import { fail, NOT_FOUND } from '@/src/core/callResult';
import { put, select } from '@/src/core/sagas/effects';
import { withRequest } from '@/src/core/sagas/requests';
import { every, latestBy, type Saga, watch } from '@/src/core/sagas/watch';
import { AuthService } from '@/src/services/AuthService';
import { save } from '@/src/state/changes';
import * as i18nState from '@/src/state/i18nState';
import * as answerPermissions from './answerPermissions';
import { answerCorrection, answerDraft, correctionDraft, expertAnswer, questionHandover } from './askChanges';
import { actions, questionRequest } from './ci';

type Request<Name extends keyof typeof actions> = ReturnType<(typeof actions)[Name]>;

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
        return fail(NOT_FOUND);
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

  static *updateAnswer({ payload: { answer, text, questionId } }: Request<'updateAnswer'>): Saga {
    if (!answer) return yield* CISagas.answerQuestion(actions.requestAnswerQuestion(questionId, text, []));
    const lang = (yield* select(i18nState.selectors.lang)) as 'en' | 'fr';
    yield* put(correctionDraft.write(answer.answerId, { text }));
    return yield* save(answerCorrection, { answerId: answer.answerId, questionId, text, lang });
  }

  static *transferQuestion({ payload }: Request<'requestTransferQuestion'>): Saga {
    const { expertIds, ...question } = payload;
    if (expertIds[0]) yield* save(questionHandover, { ...question, expertId: expertIds[0] });
  }

  static *rejectQuestion({ payload: { content, ...question } }: Request<'rejectQuestion'>): Saga {
    yield* save(questionHandover, { ...question, comment: content });
  }

  static *loop(): Saga {
    yield* watch(
      latestBy(actions.requestQuestion, ({ payload }) => payload.refId, CISagas.loadQuestion),
      every(actions.requestAnswerQuestion, CISagas.answerQuestion),
      every(actions.updateAnswer, CISagas.updateAnswer),
      every(actions.requestTransferQuestion, CISagas.transferQuestion),
      every(actions.rejectQuestion, CISagas.rejectQuestion),
    );
  }
}
