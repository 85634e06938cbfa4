import { useEffect, useState } from 'react';
import { ScrollView, Text, View } from 'react-native';
import { Notice } from '@/common/components/page/Notice';
import { Page } from '@/common/components/page/Page';
import { Touchable } from '@/common/components/buttons/Touchable';
import { TypingDots } from '@/common/components/messages/TypingDots';
import { UserRow } from '@/common/components/people/UserRow';
import { customFormattedDate } from '@/src/core/dates';
import { useRouter } from '@/src/services/navigation/useRouter';
import * as app from '@/src/state/app';
import { useAppDispatch, useLocalize, useSelect } from '@/src/state/storeHooks';
import { useDateLocale } from '@/src/state/useLang';
import { askHistoryStyles } from './AskHistoryScreen.styles';
import { botUser } from './data/askMessages';
import { actions, LOAD_MY_ASKS, PAGE_SIZE, selectors } from './data/myAsk';

/** Lists the user's past questions, with a "load more" button. A press on a row asks that question again. */
export default function AskHistoryScreen() {
  const dispatch = useAppDispatch();
  const { deepNavigate } = useRouter();
  const askIds = useSelect(selectors.askIds);
  const isComplete = useSelect(selectors.isComplete);
  const { started, done, fail } = useSelect(app.selectors.request, LOAD_MY_ASKS);
  const [toShow, setToShow] = useState(PAGE_SIZE);
  useEffect(() => {
    dispatch(actions.setSkip(0));
    dispatch(actions.requestFetchMyAsks());
  }, [dispatch]);

  function loadMore() {
    setToShow(toShow + PAGE_SIZE);
    dispatch(actions.requestFetchMyAsks());
  }
  const isLoading = !started || !done;
  const isEmpty = askIds.length === 0 && !isLoading;
  if (isEmpty && (fail || isComplete)) {
    return (
      <Page state={fail ? 'failed' : 'complete'} onRetry={() => dispatch(actions.requestFetchMyAsks())}>
        <Notice
          icon="question"
          text="ask_history_empty"
          action={{ label: 'type_your_question', onPress: () => deepNavigate('ask') }}
        />
      </Page>
    );
  }
  return (
    <Page>
      <ScrollView style={askHistoryStyles.style.list}>
        <Intro />
        {askIds.slice(0, toShow).map((askId) => (
          <AskedRow key={askId} askId={askId} />
        ))}
        {(isLoading || !isComplete || toShow < askIds.length) && (
          <LoadMoreButton isLoading={isLoading} onPress={loadMore} />
        )}
      </ScrollView>
    </Page>
  );
}

function Intro() {
  const t = useLocalize();
  const [openedAt] = useState(Date.now);
  const sheet = askHistoryStyles.style;
  return (
    <View style={sheet.intro}>
      <UserRow userId="-1" author={botUser()} date={openedAt} />
      <Text style={sheet.bubble}>{t('ask_history_intro')}</Text>
    </View>
  );
}

function AskedRow({ askId }: { askId: string }) {
  const t = useLocalize();
  const locale = useDateLocale();
  const { deepNavigate } = useRouter();
  const asked = useSelect(selectors.ask, askId);
  if (!asked) return null;
  const { ask: text, tags, updateDate } = asked;
  const sheet = askHistoryStyles.style;
  return (
    <Touchable onPress={() => deepNavigate('ask', { replay: { text, tags } })} style={sheet.row}>
      <Text style={sheet.text}>{text}</Text>
      <Text style={sheet.date}>
        {updateDate ? customFormattedDate(updateDate, 'L', locale) : t('invite_code_no_endDate')}
      </Text>
    </Touchable>
  );
}

function LoadMoreButton({ isLoading, onPress }: { isLoading: boolean; onPress: () => void }) {
  const label = useLocalize()('ask_history_load_more');
  const sheet = askHistoryStyles.style;
  return (
    <Touchable accessibilityLabel={label} aria-busy={isLoading} onPress={onPress} style={sheet.more}>
      {isLoading ? <TypingDots /> : <Text style={sheet.moreText}>{label}</Text>}
    </Touchable>
  );
}
