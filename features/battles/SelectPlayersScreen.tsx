import { useState } from 'react';
import { Text } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { Page } from '@/common/components/page/Page';
import { PagedList } from '@/common/components/lists/PagedList';
import { PrimaryButton } from '@/common/components/buttons/PrimaryButton';
import { SearchBar } from '@/common/components/fields/SearchBar';
import { SelectionMark } from '@/common/components/lists/SelectionMark';
import { Touchable } from '@/common/components/buttons/Touchable';
import { useScrollResetRef } from '@/common/components/lists/useScrollResetRef';
import { UserRow } from '@/common/components/people/UserRow';
import { LinearGradient } from '@/platform/views/LinearGradient';
import type { ScreenProps } from '@/src/services/navigation/featureNavigation';
import * as app from '@/src/state/app';
import { useAppDispatch, useLocalize, useSelect } from '@/src/state/storeHooks';
import { actions, type CloseDestination, createRequest } from './data/battles';
import { PlayerSlots } from './PlayerSlots';
import { selectPlayersStyles } from './SelectPlayersScreen.styles';
import { useOpponents } from './useOpponents';

type Params = {
  docId?: string;
  maxPlayers?: number;
  /** Limits the choice to the members of a conversation. */
  memberIds?: readonly string[];
  /** The conversation to post the game in. */
  conversationId?: string;
  goHome?: CloseDestination;
};
/** A gradient that fades out the rows behind the start button. */
const FADE_GRADIENT = ['rgba(255, 255, 255, 0)', 'white'] as const;

/** The opponent picker. Opponents need not be online: they can play their turn later. */
export default function SelectPlayersScreen({ route }: ScreenProps<Params>) {
  const { docId = '', maxPlayers = 1, memberIds, conversationId, goHome } = route.params ?? {};
  const isGroup = maxPlayers > 1;
  const t = useLocalize();
  const dispatch = useAppDispatch();
  const { bottom } = useSafeAreaInsets();
  const { text, changeText, rows, state, loadMore } = useOpponents(memberIds);
  const list = useScrollResetRef(text);
  const [chosen, setChosen] = useState<readonly string[]>([]);
  const { started, done } = useSelect(app.selectors.request, createRequest(docId));

  function toggle(userId: string) {
    if (chosen.includes(userId)) setChosen(chosen.filter((other) => other !== userId));
    else if (!isGroup) setChosen([userId]);
    else if (chosen.length < maxPlayers) setChosen([...chosen, userId]);
  }
  const sheet = selectPlayersStyles.style;
  return (
    <Page title={isGroup ? `${t('battle_select_to')} ${maxPlayers} ${t('players')}` : t('battle_choose_opponent')}>
      <PlayerSlots userIds={chosen} count={maxPlayers} onRemove={toggle} />
      <SearchBar
        value={text}
        onChangeText={changeText}
        placeholder={t('search_colleagues')}
        accessibilityLabel={t('search_colleagues')}
      />
      <PagedList
        ref={list}
        ids={rows}
        state={state}
        renderItem={({ key, userId, head }) =>
          head ? (
            <Text accessibilityRole="header" aria-level={2} style={sheet.head}>
              {t(head)}
            </Text>
          ) : (
            <PlayerRow key={key} userId={userId} isChosen={chosen.includes(userId)} onPress={toggle} />
          )
        }
        onLoadMore={loadMore}
        empty={{ icon: 'contact-list', text: 'select_empty' }}
        contentContainerStyle={sheet.list}
      />
      {chosen.length > 0 && (
        <LinearGradient
          colors={FADE_GRADIENT}
          locations={[0, 0.5]}
          pointerEvents="box-none"
          style={[sheet.foot, { paddingBottom: bottom + 16 }]}
        >
          <PrimaryButton
            label={t('battle_start_challenge')}
            loading={started && !done}
            onPress={() => dispatch(actions.requestCreateBattle({ docId, userIds: chosen, conversationId, goHome }))}
          />
        </LinearGradient>
      )}
    </Page>
  );
}

function PlayerRow({
  userId,
  isChosen,
  onPress,
}: {
  userId: string;
  isChosen: boolean;
  onPress: (userId: string) => void;
}) {
  const sheet = selectPlayersStyles.style;
  return (
    <Touchable
      accessibilityRole="checkbox"
      aria-checked={isChosen}
      activeOpacity={0.8}
      onPress={() => onPress(userId)}
      style={sheet.row}
    >
      <UserRow
        userId={userId}
        containerStyle={sheet.person}
        pictureStyle={sheet.picture}
        nameStyle={sheet.name}
        shortBioStyle={sheet.role}
      />
      <SelectionMark disabled={!isChosen} />
    </Touchable>
  );
}
