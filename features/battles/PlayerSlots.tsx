import { ScrollView, Text, View } from 'react-native';
import { ImageOpti } from '@/common/components/pictures/ImageOpti';
import { Touchable } from '@/common/components/buttons/Touchable';
import { withUser } from '@/common/components/people/withUser';
import type { UserRecord } from '@/features/people/data/userRecord';
import { AppConstants } from '@/src/core/constants';
import { getFullName } from '@/src/core/getFullName';
import { useLocalize } from '@/src/state/storeHooks';
import { selectPlayersStyles } from './SelectPlayersScreen.styles';

type Props = { userIds: readonly string[]; count: number; onRemove: (userId: string) => void };

/** One slot per opponent: an avatar when filled, a number when empty. */
export function PlayerSlots({ userIds, count, onRemove }: Props) {
  const sheet = selectPlayersStyles.style;
  return (
    <ScrollView
      horizontal
      showsHorizontalScrollIndicator={false}
      style={sheet.slots}
      contentContainerStyle={sheet.slotRow}
    >
      {userIds.map((userId) => (
        <Player key={userId} userId={userId} onRemove={onRemove} />
      ))}
      {Array.from({ length: count - userIds.length }, (_, index) => (
        <View key={index} aria-hidden style={[sheet.slot, sheet.free]}>
          <Text allowFontScaling={false} style={sheet.number}>
            {userIds.length + index + 1}
          </Text>
        </View>
      ))}
    </ScrollView>
  );
}

const Player = withUser()(({
  userId,
  user,
  onRemove,
}: {
  userId: string;
  user?: UserRecord;
  onRemove: (userId: string) => void;
}) => {
  const t = useLocalize();
  const sheet = selectPlayersStyles.style;
  return (
    <Touchable
      accessibilityLabel={t('remove_from_selection', { name: user ? getFullName(user) : '' })}
      onPress={() => onRemove(userId)}
      style={sheet.slot}
    >
      <ImageOpti
        source={{ uri: user?.profile?.pic || AppConstants.DEFAULT_PROFILE }}
        format="smallThumb"
        disableProgressive
        style={sheet.face}
      />
    </Touchable>
  );
});
