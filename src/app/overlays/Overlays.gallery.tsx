import { type ReactNode, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { Provider } from 'react-redux';
import { legacy_createStore, type UnknownAction } from 'redux';
import { TemplateProvider } from '@/common/components/templates';
import { TextButton } from '@/common/components/buttons/TextButton';
import * as grants from '@/features/people/data/grants';
import { rootReducer } from '@/src/app/store/reducer';
import * as app from '@/src/state/app';
import * as i18nState from '@/src/state/i18nState';
import * as network from '@/src/state/network';
import { useSelect } from '@/src/state/storeHooks';
import { Banner } from './Banner';
import { Debugger } from './Debugger';
import { NotificationPopUp } from './NotificationPopUp';

/** A small preview frame with its own store, to which `actions` have been dispatched. */
function Phone({ actions, children }: { actions: readonly UnknownAction[]; children: ReactNode }) {
  const dictionary = useSelect(i18nState.selectors.currentTranslation);
  const [store] = useState(() => {
    const made = legacy_createStore(rootReducer);
    for (const action of [i18nState.actions.keepDictionary('en', dictionary ?? {}), ...actions]) made.dispatch(action);
    return made;
  });
  return (
    <Provider store={store}>
      <TemplateProvider value={{}}>
        <View style={styles.phone}>
          {children}
          <TextButton label="Again" onPress={() => actions.forEach((action) => store.dispatch(action))} />
        </View>
      </TemplateProvider>
    </Provider>
  );
}

const banner = (config: app.BannerConfig) => () => (
  <Phone actions={[app.actions.setBannerConfig(config)]}>
    <Banner />
  </Phone>
);
const popUp = (config: app.PopUpConfig) => () => (
  <Phone actions={[app.actions.setNotificationPopUp({ timer: 600_000, ...config })]}>
    <NotificationPopUp />
  </Phone>
);

export const states = {
  'No connection': () => (
    <Phone actions={[network.actions.networkIsOffline()]}>
      <Banner />
    </Phone>
  ),
  'Banner, alert': banner({ type: 'alert', text: 'oops! something went wrong' }),
  'Banner, validate': banner({ type: 'validate', text: 'Saved' }),
  'Banner, error': banner({ type: 'error', text: 'oops! something went wrong' }),
  'Banner, info': banner({
    type: 'info',
    text: 'A longer text that has to go on in a second line, because there is so much to say about it',
  }),
  'Banner, transient': banner({
    type: 'info',
    text: 'Address copied. Paste it into a new mail.',
    isTransient: true,
  }),
  'Pop-up': popUp({ text: 'Your profile is up to date' }),
  'Pop-up with an icon, pressable': popUp({ text: '3 unread messages', rightIcon: 'up-open', redirect: '//home' }),
  'Developers’ log': () => (
    <Phone
      actions={[
        grants.actions.loadGrantsSuccess({ devNurv: true }),
        app.actions.popInfo('Start app'),
        app.actions.popWarn('Slow answer'),
        app.actions.popError('Failed'),
      ]}
    >
      <Debugger env="dev" />
    </Phone>
  ),
};

const styles = StyleSheet.create({
  phone: { height: 190, justifyContent: 'flex-end', overflow: 'hidden', borderWidth: 1, borderColor: '#eee' },
});
