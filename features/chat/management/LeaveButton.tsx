import { useState } from 'react';
import { Text } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { Icon } from '@/common/components/icons/Icon';
import { Touchable } from '@/common/components/buttons/Touchable';
import { VerificationModal } from '@/common/components/dialogs/VerificationModal';
import { useAppDispatch, useLocalize } from '@/src/state/storeHooks';
import * as conversation from '../data/conversation';
import { profileStyles } from './profile.styles';

/** Leaves the conversation after a confirmation, since the user cannot rejoin on their own. */
export function LeaveButton({ conversationId }: { conversationId: string }) {
  const t = useLocalize();
  const dispatch = useAppDispatch();
  const { bottom } = useSafeAreaInsets();
  const [isAsking, setAsking] = useState(false);
  const close = () => setAsking(false);
  const sheet = profileStyles.style;
  return (
    <>
      <Touchable onPress={() => setAsking(true)} style={[sheet.leave, { marginBottom: bottom + 20 }]}>
        <Icon icon="logout" size={20} style={sheet.leaveGlyph} />
        <Text style={sheet.leaveText}>{t('conversation_leave')}</Text>
      </Touchable>
      <VerificationModal
        visible={isAsking}
        descriptionStart={t('conversation_leave_question')}
        leftButtonType="secondary"
        leftButtonLabel={t('discard_no')}
        onPressLeft={close}
        rightButtonType="primary"
        rightButtonLabel={t('discard_yes')}
        onPressRight={() => {
          close();
          dispatch(conversation.actions.leaveConversation(conversationId));
        }}
        onPressClose={close}
      />
    </>
  );
}
