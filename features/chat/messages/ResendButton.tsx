import { useEffect, useState } from 'react';
import { Text } from 'react-native';
import { useLocalize, useAppDispatch } from '@/common/components/connected';
import { Icon } from '@/common/components/icons/Icon';
import { Touchable } from '@/common/components/buttons/Touchable';
import * as conversation from '../data/conversation';
import type { ChatMessage } from '../data/types';
import { messageRowStyles } from './MessageRow.styles';

/** After a press, further ones count only when this time has gone by. */
const REST = 2000;

/** Says that a message was not sent; a press sends it again. */
export function ResendButton({ message }: { message: ChatMessage }) {
  const t = useLocalize();
  const dispatch = useAppDispatch();
  const [isResting, setResting] = useState(false);
  useEffect(() => {
    if (!isResting) return undefined;
    const timer = setTimeout(() => setResting(false), REST);
    return () => clearTimeout(timer);
  }, [isResting]);
  const press = () => {
    setResting(true);
    dispatch(conversation.actions.resendMessage(message));
  };
  const sheet = messageRowStyles.style;
  return (
    <Touchable disabled={isResting} onPress={press} style={sheet.resend}>
      <Text style={sheet.resendText}>{t('message_not_send')}</Text>
      <Icon icon="replay" size={14} style={sheet.resendIcon} />
    </Touchable>
  );
}
