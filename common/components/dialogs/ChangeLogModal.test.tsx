import { act, render, screen, userEvent } from '@testing-library/react-native';
import { createRecordingStore } from '@/src/app/testing/recordingStore';
import { keyValue } from '@/platform/storage/keyValue';
import { actions } from '@/src/state/appConfig';
import { ChangeLogModal } from './ChangeLogModal';

test('closed release notes stay closed, even if they are loading again', async () => {
  const { store, wrapper } = createRecordingStore();
  const load = () =>
    act(async () => void store.dispatch(actions.setChangeLog('2.0.0', [{ title: 'Quicker', description: '' }])));
  await load();
  await render(<ChangeLogModal />, { wrapper });
  const reading = Promise.withResolvers<undefined>();
  jest.spyOn(keyValue, 'get').mockReturnValue(reading.promise);
  await load();
  await userEvent.press(screen.getByLabelText('close'));
  await act(async () => reading.resolve(undefined));
  expect(screen.queryByText('changelog_title')).toBeNull();
});
