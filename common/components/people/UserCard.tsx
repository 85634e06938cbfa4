import { useState } from 'react';
import { type StyleProp, type TextStyle, View, type ViewStyle } from 'react-native';
import { USER_STATUS_VALUES } from '@/features/people/data/presence';
import type { UserRecord } from '@/features/people/data/userRecord';
import { createUserStatusSelector } from '@/features/people/data/users';
import { AppConstants } from '@/src/core/constants';
import { getFullName } from '@/src/core/getFullName';
import { useSelect } from '@/src/state/storeHooks';
import { ImageOpti } from '../pictures/ImageOpti';
import { PresenceDot } from './PresenceDot';
import { Role } from './Role';
import { userCardStyles } from './UserCard.styles';
import { ShortText } from '../text/ShortText';

type Props = {
  /** The user to show. Without one, the card renders nothing. */
  data?: Pick<UserRecord, 'userId' | 'shortBio' | 'profile'> | null;
  /** A line under the role. */
  optText?: string | null;
  showUserStatus?: boolean;
  containerStyle?: StyleProp<ViewStyle>;
  picContainerStyle?: StyleProp<ViewStyle>;
  nameStyle?: StyleProp<TextStyle>;
  shortStyle?: StyleProp<TextStyle>;
  optTextStyle?: StyleProp<TextStyle>;
  statusStyle?: StyleProp<ViewStyle>;
};

/** Shows a user record: avatar, name, role and an optional extra line. To look up a user by id, use `UserRow`. */
export function UserCard({ data, optText, showUserStatus = false, ...look }: Props) {
  if (!data) return null;
  const sheet = userCardStyles.style;
  return (
    <View style={[sheet.card, look.containerStyle]}>
      <View>
        <View style={[sheet.picture, look.picContainerStyle]}>
          <ImageOpti
            source={{ uri: data.profile?.pic || AppConstants.DEFAULT_PROFILE }}
            format="thumb"
            disableProgressive
            style={sheet.image}
          />
        </View>
        {showUserStatus && <Presence userId={data.userId} style={[sheet.presence, look.statusStyle]} />}
      </View>
      <View style={sheet.texts}>
        <ShortText style={[sheet.name, look.nameStyle]}>{getFullName(data)}</ShortText>
        {Boolean(data.shortBio?.trim()) && <Role name={data.shortBio!.trim()} style={[sheet.line, look.shortStyle]} />}
        {Boolean(optText?.trim()) && <ShortText style={[sheet.line, look.optTextStyle]}>{optText!.trim()}</ShortText>}
      </View>
    </View>
  );
}

function Presence({ userId, style }: { userId: string; style: StyleProp<ViewStyle> }) {
  const [selectStatus] = useState(createUserStatusSelector);
  return <PresenceDot isAlwaysShown status={USER_STATUS_VALUES[useSelect(selectStatus, userId)]} style={style} />;
}
