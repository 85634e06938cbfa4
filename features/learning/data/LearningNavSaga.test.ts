import { runSaga } from 'redux-saga';
import * as navigation from '@/src/state/navigation';
import { actions } from './learningNav';
import { LearningNavSaga, RESULT_ROUTE } from './LearningNavSaga';

test('navigates to a lesson, to its next page, and to the result after the last page', () => {
  const dispatched: unknown[] = [];
  const store = {
    dispatch: (action: unknown) => dispatched.push(action),
    getState: () => ({ degreesRef: { lesson: { pages: [{}, {}] } } }),
  };
  runSaga(store, LearningNavSaga.startLesson, actions.requestStartLesson('1', '2', '3'));
  for (const pageIndex of [1, 2]) runSaga(store, LearningNavSaga.nextPage, actions.nextPage(pageIndex));
  expect(dispatched).toEqual([
    navigation.actions.navigate('lessonContent', { pageIndex: 0, lessonId: '3' }),
    navigation.actions.push('lessonContent', { pageIndex: 1 }),
    navigation.actions.push(RESULT_ROUTE, {}),
  ]);
});
