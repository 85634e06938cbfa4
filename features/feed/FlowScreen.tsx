import { useEffect, useEffectEvent, useRef } from 'react';
import { View } from 'react-native';
import { ChangeLogModal } from '@/common/components/dialogs/ChangeLogModal';
import { PageView } from '@/common/components/page/PageView';
import { useBackButton } from '@/common/components/hooks/useBackButton';
import { focusTabBar } from '@/platform/keyboard/dialogFocus';
import { useAppDispatch, useSelect } from '@/src/state/storeHooks';
import { useLang } from '@/src/state/useLang';
import { actions, selectors } from './data/homeFlow';
import { FeedList } from './FeedList';
import { flowStyles } from './FlowScreen.styles';
import { NewContentButton } from './NewContentButton';

/** The home screen: the user's content feed. */
export default function FlowScreen() {
  const dispatch = useAppDispatch();
  const edition = useSelect(selectors.edition);
  useEffect(() => dispatch(actions.requestLoadUpdate()), [dispatch]);
  useReloadInLanguage();
  // The feed is the root screen, so the back button moves the focus to the tab bar instead of navigating back.
  useBackButton(true, focusTabBar);
  return (
    <View style={flowStyles.style.screen}>
      <ChangeLogModal />
      <PageView.Flow page="Flow" />
      <FeedList key={edition} />
      <NewContentButton />
    </View>
  );
}

/** Reloads the feed when the language changes, because the back end localises its content. */
function useReloadInLanguage() {
  const dispatch = useAppDispatch();
  const { lang } = useLang();
  const shownIn = useRef(lang);
  const reload = useEffectEvent(() => {
    if (shownIn.current === lang) return;
    shownIn.current = lang;
    dispatch(actions.clearFlow());
    dispatch(actions.requestLoadFlow());
  });
  useEffect(() => reload(), [lang]);
}
