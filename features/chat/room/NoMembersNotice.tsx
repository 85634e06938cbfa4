import { useEffect } from 'react';
import { Text, View } from 'react-native';
import { Icon } from '@/common/components/icons/Icon';
import * as users from '@/features/people/data/users';
import * as network from '@/src/state/network';
import { useAppDispatch, useLocalize, useSelect } from '@/src/state/storeHooks';
import { findConversation } from '../data/conversations';
import { useConversationDisplay } from '../useConversationDisplay';
import { editNoticeStyles } from './composer/EditNotice.styles';

const haveLeft = (state: Parameters<typeof users.selectors.user>[0], userIds: readonly string[]) =>
  userIds.every((userId) => users.selectors.user(state, userId).hasLeft);

/** Groups with more members are not checked: it is unlikely that everybody has left. */
const MAX_CHECKED_MEMBERS = 10;

/** A notice above the composer when all other members have left the company or the group. */
export function NoMembersNotice({ conversationId }: { conversationId: string }) {
  const t = useLocalize();
  const dispatch = useAppDispatch();
  const stored = useSelect(findConversation, conversationId);
  const otherIds = useConversationDisplay(stored).others.map(({ userId }) => userId);
  const isAlone = useSelect(haveLeft, otherIds) && Boolean(stored?.users?.length);

  const isConnected = useSelect(network.selectors.isConnected);
  const asked = otherIds.length <= MAX_CHECKED_MEMBERS ? otherIds.join(' ') : '';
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
