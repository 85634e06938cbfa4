import { Text, View } from 'react-native';
import { useLocalize, useSelect } from '@/common/components/connected';
import { ImageOpti } from '@/common/components/ImageOpti';
import * as me from '@/features/people/data/me';
import { AppConstants } from '@/src/core/constants';
import { getFullName } from '@/src/core/getFullName';
import { battlesStyles } from './BattlesScreen.styles';
import type { BattleRankEntry } from './data/battles';

/** Somebody's place in the ranking. */
export function BattleUserRankItem({ entry: { user, rank, totalScore } }: { entry: BattleRankEntry }) {
  const t = useLocalize();
  const isMe = useSelect(me.selectors.userId) === user.userId;
  const sheet = battlesStyles.style;
  return (
    <View style={[sheet.row, isMe && sheet.ownRow]}>
      <Text style={[sheet.rank, isMe && sheet.own]}>{rank}</Text>
      <ImageOpti source={{ uri: user.profile?.pic || AppConstants.DEFAULT_PROFILE }} format="smallThumb" disableProgressive style={sheet.face} />
      <Text numberOfLines={1} style={[sheet.person, isMe && sheet.own]}>
        {isMe ? t('battle_your_rank') : getFullName(user)}
      </Text>
      <Text style={sheet.points}>{`${totalScore}${t('battle_points')}`}</Text>
    </View>
  );
}
