import type { RouteName } from '@/src/core/routeNames';
import { put, select } from '@/src/core/sagas/effects';
import { latest, type Saga, watch } from '@/src/core/sagas/watch';
import * as navigation from '@/src/state/navigation';
import * as degreesRef from './degreesRef';
import { actions } from './learningNav';

/** This route has no screen yet: the lesson player shows the result on the lesson's last page. */
export const RESULT_ROUTE = 'LessonResult' as RouteName;

export class LearningNavSaga {
  static *startLesson({ payload: { lessonId } }: ReturnType<typeof actions.requestStartLesson>): Saga {
    yield* put(navigation.actions.navigate('lessonContent', { pageIndex: 0, lessonId }));
  }

  static *nextPage({ payload: { pageIndex } }: ReturnType<typeof actions.nextPage>): Saga {
    const isPastLastPage = (yield* select(degreesRef.selectors.pages)).length === pageIndex;
    yield* put(
      isPastLastPage
        ? navigation.actions.push(RESULT_ROUTE, {})
        : navigation.actions.push('lessonContent', { pageIndex }),
    );
  }

  static *loop(): Saga {
    yield* watch(
      latest(actions.requestStartLesson, LearningNavSaga.startLesson),
      latest(actions.nextPage, LearningNavSaga.nextPage),
    );
  }
}
