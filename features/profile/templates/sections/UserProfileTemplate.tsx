import type { ComponentType } from 'react';
import { Text, View } from 'react-native';
import type { ProfileSectionProps, ShownProfile } from '@/features/profile/sections/sectionProps';
import { getFullName } from '@/src/core/getFullName';
import { headStyles } from './head.styles';

type Props = Pick<ProfileSectionProps, 'profile'> & {
  userId?: string;
  /** An optional component rendered between the name and the role. */
  slots?: { middle?: ComponentType<{ userId?: string; profile: ShownProfile }> };
};

/** The user's name and role, in white when there is a cover image. */
export default function UserProfileTemplate({ profile, userId, slots }: Props) {
  const sheet = headStyles.style;
  const color = profile.picBackground ? sheet.light : sheet.dark;
  const Middle = slots?.middle;
  return (
    <View style={sheet.names}>
      <Text style={[sheet.name, color]}>{getFullName({ profile })}</Text>
      {Middle && <Middle userId={userId} profile={profile} />}
      {Boolean(profile.shortBio) && <Text style={[sheet.role, color]}>{profile.shortBio}</Text>}
    </View>
  );
}
