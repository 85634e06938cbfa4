import { parseJson } from '@/src/core/parseJson';
import { put } from '@/src/core/tasks/effects';
import { every, type Steps, watch } from '@/src/core/tasks/watch';
import { AuthService } from '@/src/services/AuthService';
import { graphql } from '@/src/services/graphql';
import { actions, type MockItem } from './objectCore2';

const LOAD_MOCK = graphql(`
  query LoadMock($notion: NotionTypeEnum!, $type: MockTypeEnum!) {
    mock(notion: $notion, type: $type)
  }
`);

export class ObjectCore2Sagas {
  /** A description that cannot be had, or read, leaves the earlier one. */
  static *loadMock({ payload: { notion, mockType } }: ReturnType<typeof actions.requestLoadMock>): Steps {
    const result = yield* AuthService.getService().query(LOAD_MOCK, { notion, type: mockType });
    if (!result.ok) return;
    const mock = result.data.mock ? parseJson<unknown>(result.data.mock, undefined) : null;
    if (mock === null || Array.isArray(mock)) yield* put(actions.loadMockSuccess(notion, mockType, mock as MockItem[] | null));
  }

  static *loop(): Steps {
    yield* watch(every(actions.requestLoadMock, ObjectCore2Sagas.loadMock));
  }
}
