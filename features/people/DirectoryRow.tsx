import { Image, Text, View } from 'react-native';
import { useSelect } from '@/common/components/connected';
import { Touchable } from '@/common/components/Touchable';
import * as users from './data/users';
import { directoryListStyles } from './DirectoryList.styles';

type Props = {
  userId: string;
  /** Shown beside the first person of each letter. */
  letter?: string;
  onPress: (userId: string) => void;
};

export function DirectoryRow({ userId, letter, onPress }: Props) {
  const user = useSelect(users.selectors.user, userId);
  const sheet = directoryListStyles.style;
  return (
    <Touchable onPress={() => onPress(userId)} style={sheet.row}>
      <Text aria-hidden style={sheet.letter}>
        {letter}
      </Text>
      <Image source={{ uri: user.profile?.pic ?? '' }} style={sheet.picture} />
      <View style={sheet.person}>
        <Text numberOfLines={1} style={sheet.name}>
          {user.profile?.firstName} {user.profile?.lastName}
        </Text>
        <Text numberOfLines={1} style={sheet.role}>
          {user.shortBio}
        </Text>
      </View>
    </Touchable>
  );
}
