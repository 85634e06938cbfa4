import { put, select } from '@/src/core/tasks/effects';
import { latest, type Steps, watch } from '@/src/core/tasks/watch';
import * as navigation from '@/src/state/navigation';
import * as degreesRef from './degreesRef';
import { actions } from './learningNav';

export class LearningNavSaga {
  static *startLesson({ payload: { lessonId } }: ReturnType<typeof actions.requestStartLesson>): Steps {
    yield* put(navigation.actions.navigate('lessonContent', { pageIndex: 0, lessonId }));
  }

  static *nextPage({ payload: { pageIndex } }: ReturnType<typeof actions.nextPage>): Steps {
    const isPastLastPage = (yield* select(degreesRef.selectors.pages)).length === pageIndex;
    yield* put(
      isPastLastPage
        ? navigation.actions.push('LessonResult', {})
        : navigation.actions.push('lessonContent', { pageIndex }),
    );
  }

  static *loop(): Steps {
    yield* watch(
      latest(actions.requestStartLesson, LearningNavSaga.startLesson),
      latest(actions.nextPage, LearningNavSaga.nextPage),
    );
  }
}
