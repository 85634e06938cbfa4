import { render, screen, userEvent } from '@testing-library/react-native';
import { createRecordingStore } from '@/src/app/testing/recordingStore';
import { actions } from './data/ci';
import RejectQuestion from './RejectQuestion';

test('rejects a question with the typed reason, but not with a blank reason', async () => {
  const { payloadsOf, wrapper } = createRecordingStore();
  await render(<RejectQuestion route={{ key: 'reject', name: 'reject', params: { questionId: '7' } }} />, { wrapper });
  await userEvent.press(screen.getByText('Submit'));
  await userEvent.type(screen.getByLabelText('Explain your reason in a few words'), 'Not my field');
  await userEvent.press(screen.getByText('Submit'));
  expect(payloadsOf(actions.rejectQuestion)).toEqual([{ questionId: '7', content: 'Not my field' }]);
});
