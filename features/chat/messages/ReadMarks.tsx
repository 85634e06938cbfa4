import { Text, View } from 'react-native';
import { Icon } from '@/common/components/icons/Icon';
import { ImageOpti } from '@/common/components/pictures/ImageOpti';
import { withUser } from '@/common/components/people/withUser';
import type { UserRecord } from '@/features/people/data/userRecord';
import { AppConstants } from '@/src/core/constants';
import { getFullName } from '@/src/core/getFullName';
import { useLocalize } from '@/src/state/storeHooks';
import type { ReadMark } from '../data/conversation';
import type { ChatMessage } from '../data/types';
import { readMarksStyles } from './ReadMarks.styles';

type Props = { message: ChatMessage; readers: readonly ReadMark[]; isOwner: boolean; isLatest: boolean };

/** In a large group, more avatars than this would crowd out the messages. */
const MAX_AVATARS = 6;

/** Shows who has read up to this message. If the newest message is the user's own, it has a tick until it is read. */
export function ReadMarks({ message, readers, isOwner, isLatest }: Props) {
  const t = useLocalize();
  const sheet = readMarksStyles.style;
  if (readers.length > 0) {
    const shown = readers.length > MAX_AVATARS ? readers.slice(1 - MAX_AVATARS) : readers;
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
  // Reserve the delivery tick's height, so that the layout doesn't shift when it appears.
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

/** A reader's avatar. Renders nothing until the user is loaded. */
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
