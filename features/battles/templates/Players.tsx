import { View } from 'react-native';
import { Icon } from '@/common/components/icons/Icon';
import { ImageOpti } from '@/common/components/pictures/ImageOpti';
import { AppConstants } from '@/src/core/constants';
import { getFullName } from '@/src/core/getFullName';
import { useLocalize } from '@/src/state/storeHooks';
import type { BattleInstance } from '../data/battleInstance';
import { gameBubbleStyles } from './gameBubble.styles';

type Props = Pick<BattleInstance, 'users'> & { finishers: readonly string[] };

/** The players' avatars, with a check mark on each player who has finished. */
export function Players({ users, finishers }: Props) {
  const t = useLocalize();
  const sheet = gameBubbleStyles.style;
  return users.map((user) => {
    const hasFinished = finishers.includes(user.userId);
    const name = getFullName(user);
    return (
      <View
        key={user.userId}
        accessible
        role="img"
        aria-label={hasFinished ? t('battle_has_finished', { name }) : name}
      >
        <ImageOpti
          source={{ uri: user.profile?.pic || AppConstants.DEFAULT_PROFILE }}
          format="smallThumb"
          disableProgressive
          style={sheet.face}
        />
        {hasFinished && (
          <View style={sheet.tick}>
            <Icon icon="ok" size={11} style={sheet.tickGlyph} />
          </View>
        )}
      </View>
    );
  });
}
