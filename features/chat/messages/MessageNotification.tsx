import { Text } from 'react-native';
import { AddedUsersLine } from './AddedUsersLine';
import type { BubbleProps } from './bubbleProps';
import { messageNotificationStyles } from './MessageNotification.styles';

/** A system message, e.g. that a user joined or left the conversation. */
export function MessageNotification({ message, t, text }: BubbleProps) {
  const { isLocalized } = message.data;
  if (isLocalized && text.includes('message_add_users')) return <AddedUsersLine text={text} message={message} />;
  return <Text style={messageNotificationStyles.style.line}>{isLocalized ? t(text) : text}</Text>;
}
