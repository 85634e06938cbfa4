import { Text, View } from 'react-native';
import { useLocalize } from '@/common/components/connected';
import { useAppConfig } from '@/src/state/useAppConfig';
import { conversationCellStyles } from './ConversationCell.styles';

const USUAL_CAP = 25;

/** How many messages are unread; -1 for more than the back end has counted. */
export function UnreadBadge({ count, isMuted }: { count: number; isMuted: boolean }) {
  const t = useLocalize();
  const { maxUnreadMessagesAudit } = useAppConfig().config;
  const cap = Number.parseInt(String(maxUnreadMessagesAudit), 10) || USUAL_CAP;
  if (count === 0) return null;
  const isBeyond = count === -1 || count > cap;
  const text = isBeyond ? `+${cap}` : String(count);
  const sheet = conversationCellStyles.style;
  return (
    <View
      role="img"
      aria-label={t('conversation_unread', { count: text })}
      style={[sheet.badge, isMuted && sheet.mutedBadge]}
    >
      <Text allowFontScaling={false} style={isBeyond ? sheet.smallCount : sheet.count}>
        {text}
      </Text>
    </View>
  );
}
