import { useEffect } from 'react';
import { Text, View } from 'react-native';
import { useLocalize, useSelect, useSend } from '@/common/components/connected';
import { DateText } from '@/common/components/DateText';
import { Page } from '@/common/components/Page';
import { PagedList } from '@/common/components/PagedList';
import { Touchable } from '@/common/components/Touchable';
import { UserRow } from '@/common/components/UserRow';
import { useRouter } from '@/src/services/navigation/useRouter';
import * as app from '@/src/state/app';
import { askHistoryStyles } from './AskHistoryScreen.styles';
import { botUser } from './data/askMessages';
import { actions, LOAD_MY_ASKS, selectors } from './data/myAsk';

/** What the user has asked so far. A press asks it again. */
export default function AskHistoryScreen() {
  const send = useSend();
  const { deepNavigate } = useRouter();
  const askIds = useSelect(selectors.askIds);
  const state = useSelect(app.selectors.listState, LOAD_MY_ASKS, useSelect(selectors.isComplete));
  useEffect(() => {
    send(actions.requestFetchMyAsks(0));
  }, [send]);
  return (
    <Page>
      <PagedList
        ids={askIds}
        state={state}
        renderItem={(askId) => <AskedRow askId={askId} />}
        onLoadMore={() => send(actions.requestFetchMyAsks(askIds.length === 0 ? 0 : undefined))}
        onRefresh={() => send(actions.requestFetchMyAsks(0))}
        empty={{ icon: 'question', text: 'ask_history_empty', action: { label: 'type_your_question', onPress: () => deepNavigate('ask') } }}
        ListHeaderComponent={askIds.length > 0 ? Intro : undefined}
        style={askHistoryStyles.style.list}
      />
    </Page>
  );
}

function Intro() {
  const t = useLocalize();
  const sheet = askHistoryStyles.style;
  return (
    <View style={sheet.intro}>
      <UserRow userId="-1" author={botUser()} />
      <Text style={sheet.bubble}>{t('ask_history_intro')}</Text>
    </View>
  );
}

function AskedRow({ askId }: { askId: string }) {
  const { deepNavigate } = useRouter();
  const asked = useSelect(selectors.ask, askId);
  if (!asked) return null;
  const { ask: text, tags, updateDate } = asked;
  const sheet = askHistoryStyles.style;
  return (
    <Touchable onPress={() => deepNavigate('ask', { replay: { text, tags } })} style={sheet.row}>
      <Text style={sheet.text}>{text}</Text>
      <DateText value={updateDate} style={sheet.date} />
    </Touchable>
  );
}
