import { lazily } from '@/common/components/page/lazily';
import type {
  AppNavigationConfig,
  FeatureNavigationModule,
  PushPayload,
  PushRedirects,
  RouteMap,
} from '@/src/services/navigation/featureNavigation';
import { actions } from '@/src/state/navigation';
import { askHeaderOptions, askHistoryHeaderOptions } from './AskHeader';

const isOff = ({ blackList }: Pick<AppNavigationConfig, 'blackList'>) => Boolean(blackList.chat);

export const ask: FeatureNavigationModule = {
  appStack: (config): RouteMap =>
    isOff(config)
      ? {}
      : {
          askStack: {
            stack: { ask: { screen: lazily(() => import('./AskScreen')) } },
            navigationOptions: askHeaderOptions,
          },
          askHistory: {
            screen: lazily(() => import('./AskHistoryScreen'), { title: 'ask_history' }),
            navigationOptions: askHistoryHeaderOptions,
          },
          question: { screen: lazily(() => import('./QuestionScreen')) },
          answer: { screen: lazily(() => import('./AnswerScreen')), subject: 'refId' },
        },

  registerDeeplink(router, config) {
    if (isOff(config)) return;
    router.addRoute('answer', 'chat/expertAnswer/:refId', (params) => actions.navigate('answer', params));
    // A notification may link to a question or to an answer. Both open the question screen.
    const openQuestion = (params: Readonly<Record<string, string>>) => actions.navigate('question', params);
    router.addRoute('question', 'question/:questionId', openQuestion);
    router.addRoute('question', 'answer/:questionId', openQuestion);
  },

  notificationRedirect: (config): PushRedirects =>
    isOff(config)
      ? {}
      : {
          newMyQuestionAnswer({ additionalData }: PushPayload) {
            const id = additionalData?.questionId;
            return typeof id === 'string' || typeof id === 'number'
              ? `//chat/expertAnswer/${encodeURIComponent(id)}`
              : undefined;
          },
        },
};
