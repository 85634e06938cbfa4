import { act, render, screen } from '@testing-library/react-native';
import { Text } from 'react-native';
import { Provider } from 'react-redux';
import { createRecordingStore } from '@/src/app/testing/recordingStore';
import type { Translate } from '@/src/core/translate';
import * as i18nState from '@/src/state/i18nState';
import { useLocalize } from '@/src/state/storeHooks';
import * as translation from '@/src/state/translation';
import { Wrapper } from './Wrapper';

const Wrapped = Wrapper()(({ t }: { t: Translate }) => (
  <Text testID="wrapped">{`${t('hello', { name: 'Ada' })} ${t('missing')}`}</Text>
));
const Plain = () => <Text testID="plain">{useLocalize()('hello', { name: 'Ada' })}</Text>;

test('debug mode shows translation keys instead of texts, and marks the keys that have no text', async () => {
  const { store } = createRecordingStore();
  store.dispatch(i18nState.actions.keepDictionary('en', { hello: 'Hello {name}' }));
  await render(
    <Provider store={store}>
      <Wrapped />
      <Plain />
    </Provider>,
  );
  const wrapped = screen.getByTestId('wrapped');
  expect(wrapped).toHaveTextContent('Hello Ada missing');
  const toggle = () => act(async () => void store.dispatch(translation.actions.setDebugKeys()));
  await toggle();
  expect(wrapped).toHaveTextContent('✅hello 🚫missing');
  expect(screen.getByTestId('plain')).toHaveTextContent('✅hello');
  await toggle();
  expect(wrapped).toHaveTextContent('Hello Ada missing');
});
