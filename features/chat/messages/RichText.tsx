import { Text } from 'react-native';
import { openAddress } from '@/platform/links';
import { NavigationService } from '@/src/core/NavigationService';
import { useRouter } from '@/src/services/navigation/useRouter';
import type { RichTextPart } from '../data/types';
import { messageBubbleStyles } from './MessageBubble.styles';
import { toWebAddress } from './textParts';

type Props<Type extends RichTextPart['type'] = RichTextPart['type']> = {
  part: Extract<RichTextPart, { type: Type }>;
  isOwner: boolean;
  /** The menu of the message. A press that has opened it does nothing else when it ends. */
  menu: { open: () => void; isOpen: boolean };
};

/** One run of a message's text. */
export function RichText({ part, ...rest }: Props) {
  if (part.type === 'url') return <Link part={part} {...rest} />;
  if (part.type === 'mention') return <Mention part={part} {...rest} />;
  return part.value;
}

function Link({ part, menu }: Props<'url'>) {
  const open = () => openAddress(toWebAddress(part.value)).catch((error: unknown) => console.warn('link:', error));
  return (
    <Text accessibilityRole="link" onPress={menu.isOpen ? undefined : open} onLongPress={menu.open} style={messageBubbleStyles.style.link}>
      {part.value}
    </Text>
  );
}

function Mention({ part, isOwner, menu }: Props<'mention'>) {
  const { navigate } = useRouter();
  const sheet = messageBubbleStyles.style;
  const open = NavigationService.hasRoute('userProfile') ? () => navigate('userProfile', { userId: part.data.userId }) : undefined;
  return (
    <Text
      accessibilityRole={open && 'link'}
      onPress={menu.isOpen ? undefined : open}
      onLongPress={menu.open}
      style={isOwner ? sheet.ownMention : sheet.mention}
    >
      {part.value}
    </Text>
  );
}
