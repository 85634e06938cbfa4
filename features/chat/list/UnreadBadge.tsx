import { Text, View } from 'react-native';
import { useLocalize } from '@/src/state/storeHooks';
import { useAppConfig } from '@/src/state/useAppConfig';
import { conversationCellStyles } from './ConversationCell.styles';

const DEFAULT_MAX_COUNT = 25;

/** The unread count badge. A `count` of -1 means more messages than the app can count. */
export function UnreadBadge({ count, isMuted }: { count: number; isMuted: boolean }) {
  const t = useLocalize();
  const { maxUnreadMessagesAudit } = useAppConfig().config;
  const cap = Number.parseInt(String(maxUnreadMessagesAudit), 10) || DEFAULT_MAX_COUNT;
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
