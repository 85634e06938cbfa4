import { Text, View } from 'react-native';
import { DateText } from '@/common/components/text/DateText';
import { ImageOpti } from '@/common/components/pictures/ImageOpti';
import { Touchable } from '@/common/components/buttons/Touchable';
import { AppConstants } from '@/src/core/constants';
import { getFullName } from '@/src/core/getFullName';
import type { ChatUser } from '../data/types';
import { messageRowStyles } from './MessageRow.styles';

/** The author's name and how long ago they wrote. Own messages show only the time. */
export function MessageHead({ author, date }: { author?: ChatUser | null; date: number }) {
  const sheet = messageRowStyles.style;
  return (
    <View aria-hidden style={[sheet.head, !author && sheet.ownHead]}>
      {author && (
        <Text numberOfLines={1} style={sheet.name}>
          {getFullName(author)}
        </Text>
      )}
      <DateText value={date} size="medium" style={sheet.time} />
    </View>
  );
}

type PortraitProps = { author?: ChatUser | null; onPress?: (userId: string) => void };

/** The author's avatar, or a spacer of the same width for their follow-up messages. */
export function AuthorAvatar({ author, onPress }: PortraitProps) {
  const sheet = messageRowStyles.style;
  if (!author) return <View style={sheet.portrait} />;
  const uri = author.profile?.pic || AppConstants.DEFAULT_PROFILE;
  const picture = <ImageOpti source={{ uri }} format="profile" style={sheet.picture} />;
  return (
    <View style={sheet.portrait}>
      {onPress ? (
        <Touchable accessibilityLabel={getFullName(author)} onPress={() => onPress(author.userId)}>
          {picture}
        </Touchable>
      ) : (
        picture
      )}
    </View>
  );
}
