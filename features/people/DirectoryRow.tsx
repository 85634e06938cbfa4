import { Text, View } from 'react-native';
import { Touchable } from '@/common/components/buttons/Touchable';
import { UserRow } from '@/common/components/people/UserRow';
import { directoryListStyles } from './DirectoryList.styles';
import { useRowHeight } from './useRowHeight';

type Props = {
  userId: string;
  /** The initial letter, shown beside the first person whose name starts with it. */
  letter?: string;
  onPress: (userId: string) => void;
};

export function DirectoryRow({ userId, letter, onPress }: Props) {
  const sheet = directoryListStyles.style;
  const height = useRowHeight();
  return (
    <Touchable onPress={() => onPress(userId)} style={[sheet.row, { height }]}>
      <Text aria-hidden numberOfLines={1} style={sheet.letter}>
        {letter}
      </Text>
      <UserRow
        userId={userId}
        containerStyle={sheet.person}
        pictureStyle={sheet.picture}
        nameStyle={sheet.name}
        shortBioStyle={sheet.role}
      />
    </Touchable>
  );
}

const WIDTHS = [150, 120, 170, 135, 160, 110, 145, 125];

/** Skeleton rows, shown while the directory loads. */
export function DirectorySkeleton() {
  const sheet = directoryListStyles.style;
  const height = useRowHeight();
  return (
    <View aria-hidden>
      {WIDTHS.map((width) => (
        <View key={width} style={[sheet.row, { height }]}>
          <View style={sheet.letter} />
          <View style={sheet.shadowPicture} />
          <View>
            <View style={[sheet.shadowName, { width }]} />
            <View style={[sheet.shadowRole, { width: width + 40 }]} />
          </View>
        </View>
      ))}
    </View>
  );
}
