import { type ImageStyle, type StyleProp, type TextStyle, View, type ViewStyle } from 'react-native';
import type { UserRecord } from '@/features/people/data/userRecord';
import { AppConstants } from '@/src/core/constants';
import type { DateValue } from '@/src/core/dates';
import { getFullName } from '@/src/core/getFullName';
import { DateText } from '../text/DateText';
import { ImageOpti } from '../pictures/ImageOpti';
import { Role } from './Role';
import { userRowStyles } from './UserRow.styles';
import { withUser } from './withUser';
import { ShortText } from '../text/ShortText';

type Props = {
  userId: string | number;
  /** Shown instead of `user` while the user is loading, and for the chat bot, which has no user record. */
  author?: Pick<UserRecord, 'shortBio' | 'profile'>;
  date?: DateValue;
  containerStyle?: StyleProp<ViewStyle>;
  pictureStyle?: StyleProp<ImageStyle>;
  nameStyle?: StyleProp<TextStyle>;
  shortBioStyle?: StyleProp<TextStyle>;
  user?: UserRecord;
};

/** A user's avatar, name and role, with an optional date. Renders nothing until the user is loaded. */
function UserRowView({ author, date, containerStyle, pictureStyle, nameStyle, shortBioStyle, user }: Props) {
  const person = user ?? author;
  if (!person) return null;
  const sheet = userRowStyles.style;
  return (
    <View style={[sheet.container, containerStyle]}>
      <ImageOpti
        source={{ uri: person.profile?.pic || AppConstants.DEFAULT_PROFILE }}
        format="profile"
        style={[sheet.picture, pictureStyle]}
      />
      <View style={sheet.text}>
        <View style={sheet.nameLine}>
          <ShortText style={[sheet.name, nameStyle]}>{getFullName(person)}</ShortText>
          {Boolean(date) && <DateText value={date} prefix="  " style={sheet.date} />}
        </View>
        {Boolean(person.shortBio) && <Role name={person.shortBio} style={shortBioStyle} />}
      </View>
    </View>
  );
}

export const UserRow = withUser()(UserRowView);
