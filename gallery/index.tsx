import { registerRootComponent } from 'expo';
import { SafeAreaProvider } from 'react-native-safe-area-context';
import { Provider } from 'react-redux';
import { legacy_createStore } from 'redux';
import { loadFonts } from '@/common/components/theme/fonts';
import { buildTheme } from '@/common/components/theme/theme';
import * as auth from '@/features/auth/data/auth';
import { splash } from '@/platform/system/splash';
import { rootReducer } from '@/src/app/store/reducer';
import { BOT_AVATAR, DEFAULT_IMAGE, DEFAULT_PROFILE } from '@/src/app/entry/placeholderImages';
import { AppConstants } from '@/src/core/constants';
import * as i18nState from '@/src/state/i18nState';
import { Gallery } from './Gallery';
import { dictionary } from './texts';

const language = new URLSearchParams(window.location.search).get('lang') ?? 'en';
const store = legacy_createStore(rootReducer);
store.dispatch(i18nState.actions.keepDictionary(language, dictionary(language)));
store.dispatch(i18nState.actions.useLanguage(language));

store.dispatch(
  auth.actions.changeTokenSuccess({ ...auth.initialState.token, tokenType: 'Bearer', idToken: 'gallery' }),
);

const origin = window.location.origin;
Object.assign(AppConstants, {
  DEFAULT_IMAGE,
  DEFAULT_PROFILE,
  BOT_AVATAR,
  IMAGE_OPTI_USE_FOR: `${origin}/`,
  IMAGE_OPTI_URL: `${origin}/pictures/`,
});
buildTheme();
void loadFonts().then(() => {
  registerRootComponent(() => (
    <SafeAreaProvider>
      <Provider store={store}>
        <Gallery />
      </Provider>
    </SafeAreaProvider>
  ));
  splash.hide();
});
