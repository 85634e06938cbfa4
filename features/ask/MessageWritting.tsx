import { Text, View } from 'react-native';
import { ImageOpti } from '@/common/components/pictures/ImageOpti';
import { TypingDots } from '@/common/components/messages/TypingDots';
import { AppConstants } from '@/src/core/constants';
import { useLocalize } from '@/src/state/storeHooks';
import { messageWrittingStyles } from './MessageWritting.styles';

/** The typing indicator shown while the assistant looks for an answer. */
export function MessageWritting() {
  const t = useLocalize();
  const sheet = messageWrittingStyles.style;
  return (
    <View
      aria-live="polite"
      role="status"
      aria-label={t('chat_isTyping', { firstName: AppConstants.BOT_NAME })}
      style={sheet.line}
    >
      <ImageOpti source={{ uri: AppConstants.BOT_AVATAR }} format="smallThumb" style={sheet.picture} />
      <View>
        <Text style={sheet.name}>{AppConstants.BOT_NAME}</Text>
        <TypingDots />
      </View>
    </View>
  );
}
