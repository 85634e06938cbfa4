import { useEffect, useEffectEvent } from 'react';
import { View } from 'react-native';
import type { UserRecord } from '@/features/people/data/userRecord';
import { useUser } from '@/features/people/data/useUsers';
import { AppConstants } from '@/src/core/constants';
import { getFullName } from '@/src/core/getFullName';
import { NavigationService } from '@/src/core/NavigationService';
import { useRouter } from '@/src/services/navigation/useRouter';
import { useLocalize } from '@/src/state/storeHooks';
import { ImageOpti } from '../pictures/ImageOpti';
import { Touchable } from '../buttons/Touchable';
import { viewerStyles } from './viewer.styles';
import { ShortText } from '../text/ShortText';

type Props = {
  /** Pass either the id or the record of the user. With an id, the record is loaded if it is missing. */
  userId?: string;
  user?: UserRecord | null;
  /** Translation key of the line above the name. */
  actionLabel?: string;
  disabled?: boolean;
  /** Replaces the default action of a press, which opens the user's profile. */
  onPress?: () => void | Promise<boolean>;
  /** Opens the profile after `onPress`, unless `onPress` resolves to false. */
  keepNativePress?: boolean;
};

/** A small user card over an image or video that shows who shared it. A press opens the user's profile. */
export function UserMiniActionCard({
  userId,
  user: given,
  actionLabel,
  disabled = false,
  onPress,
  keepNativePress = false,
}: Props) {
  const t = useLocalize();
  const { navigate } = useRouter();
  const { user, getUser } = useUser({ userId, user: given });
  const isMissing = !user && userId !== undefined;
  const load = useEffectEvent(getUser);
  useEffect(() => {
    if (isMissing) load();
  }, [isMissing, userId]);
  if (!user?.profile) return null;

  const id = userId ?? user.userId;
  const opensProfile = (!onPress || keepNativePress) && NavigationService.hasRoute('userProfile');
  async function press() {
    const isLeaving = await onPress?.();
    if (isLeaving !== false && opensProfile && id) navigate('userProfile', { userId: id });
  }
  const sheet = viewerStyles.style;
  return (
    <Touchable disabled={disabled || !id || !(opensProfile || onPress)} onPress={() => void press()} style={sheet.card}>
      <ImageOpti
        source={{ uri: user.profile.pic || AppConstants.DEFAULT_PROFILE }}
        format="profile"
        disableProgressive
        style={sheet.cardPicture}
      />
      <View style={sheet.cardTexts}>
        {Boolean(actionLabel) && <ShortText style={sheet.cardAction}>{t(actionLabel!)}</ShortText>}
        <ShortText style={sheet.cardName}>{getFullName(user)}</ShortText>
      </View>
    </Touchable>
  );
}
