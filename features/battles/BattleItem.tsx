import { Text, View } from 'react-native';
import { ImageOpti } from '@/common/components/pictures/ImageOpti';
import { Touchable } from '@/common/components/buttons/Touchable';
import { AppConstants } from '@/src/core/constants';
import { customFormattedDate } from '@/src/core/dates';
import { Tracker } from '@/src/services/telemetry/Tracker';
import { useDateLocale } from '@/src/state/useLang';
import { battleListStyles } from './BattleList.styles';
import { type BattleType, pictureOf } from './data/battleDocument';
import { useBattle } from './data/useBattles';
import { ShortText } from '@/common/components/text/ShortText';

type Props = { battleId: string; type: BattleType; onPress: (docId: string) => void };

/** One row in the list of quizzes or polls. */
export function BattleItem({ battleId, type, onPress }: Props) {
  const locale = useDateLocale();
  const { battle } = useBattle(battleId, type);
  const sheet = battleListStyles.style;
  if (!battle) return <View style={sheet.row} />;
  const { title, shortBio, summary, updateDate } = battle;
  function press() {
    Tracker.library.read('battle', { docId: battleId });
    onPress(battleId);
  }
  return (
    <Touchable onPress={press} style={sheet.row}>
      <ImageOpti
        source={{ uri: pictureOf(battle) ?? AppConstants.DEFAULT_IMAGE }}
        format="smallThumb"
        disableProgressive
        style={sheet.picture}
      />
      <View style={sheet.texts}>
        <ShortText style={sheet.title}>{title}</ShortText>
        {shortBio || summary ? (
          <ShortText lines={2} style={sheet.summary}>
            {shortBio || summary}
          </ShortText>
        ) : null}
        {updateDate ? <Text style={sheet.date}>{customFormattedDate(updateDate, 'L', locale)}</Text> : null}
      </View>
    </Touchable>
  );
}
