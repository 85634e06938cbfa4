import { useEffect, useState } from 'react';
import { Text, View } from 'react-native';
import { ProfilePicture } from '@/common/components/people/ProfilePicture';
import * as users from '@/features/people/data/users';
import { getFullName } from '@/src/core/getFullName';
import { useAppDispatch, useLocalize, useSelect } from '@/src/state/storeHooks';
import { battleIntroStyles } from './BattleIntroScreen.styles';

export function OpponentAvatars({ userIds }: { userIds: readonly string[] }) {
  const t = useLocalize();
  const dispatch = useAppDispatch();
  const [selectPeople] = useState(users.createUsersSelector);
  const people = useSelect(selectPeople, userIds);
  const missing = userIds.filter((_userId, index) => !people[index]).join(' ');
  useEffect(() => {
    if (missing) dispatch(users.actions.requestLoadUsers(missing.split(' ')));
  }, [missing, dispatch]);
  const known = people.filter((person) => person !== undefined);
  if (known.length === 0) return null;
  const sheet = battleIntroStyles.style;
  return (
    <View style={sheet.faces}>
      <ProfilePicture
        pictures={known.map(({ userId, profile }) => ({ id: userId, uri: profile?.pic }))}
        borderColor="white"
        containerStyle={sheet.face}
      />
      <Text numberOfLines={2} style={sheet.names}>
        {t('battle_against', { names: known.map((person) => getFullName(person)).join(', ') })}
      </Text>
    </View>
  );
}
