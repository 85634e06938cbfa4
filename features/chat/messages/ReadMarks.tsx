import { Text, View } from 'react-native';
import { useLocalize } from '@/common/components/connected';
import { Icon } from '@/common/components/icons/Icon';
import { ImageOpti } from '@/common/components/pictures/ImageOpti';
import { withUser } from '@/common/components/people/withUser';
import type { UserRecord } from '@/features/people/data/userRecord';
import { AppConstants } from '@/src/core/constants';
import { getFullName } from '@/src/core/getFullName';
import type { ReadMark } from '../data/conversation';
import type { ChatMessage } from '../data/types';
import { readMarksStyles } from './ReadMarks.styles';

type Props = { message: ChatMessage; readers: readonly ReadMark[]; isOwner: boolean; isLatest: boolean };

/** In a large group more faces than this would drown the messages. */
const MOST = 6;

/**
 * Who has read up to a message. Under the newest one, when it is the user's own and nobody has read it, whether the back
 * end has it.
 */
export function ReadMarks({ message, readers, isOwner, isLatest }: Props) {
  const t = useLocalize();
  const sheet = readMarksStyles.style;
  if (readers.length > 0) {
    const shown = readers.length > MOST ? readers.slice(1 - MOST) : readers;
    const count = readers.length - shown.length;
    return (
      <View style={sheet.marks}>
        {count > 0 && (
          <Text allowFontScaling={false} aria-label={t('read_mark_more', { count })} style={sheet.more}>
            {`+${count}`}
          </Text>
        )}
        {shown.map(({ userId }) => (
          <ReadMarkAvatar key={userId} userId={userId} />
        ))}
      </View>
    );
  }
  if (!isLatest || !isOwner || message.resend) return null;
  // The room of the mark to come: nothing moves when it is there.
  if (message.isSending) return <View style={[sheet.marks, sheet.coming]} />;
  return (
    <View style={sheet.marks}>
      <View
        role="img"
        aria-label={t('message_delivered')}
        style={[sheet.delivered, message.received && sheet.received]}
      >
        <Icon icon="ok" size={12} style={message.received ? sheet.receivedGlyph : sheet.glyph} />
      </View>
    </View>
  );
}

/** One reader; nothing until they are loaded. */
const ReadMarkAvatar = withUser()(({ user }: { userId: string; user?: UserRecord }) => {
  const t = useLocalize();
  if (!user) return null;
  return (
    <View role="img" aria-label={t('read_mark', { name: getFullName(user) })}>
      <ImageOpti
        source={{ uri: user.profile?.pic || AppConstants.DEFAULT_PROFILE }}
        format="profile"
        style={readMarksStyles.style.avatar}
      />
    </View>
  );
});
