/** This test uses the native components, because browsers accept mistakes such as a string outside a `Text`. */
import { globSync } from 'node:fs';
import { render } from '@testing-library/react-native';
import { Provider } from 'react-redux';
import { legacy_createStore } from 'redux';
import { buildTheme } from '@/common/components/theme/theme';
import { GestureRoot } from '@/platform/gestures/GestureRoot';
import { rootReducer } from '@/src/app/store/reducer';
import type { States } from './entries';

test.each(globSync('{common,features,platform,src}/**/*.gallery.tsx'))(
  'every component in the component gallery renders without errors in all its states: %s',
  async (file) => {
    buildTheme();
    const { states } = require(`../${file}`) as { states: States };
    for (const State of Object.values(states)) {
      const { unmount } = await render(
        <Provider store={legacy_createStore(rootReducer)}>
          <GestureRoot>
            <State />
          </GestureRoot>
        </Provider>,
      );
      await unmount();
    }
  },
);
