import { Text, View } from 'react-native';
import { useLocalize } from '@/common/components/connected';
import { customFormattedDate } from '@/src/core/dates';
import { useLang } from '@/src/state/useLang';
import { gamesStyles } from './games.styles';
import { ShortText } from '@/common/components/ShortText';

type Props = { rank?: number; title: string; date: string; score: number };

/** What the user scored in a lesson's game, and when. */
export function GameRow({ rank, title, date, score }: Props) {
  const t = useLocalize();
  const { lang } = useLang();
  const sheet = gamesStyles.style;
  return (
    <View style={sheet.row}>
      {rank !== undefined && <Text style={sheet.rank}>{`#${rank}`}</Text>}
      <View style={sheet.texts}>
        <ShortText style={sheet.name}>{title}</ShortText>
        <ShortText style={sheet.date}>{customFormattedDate(date, 'll', lang)}</ShortText>
      </View>
      <Text style={sheet.points}>{`${score}${t('battle_points')}`}</Text>
    </View>
  );
}
