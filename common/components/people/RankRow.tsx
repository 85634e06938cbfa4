import { Text, View } from 'react-native';
import { AppConstants } from '@/src/core/constants';
import { useLocalize } from '@/src/state/storeHooks';
import { ImageOpti } from '../pictures/ImageOpti';
import { rankRowStyles } from './RankRow.styles';
import { Points } from '../text/Points';
import { ShortText } from '../text/ShortText';

type Props = {
  rank: number;
  pic?: string | null;
  name: string;
  score: number;
  /** Highlights the row as the signed-in user's own. */
  isMe?: boolean;
};

/** A user's row in a leaderboard. */
export function RankRow({ rank, pic, name, score, isMe = false }: Props) {
  const t = useLocalize();
  const sheet = rankRowStyles.style;
  return (
    <View style={[sheet.row, isMe && sheet.ownRow]}>
      <ImageOpti
        source={{ uri: pic || AppConstants.DEFAULT_PROFILE }}
        format="smallThumb"
        disableProgressive
        style={sheet.face}
      />
      <View style={sheet.texts}>
        <ShortText style={[sheet.name, isMe && sheet.own]}>{isMe ? t('battle_your_rank') : name}</ShortText>
        <Points score={score} style={sheet.points} />
      </View>
      <Text style={sheet.rank}>{`#${rank}`}</Text>
    </View>
  );
}
