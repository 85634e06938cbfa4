import { useState } from 'react';
import { Text } from 'react-native';
import { useLocalize } from '@/common/components/connected';
import { useUsersByIds } from '@/features/people/data/useUsers';
import { getFullName } from '@/src/core/getFullName';
import { getUsersWording } from '../data/messageText';
import type { ChatMessage } from '../data/types';
import { AddedUsersSheet } from './AddedUsersSheet';
import { messageNotificationStyles } from './MessageNotification.styles';

/** As many people are named; more are counted. */
const NAMED = 3;

/** Who has added whom. A press on the added people lists them. */
export function AddedUsersLine({ text, message }: { text: string; message: ChatMessage }) {
  const t = useLocalize();
  const [isOpen, setOpen] = useState(false);
  const [userIds] = useState(() => (message.data.userIds ?? []).map(String));
  const { users, myId, getUsers } = useUsersByIds({ userIds });
  const named = userIds.length <= NAMED ? (users ?? []).map((user, index) => user ?? { userId: userIds[index]! }) : [];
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
