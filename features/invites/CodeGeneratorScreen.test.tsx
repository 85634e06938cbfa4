import { act, render, screen } from '@testing-library/react-native';
import { Text } from 'react-native';
import { TemplateProvider } from '@/common/components/templates';
import { createRecordingStore } from '@/src/app/testing/recordingStore';
import * as app from '@/src/state/app';
import CodeGeneratorScreen from './CodeGeneratorScreen';
import { actions, CREATE_CODE } from './data/trainerCode';

const CodeSetupTemplate = ({ problem = 'none' }: { problem?: string }) => <Text>{problem}</Text>;

test.each([
  ['invite_code_refused', 'invite_code_refused'],
  // A banner says that there is no network.
  ['', 'none'],
])('says why an invite code could not be created: %s', async (error, problem) => {
  const { store, wrapper } = createRecordingStore();
  store.dispatch(actions.setTrainerCodeFlow({ codeSetup: { datas: {} }, shareCode: { routes: null } }));
  await render(
    <TemplateProvider value={{ codeGenerator: { CodeSetupTemplate } }}>
      <CodeGeneratorScreen />
    </TemplateProvider>,
    { wrapper },
  );
  await act(() => {
    store.dispatch(app.actions.startRequest(CREATE_CODE));
    store.dispatch(app.actions.setRequestFail(CREATE_CODE, error));
  });
  screen.getByText(problem);
});
