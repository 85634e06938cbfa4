import { memo, type ReactNode } from 'react';
import { Text, View } from 'react-native';
import { ProfilePicture } from '@/common/components/people/ProfilePicture';
import { SecondaryButton } from '@/common/components/buttons/SecondaryButton';
import { SelectionMark } from '@/common/components/lists/SelectionMark';
import { Touchable } from '@/common/components/buttons/Touchable';
import { UserCard } from '@/common/components/people/UserCard';
import { UserRow } from '@/common/components/people/UserRow';
import { useLocalize } from '@/src/state/storeHooks';
import { useConversationDisplay } from '../useConversationDisplay';
import type { PickableConversation } from './pickerParams';
import type { PickerRow, Recipient } from './pickerRows';
import { pickerStyles } from './picker.styles';

type Props = {
  row: PickerRow;
  isSelected: boolean;
  /** Shows each person's online status. */
  showsPresence?: boolean;
  onPress: (row: PickerRow) => void;
};

const isSame = (before: Props, after: Props) =>
  before.isSelected === after.isSelected && before.onPress === after.onPress && isSameRow(before.row, after.row);
/** Compares rows by content, because every keystroke creates new row objects. */
const isSameRow = (one: PickerRow, other: PickerRow) =>
  one.key === other.key &&
  (one.kind !== 'user' || (other.kind === 'user' && one.user === other.user)) &&
  (one.kind !== 'conversation' || (other.kind === 'conversation' && one.conversation === other.conversation));

export const PickerRowView = memo(function AnyRow({ row, isSelected, showsPresence = false, onPress }: Props) {
  const t = useLocalize();
  const sheet = pickerStyles.style;
  if (row.kind === 'head') {
    return (
      <Text accessibilityRole="header" aria-level={2} style={sheet.head}>
        {t(`select_${row.section}_header`)}
      </Text>
    );
  }
  if (row.kind === 'empty') return <Text style={sheet.empty}>{t('select_empty')}</Text>;
  if (row.kind === 'more')
    return <SecondaryButton level="secondary" label={t('load_more')} onPress={() => onPress(row)} style={sheet.more} />;
  return (
    <Touchable
      accessibilityRole="checkbox"
      aria-checked={isSelected}
      activeOpacity={0.8}
      onPress={() => onPress(row)}
      style={sheet.row}
    >
      <View style={sheet.content}>{contentOf(row, showsPresence)}</View>
      <SelectionMark disabled={!isSelected} />
    </Touchable>
  );
}, isSame);

function contentOf(row: Recipient, showsPresence: boolean): ReactNode {
  if (row.kind === 'conversation') return <ConversationName conversation={row.conversation} />;
  const sheet = pickerStyles.style;
  if (showsPresence)
    return <UserCard data={row.user} showUserStatus nameStyle={sheet.person} shortStyle={sheet.role} />;
  return (
    <UserRow
      userId={row.user.userId}
      pictureStyle={sheet.picture}
      nameStyle={sheet.person}
      shortBioStyle={sheet.role}
    />
  );
}

function ConversationName({ conversation }: { conversation: PickableConversation }) {
  const t = useLocalize();
  const { title, pictures } = useConversationDisplay(conversation);
  const sheet = pickerStyles.style;
  return (
    <View style={sheet.conversation}>
      <ProfilePicture pictures={pictures} borderColor="white" containerStyle={sheet.faces} />
      <Text numberOfLines={1} style={sheet.name}>
        {title || t('conversation_alone')}
      </Text>
    </View>
  );
}
