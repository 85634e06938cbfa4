import { Text } from 'react-native';
import { openUrl } from '@/platform/system/links';
import { NavigationService } from '@/src/core/NavigationService';
import { bindPunctuation } from '@/src/core/typography';
import { useRouter } from '@/src/services/navigation/useRouter';
import type { RichTextPart } from '../data/types';
import { messageBubbleStyles } from './MessageBubble.styles';
import { toWebUrl } from './textParts';

/** Creates the press handler for a rich text part: a link opens its URL, a mention opens the user's profile. */
export function usePartPress() {
  const { navigate } = useRouter();
  return (part: RichTextPart): (() => void) | undefined => {
    if (part.type === 'url')
      return () => void openUrl(toWebUrl(part.value)).catch((error: unknown) => console.warn('link:', error));
    if (part.type === 'mention' && NavigationService.hasRoute('userProfile'))
      return () => navigate('userProfile', { userId: part.data.userId });
    return undefined;
  };
}

type Props = { part: RichTextPart; isOwner: boolean; onPress?: () => void; onLongPress: () => void };

/** Renders one part of a message's text: plain text, a link or a mention. */
export function RichText({ part, isOwner, onPress, onLongPress }: Props) {
  if (part.type === 'text') return bindPunctuation(part.value);
  const sheet = messageBubbleStyles.style;
  const style = part.type === 'url' ? sheet.link : isOwner ? sheet.ownMention : sheet.mention;
  return (
    <Text accessibilityRole={onPress && 'link'} onPress={onPress} onLongPress={onLongPress} style={style}>
      {part.value}
    </Text>
  );
}
