import { useEffect, useState } from 'react';
import { Text } from 'react-native';
import { Icon } from '@/common/components/icons/Icon';
import { Touchable } from '@/common/components/buttons/Touchable';
import { useAppDispatch, useLocalize } from '@/src/state/storeHooks';
import * as conversation from '../data/conversation';
import type { ChatMessage } from '../data/types';
import { messageRowStyles } from './MessageRow.styles';

/** The resend button is disabled for this long after a press. */
const COOLDOWN_MS = 2000;

/** The "not sent" label of a failed message. Pressing it retries. */
export function ResendButton({ message }: { message: ChatMessage }) {
  const t = useLocalize();
  const dispatch = useAppDispatch();
  const [isCoolingDown, setCoolingDown] = useState(false);
  useEffect(() => {
    if (!isCoolingDown) return undefined;
    const timer = setTimeout(() => setCoolingDown(false), COOLDOWN_MS);
    return () => clearTimeout(timer);
  }, [isCoolingDown]);
  const press = () => {
    setCoolingDown(true);
    dispatch(conversation.actions.resendMessage(message));
  };
  const sheet = messageRowStyles.style;
  return (
    <Touchable disabled={isCoolingDown} onPress={press} style={sheet.resend}>
      <Text style={sheet.resendText}>{t('message_not_send')}</Text>
      <Icon icon="replay" size={14} style={sheet.resendIcon} />
    </Touchable>
  );
}
