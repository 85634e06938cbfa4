import type { ComponentProps } from 'react';
import { Text, View } from 'react-native';
import { useClock } from '@/common/components/hooks/useClock';
import { UserCard } from '@/common/components/people/UserCard';
import * as me from '@/features/people/data/me';
import { calendar } from '@/src/core/dates';
import { useLocalize, useSelect } from '@/src/state/storeHooks';
import { findConversation } from '../data/conversations';
import type { ChatMessage } from '../data/types';
import { detailStyles } from './detail.styles';

/** Lists who has read a message (latest first) and who hasn't, without the author and the current user. */
export function ReadLists({ message: { conversationId, user, userReads, sortDate } }: { message: ChatMessage }) {
  const t = useLocalize();
  const myId = useSelect(me.selectors.userId);
  const members = useSelect(findConversation, conversationId)?.users ?? [];
  if (!userReads) return null;
  const dates = new Map(
    userReads.flatMap(({ userId, readDate }) => (readDate ? [[userId, Date.parse(readDate)] as const] : [])),
  );
  const readers = members
    .filter(({ userId }) => userId !== user?.userId && userId !== myId)
    .map((member) => ({ member, date: dates.get(member.userId) }))
    .map((each) => (each.date && each.date >= sortDate ? each : { member: each.member, date: undefined }))
    .sort((one, other) => (other.date ?? 0) - (one.date ?? 0));
  const lists = [
    ['message_read_by', readers.filter(({ date }) => date)],
    ['message_not_read_by', readers.filter(({ date }) => !date)],
  ] as const;
  const sheet = detailStyles.style;
  return lists.map(
    ([title, people]) =>
      people.length > 0 && (
        <View key={title} style={sheet.section}>
          <Text accessibilityRole="header" aria-level={2} style={sheet.heading}>
            {t(title)}
          </Text>
          {people.map(({ member, date }) => (
            <Person key={member.userId} member={member} date={date} />
          ))}
        </View>
      ),
  );
}

function Person({ member, date }: { member: ComponentProps<typeof UserCard>['data']; date: number | undefined }) {
  const t = useLocalize();
  const sheet = detailStyles.style;
  return (
    <UserCard
      data={member}
      optText={useClock(() => calendar(date, t))}
      showUserStatus
      nameStyle={sheet.name}
      containerStyle={sheet.person}
    />
  );
}
