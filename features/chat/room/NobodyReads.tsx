import { useEffect } from 'react';
import { Text, View } from 'react-native';
import { useLocalize, useSelect, useAppDispatch } from '@/common/components/connected';
import { Icon } from '@/common/components/icons/Icon';
import * as users from '@/features/people/data/users';
import * as network from '@/src/state/network';
import { getConversationByIdSelector } from '../data/conversations';
import { useConversationFace } from '../useConversationFace';
import { editNoticeStyles } from './composer/EditNotice.styles';

const findConversation = getConversationByIdSelector();
const haveLeft = (state: Parameters<typeof users.selectors.user>[0], userIds: readonly string[]) =>
  userIds.every((userId) => users.selectors.user(state, userId).hasLeft);

/** Of more people than these somebody is always left: they are not asked about. */
const FEW = 10;

/** Stands above the field once all others have left the firm, or the group. */
export function NobodyReads({ conversationId }: { conversationId: string }) {
  const t = useLocalize();
  const dispatch = useAppDispatch();
  const held = useSelect(findConversation, conversationId);
  const otherIds = useConversationFace(held).others.map(({ userId }) => userId);
  const isAlone = useSelect(haveLeft, otherIds) && Boolean(held?.users?.length);

  const isConnected = useSelect(network.selectors.isConnected);
  const asked = otherIds.length <= FEW ? otherIds.join(' ') : '';
  useEffect(() => {
    if (isConnected && asked) dispatch(users.actions.requestLoadUsers(asked.split(' '), true));
  }, [isConnected, asked, dispatch]);

  if (!isAlone) return null;
  const sheet = editNoticeStyles.style;
  return (
    <View aria-live="polite" style={sheet.notice}>
      <Icon icon="info" size={18} style={sheet.cancel} />
      <Text style={[sheet.text, sheet.preview]}>{t('nobody_reads')}</Text>
    </View>
  );
}
