import { useState } from 'react';
import { Text } from 'react-native';
import { useUsersByIds } from '@/features/people/data/useUsers';
import { getFullName } from '@/src/core/getFullName';
import { useLocalize } from '@/src/state/storeHooks';
import { getUsersWording } from '../data/messageText';
import type { ChatMessage } from '../data/types';
import { AddedUsersSheet } from './AddedUsersSheet';
import { messageNotificationStyles } from './MessageNotification.styles';

/** Up to this many added users are named; more are shown as a count. */
const MAX_NAMED_USERS = 3;

/** The system message "X added Y". Pressing the added users opens a list of them. */
export function AddedUsersLine({ text, message }: { text: string; message: ChatMessage }) {
  const t = useLocalize();
  const [isOpen, setOpen] = useState(false);
  const [userIds] = useState(() => (message.data.userIds ?? []).map(String));
  const { users, myId, getUsers } = useUsersByIds({ userIds });
  const named =
    userIds.length <= MAX_NAMED_USERS ? users.map((user, index) => user ?? { userId: userIds[index]! }) : [];
  const isReaderNamed = named.some(({ userId }) => userId === myId);
  const open = () => {
    getUsers();
    setOpen(true);
  };
  const sheet = messageNotificationStyles.style;
  return (
    <>
      <Text style={sheet.line}>
        {t(`${text}_start`, { userName: getFullName(message.user) })}
        <Text accessibilityRole="link" onPress={open} style={sheet.users}>
          {getUsersWording({ t, text, userIds, users: named })}
        </Text>
        {!isReaderNamed && t(`${text}_end`)}
      </Text>
      {isOpen && <AddedUsersSheet text={text} userIds={userIds} onClose={() => setOpen(false)} />}
    </>
  );
}
