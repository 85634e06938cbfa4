import { Text, View } from 'react-native';
import { ImageOpti } from '@/common/components/pictures/ImageOpti';
import { Points } from '@/common/components/text/Points';
import { ShortText } from '@/common/components/text/ShortText';
import { AppConstants } from '@/src/core/constants';
import { customFormattedDate } from '@/src/core/dates';
import { useDateLocale } from '@/src/state/useLang';
import { gamesStyles } from './games.styles';

type Props = {
  /** The leaderboard rank shown at the start of the row. Without a rank, the `pic` image is shown there. */
  rank?: number;
  pic?: string | null;
  title: string;
  date: string;
  dateFormat?: string;
  score: number;
};

/** A row with the user's score in a lesson's game, and the date. */
export function GameRow({ rank, pic, title, date, dateFormat = 'L', score }: Props) {
  const locale = useDateLocale();
  const sheet = gamesStyles.style;
  return (
    <View style={sheet.row}>
      {rank === undefined ? (
        <ImageOpti
          source={{ uri: pic || AppConstants.DEFAULT_IMAGE }}
          format="smallThumb"
          disableProgressive
          style={sheet.picture}
        />
      ) : (
        <Text style={sheet.rank}>{`#${rank}`}</Text>
      )}
      <View style={sheet.texts}>
        <ShortText style={sheet.name}>{title}</ShortText>
        <ShortText style={sheet.date}>{customFormattedDate(date, dateFormat, locale)}</ShortText>
      </View>
      <Points score={score} style={sheet.points} />
    </View>
  );
}
