import { Text, View } from 'react-native';
import { Touchable } from '@/common/components/Touchable';
import { UserRow } from '@/common/components/UserRow';
import { directoryListStyles } from './DirectoryList.styles';

type Props = {
  userId: string;
  /** Shown beside the first person of each letter. */
  letter?: string;
  onPress: (userId: string) => void;
};

export function DirectoryRow({ userId, letter, onPress }: Props) {
  const sheet = directoryListStyles.style;
  return (
    <View role="listitem">
      <Touchable onPress={() => onPress(userId)} style={sheet.row}>
        <Text aria-hidden style={sheet.letter}>
          {letter}
        </Text>
        <UserRow userId={userId} containerStyle={sheet.person} pictureStyle={sheet.picture} nameStyle={sheet.name} shortBioStyle={sheet.role} />
      </Touchable>
    </View>
  );
}
