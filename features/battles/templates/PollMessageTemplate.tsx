import { Text, View } from 'react-native';
import { useLocalize } from '@/src/state/storeHooks';
import { pictureOf } from '../data/battleDocument';
import { usePoll } from '../data/usePoll';
import { GameBubble } from './GameBubble';
import { gameBubbleStyles } from './gameBubble.styles';
import { MissingGame } from './MissingGame';

type Props = { refId: string; isOwner?: boolean };

/** The chat message for a poll. */
export default function PollMessageTemplate({ refId, isOwner = false }: Props) {
  const t = useLocalize();
  const { battle, label, open, ...loaded } = usePoll(refId);
  const sheet = gameBubbleStyles.style;
  if (!battle) return <MissingGame isOwner={isOwner} gone="poll_gone" {...loaded} />;
  return (
    <View>
      <Text style={[sheet.side, isOwner && sheet.ownSide]}>{t(isOwner ? 'sent_a_poll' : 'sent_you_poll')}</Text>
      <GameBubble
        isOwner={isOwner}
        icon="poll"
        picture={pictureOf(battle)}
        title={battle.title}
        label={t(label)}
        onPress={open}
      />
    </View>
  );
}
