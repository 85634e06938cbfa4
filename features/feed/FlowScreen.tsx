import { useEffect, useEffectEvent, useLayoutEffect, useRef, useState } from 'react';
import { View } from 'react-native';
import { ChangeLogModal } from '@/common/components/ChangeLogModal';
import { useSelect, useSend } from '@/common/components/connected';
import { PageView } from '@/common/components/PageView';
import { useTemplates } from '@/common/components/templates';
import { useBackButton } from '@/common/components/useBackButton';
import { goToTabs } from '@/platform/dialogFocus';
import { awaitPart } from '@/src/services/navigation/uncoverApp';
import { useLang } from '@/src/state/useLang';
import { Waiting } from '@/common/components/Waiting';
import { CardShapes } from './CardShapes';
import { actions, selectors } from './data/homeFlow';
import { FeedList } from './FeedList';
import { flowStyles } from './FlowScreen.styles';
import { NewContentButton } from './NewContentButton';
// The cards' code comes with the page: asked for by the first card, it would be a second journey.
import './templates/BattleCard';
import './templates/FeedQuizzTemplate';
import './templates/InsightCard';
import './templates/InstagramTemplate';
import './templates/LessonCard';
import './templates/PeanutTemplate';
import './templates/QuestionCard';

/** The first page of every day: what the firm has for this user. */
export default function FlowScreen() {
  const send = useSend();
  const edition = useSelect(selectors.edition);
  const hasCards = useCardCode();
  useEffect(() => send(actions.requestLoadUpdate()), [send]);
  useReloadInLanguage();
  // There is nothing behind the first page.
  useBackButton(true, goToTabs);
  return (
    <View style={flowStyles.style.screen}>
      <ChangeLogModal />
      <PageView.Flow page="Flow" />
      {hasCards ? (
        <FeedList key={edition} />
      ) : (
        <Waiting>
          <CardShapes />
        </Waiting>
      )}
      <NewContentButton />
    </View>
  );
}

const CARDS = ['LessonCard', 'InsightCard', 'QuestionCard', 'BattleCard', 'FeedQuizzTemplate', 'PeanutTemplate', 'InstagramTemplate'];

/** Cards come in their full height at once: their code is fetched before the first of them. */
function useCardCode(): boolean {
  const { getTemplate } = useTemplates();
  const [isThere, setThere] = useState(false);
  useLayoutEffect(() => {
    const arrivals = CARDS.map((name) => getTemplate('homeFlow', name, false)?.preload?.());
    awaitPart(Promise.all(arrivals).then(() => setThere(true)));
  }, [getTemplate]);
  return isThere;
}

/** What is on screen is written in the language of before. */
function useReloadInLanguage() {
  const send = useSend();
  const { lang } = useLang();
  const shownIn = useRef(lang);
  const reload = useEffectEvent(() => {
    if (shownIn.current === lang) return;
    shownIn.current = lang;
    send(actions.clearFlow());
    send(actions.requestLoadFlow());
  });
  useEffect(() => reload(), [lang]);
}
