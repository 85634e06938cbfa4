import type { ChatUser } from '@/features/chat/data/types';
import * as me from '@/features/people/data/me';
import * as meProfile from '@/features/people/data/meProfile';
import { fetchPresence } from '@/features/people/data/pollPresence';
import { delay, put, select, take } from '@/src/core/sagas/effects';
import { requestEnd, withRequest } from '@/src/core/sagas/requests';
import { every, latest, queueBy, type Saga, watch } from '@/src/core/sagas/watch';
import { AuthService } from '@/src/services/AuthService';
import * as app from '@/src/state/app';
import { save } from '@/src/state/changes';
import { submit } from '@/src/state/forms';
import * as outbox from '@/src/state/outbox';
import { whenOnline } from '@/src/state/whenOnline';
import { actions, selectors } from './ask';
import { SEARCH_TAGS } from './ask.graphql';
import { questionToExpert } from './askChanges';
import { questionForm, unsentQuestions } from './askForms';
import {
  nothingFoundMessage,
  questionMessage,
  suggestionMessage,
  tagsMessage,
  toAsker,
  unsentMessage,
} from './askMessages';
import { suggestionsIn, type UnsentQuestion } from './suggestions';

type Request<Name extends keyof typeof actions> = ReturnType<(typeof actions)[Name]>;

/** Minimum duration of the typing indicator: an instant reply would be easy to miss. */
const MIN_TYPING_MS = 1500;

/** Names the request that sends a question, so that the store can track its status. */
const ASK_REQUEST = 'ask question';

function isAsking(state: Parameters<typeof app.selectors.request>[0]): boolean {
  const { started, done } = app.selectors.request(state, ASK_REQUEST);
  return started && !done;
}

/** Sends the user's questions and adds the assistant's replies to the conversation. */
export class AskSagas {
  /** Adds the user's unsent questions, which survive an app restart, to the newly opened assistant chat. */
  static *initAsk(): Saga {
    const visit = yield* select(selectors.visit);
    while (yield* select(isAsking)) {
      yield* take(requestEnd(ASK_REQUEST));
      // The next question in the queue starts right after the last one has ended.
      yield* delay(0);
    }
    if ((yield* select(selectors.visit)) !== visit) return;
    const asker = toAsker(yield* select(me.selectors.userId), yield* select(meProfile.selectors.profile));
    for (const question of yield* select(unsentQuestions)) {
      // Asked since the chat was opened, so it is there already.
      if (yield* select(selectors.messageById, question.id)) continue;
      yield* put(actions.addMessage(questionMessage(question.text, asker, question.id)));
      yield* AskSagas.displayTags(question, asker);
      yield* put(actions.addMessage(unsentMessage(question)));
    }
  }

  private static *displayTags({ id, tags }: UnsentQuestion, user: ChatUser): Saga {
    if (tags.length > 0) yield* put(actions.addMessage(tagsMessage(id, tags, user)));
  }

  static *sendTags({ payload: { tags, user } }: Request<'sendTags'>): Saga {
    const { messageId: id, data } = (yield* select(selectors.lastQuestion)) ?? {};
    if (!id || !data?.text) return;
    const question = { id, text: data.text, tags };
    // Counts as submitted from now on, so that a sign-out asks about it: earlier questions may have to be sent first,
    // and the app may close meanwhile.
    yield* put(outbox.actions.sendForm(questionForm.keyOf(id), question));
    yield* AskSagas.displayTags(question, user);
    yield* put(actions.askQuestion(question, yield* select(selectors.visit)));
  }

  static *sendAgain({ payload: { question } }: Request<'sendAgain'>): Saga {
    yield* put(actions.askQuestion(question, yield* select(selectors.visit)));
  }

  /**
   * Sends a question. If the user leaves the screen meanwhile, the question is still sent but the reply is not shown.
   */
  static ask = withRequest<Request<'askQuestion'>>(ASK_REQUEST, {}, function* ({ payload: { question, visit } }) {
    const start = Date.now();
    if ((yield* select(selectors.visit)) === visit) {
      yield* put(actions.setSuggestions([]));
      yield* put(actions.setLoading(true));
    }
    const result = yield* submit(questionForm, question.id, question);
    yield* delay(Math.max(0, start + MIN_TYPING_MS - Date.now()));
    if ((yield* select(selectors.visit)) !== visit) return result;

    yield* put(actions.setLoading(false));
    if (!result.ok) {
      yield* put(actions.addMessage(unsentMessage(question)));
      return result;
    }
    const { questionId, ...proposals } = result.data.lumacrest.askLumacrest;
    yield* put(actions.setLastQuestionId(questionId));
    const [first, ...others] = suggestionsIn(proposals).map((suggestion) => suggestionMessage(questionId, suggestion));
    yield* put(actions.addMessage(first ?? nothingFoundMessage()));
    yield* put(actions.setSuggestions(others));
    // Load the experts' online status, so that the user can pick one who is available now.
    yield* fetchPresence(proposals.experts.map(({ userId }) => userId));
    return result;
  });

  static *loadTags({ payload: { questionSearch } }: Request<'requestLoadTags'>): Saga {
    const result = yield* whenOnline(() => AuthService.getService().query(SEARCH_TAGS, { questionSearch }));
    yield* put(result.ok ? actions.loadTagsSuccess(result.data.tags) : actions.loadTagsFail());
  }

  static *sendToExpert({ payload: { userId, profile, questionId: named } }: Request<'sendToExpert'>): Saga {
    const questionId = named ?? (yield* select(selectors.lastQuestionId));
    if (!questionId) return;
    yield* put(actions.setExpertState(userId, true, questionId));
    const visit = yield* select(selectors.visit);
    yield* save(questionToExpert, { questionId, expertId: userId, profile, visit });
  }

  static *loop(): Saga {
    yield* watch(
      latest(actions.initAsk, AskSagas.initAsk),
      every(actions.sendTags, AskSagas.sendTags),
      every(actions.sendAgain, AskSagas.sendAgain),
      queueBy(actions.askQuestion, () => '', AskSagas.ask),
      latest(actions.requestLoadTags, AskSagas.loadTags),
      every(actions.sendToExpert, AskSagas.sendToExpert),
    );
  }
}
