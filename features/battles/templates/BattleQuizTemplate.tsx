import { Text, View } from 'react-native';
import type { ChatMessage, ChatReference } from '@/features/chat/data/types';
import * as me from '@/features/people/data/me';
import { getFullName } from '@/src/core/getFullName';
import { NavigationService } from '@/src/core/NavigationService';
import type { Translate } from '@/src/core/translate';
import { useRouter } from '@/src/services/navigation/useRouter';
import { useLocalize, useSelect } from '@/src/state/storeHooks';
import { pictureOf, questionCount } from '../data/battleDocument';
import { type BattleInstance, finishersIn } from '../data/battleInstance';
import { useBattle, useOCBattle } from '../data/useBattles';
import { GameBubble } from './GameBubble';
import { gameBubbleStyles } from './gameBubble.styles';
import { MissingGame } from './MissingGame';
import { Players } from './Players';
import { useGameStatusPopup } from './useGameStatusPopup';

type Props = {
  refId: string;
  reference: ChatReference;
  isOwner?: boolean;
  /** Set if the message is a "… has played" notice instead of a challenge. Only a flag: this text is not shown. */
  optionalText?: string | null;
  message: ChatMessage;
  /** The conversation's title, if it has one. */
  conversationTitle?: string | null;
};

/** The challenge text names the challenger. To the challenger, it names an opponent, or the number of players. */
function nameOf(t: Translate, { owner, users }: BattleInstance, myId: string | null, hasTitle: boolean): string {
  const others = users.filter(({ userId }) => userId !== myId);
  if (owner && owner.userId !== myId) return getFullName(owner);
  if (users.length > 2 && !hasTitle) return t('battle_number_users', { length: users.length });
  return others[0] ? getFullName(others[0]) : '';
}

/** The chat message for a quiz challenge: shows who has finished, and opens the game or its results. */
export default function BattleQuizTemplate({
  refId,
  reference,
  isOwner = false,
  optionalText,
  message,
  conversationTitle,
}: Props) {
  const t = useLocalize();
  const { deepNavigate } = useRouter();
  const myId = useSelect(me.selectors.userId);
  const { game, scores, ...loadedGame } = useOCBattle(refId);
  const { battle, ...loadedBattle } = useBattle(game?.docId ?? '', 'battleQuiz');
  useGameStatusPopup(game);
  const battleTitle = battle?.title ?? reference.title ?? '';
  if (optionalText) {
    return (
      <Text style={gameBubbleStyles.style.line}>
        {t('battle_user_has_played', { battleTitle, userName: message.user ? getFullName(message.user) : '' })}
      </Text>
    );
  }
  if (!game || !battle)
    return <MissingGame isOwner={isOwner} gone="battle_gone" {...(game ? loadedBattle : loadedGame)} />;

  const finishers = finishersIn(scores, questionCount(battle));
  const haveIFinished = myId !== null && finishers.includes(myId);
  const isOver = game.users.every(({ userId }) => finishers.includes(userId));
  const wording = isOver ? 'battle_challenge_end' : isOwner ? 'battle_challenge_them' : 'battle_challenge_me';
  const open = NavigationService.hasRoute('battleWebview')
    ? () => deepNavigate('battleWebview', { docId: game.docId, ocId: refId, type: 'battleQuiz' })
    : undefined;
  return (
    <GameBubble
      isOwner={isOwner}
      icon="battle"
      picture={pictureOf(battle) ?? game.owner?.profile?.pic ?? undefined}
      title={t(wording, { userName: nameOf(t, game, myId, Boolean(conversationTitle)), battleTitle })}
      // The challenger gets no "start" button, only "see results": the game already opened when they created it.
      label={!isOwner || isOver || haveIFinished ? t(haveIFinished ? 'see_results' : 'start') : undefined}
      onPress={open}
    >
      <View style={gameBubbleStyles.style.players}>
        <Players users={game.users} finishers={finishers} />
      </View>
    </GameBubble>
  );
}
