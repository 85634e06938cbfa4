import { View } from 'react-native';
import { ImageOpti } from '@/common/components/pictures/ImageOpti';
import { Touchable } from '@/common/components/buttons/Touchable';
import { useObjectCore } from '@/features/content/data/objectCore2Hooks';
import { AppConstants } from '@/src/core/constants';
import { customFormattedDate } from '@/src/core/dates';
import { useRouter } from '@/src/services/navigation/useRouter';
import { useDateLocale } from '@/src/state/useLang';
import { battlesStyles } from './BattlesScreen.styles';
import { PLAYED, type PlayedBattle } from './data/playedBattles';
import { Points } from '@/common/components/text/Points';
import { ShortText } from '@/common/components/text/ShortText';
import { useLocalize } from '@/src/state/storeHooks';

/** A row with the user's rank and score in a finished game. A press opens the results. */
export function PreviewBattleItem({ id }: { id: string }) {
  const t = useLocalize();
  const locale = useDateLocale();
  const { navigate } = useRouter();
  const { playedGameInstance: played, type } = (useObjectCore(PLAYED, id).objectCore as PlayedBattle | null) ?? {};
  if (!played) return null;
  const { rank, totalScore, instance } = played;
  const { docId, title, coverPicURL } = instance.template ?? {};
  function open() {
    if (instance.ocId && docId) navigate('battleWebview', { ocId: id, docId, type });
    else console.warn('OcId or Template missing');
  }
  const sheet = battlesStyles.style;
  return (
    <Touchable onPress={open} style={sheet.row}>
      <ImageOpti
        source={{ uri: coverPicURL || AppConstants.DEFAULT_IMAGE }}
        format="smallThumb"
        disableProgressive
        style={sheet.cover}
      />
      <View style={sheet.texts}>
        <ShortText style={sheet.name}>{title}</ShortText>
        <ShortText style={sheet.note}>{customFormattedDate(instance.playDate, 'LL', locale)}</ShortText>
        <ShortText style={sheet.note}>{`${t('battle_rank')}: ${rank}/${instance.opponentsNumber}`}</ShortText>
      </View>
      <Points score={totalScore} style={sheet.points} />
    </Touchable>
  );
}
