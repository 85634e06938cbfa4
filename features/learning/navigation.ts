import { lazily } from '@/common/components/page/lazily';
import type {
  AppNavigationConfig,
  FeatureNavigationModule,
  RouteMap,
} from '@/src/services/navigation/featureNavigation';
import { actions, toRoute } from '@/src/state/navigation';
import { LessonCategoryHomeScreen, LessonContentScreen } from './screens';

/** The swipe-back gesture is disabled: a swipe from the left edge goes to the previous page of the lesson. */
const playerOptions = { headerShown: false, gestureEnabled: false };

const isOff = ({ blackList }: Pick<AppNavigationConfig, 'blackList'>) => Boolean(blackList.learning);

export const learning: FeatureNavigationModule = {
  appTab: (config): RouteMap =>
    isOff(config)
      ? {}
      : {
          lessonCategories: {
            screen: lazily(() => import('./LessonCategoriesScreen')),
            navigationOptions: config.mainStackOptions,
          },
          lessonCategory: { screen: LessonCategoryHomeScreen, subject: 'degreeId' },
        },

  appStack: (config): RouteMap =>
    isOff(config)
      ? {}
      : {
          learningStack: {
            stack: { lessonContent: { screen: LessonContentScreen } },
            navigationOptions: playerOptions,
          },
          learningDraftStack: {
            stack: { lessonContentDraft: { screen: lazily(() => import('./LessonContentDraftScreen')) } },
            navigationOptions: playerOptions,
          },
        },

  registerDeeplink(router, config) {
    if (isOff(config)) return;
    // If a lesson is already open, `navigate` replaces it.
    const openLesson = ({ lessonId }: Readonly<Record<string, string>>) =>
      actions.navigate('lessonContent', { lessonId, pageIndex: 0 });
    router.addRoute('lessonContent', 'learning/:lessonId', openLesson);
    router.addRoute('lessonCategory', 'degree/:degreeId', ({ degreeId }) =>
      actions.navigateList([toRoute('lessonCategory', { degreeId, pageIndex: 0 })]),
    );
    router.addRoute('lessonContent', 'lesson/:lessonId', openLesson);
    router.addRoute('lessonContentDraft', 'lessonDraft/:lessonId/:lang', ({ lessonId, lang }) =>
      actions.navigate('lessonContentDraft', { lessonId, lang, pageIndex: 0 }),
    );
  },
};
