import { type ComponentProps, type Ref, useState } from 'react';
import { FlatList, type TextInputInstance, View } from 'react-native';
import { MessageBar } from '@/common/components/messages/MessageBar';
import { Touchable } from '@/common/components/buttons/Touchable';
import { UserRow } from '@/common/components/people/UserRow';
import { useBackButton } from '@/common/components/hooks/useBackButton';
import { keepFocus } from '@/platform/keyboard/keepFocus';
import { getFullName } from '@/src/core/getFullName';
import type { ChatUser } from '../../data/types';
import { AttachementComponent } from '../../messages/AttachementComponent';
import { caretAfter, completeMention, findMention } from './mentions';
import { richMessageBarStyles } from './RichMessageBar.styles';

type Props = Omit<ComponentProps<typeof MessageBar>, 'inputProps'> & {
  /** The members who can be mentioned. */
  items: readonly ChatUser[];
  /** The message that the user replies to. */
  replyTo?: { messageId: string };
  cancelReply: () => void;
  fieldRef: Ref<TextInputInstance>;
};

type Selection = { start: number; end: number };

/** The message bar with mentions: typing "@" suggests the conversation's members. */
export function RichMessageBar({
  value,
  onChange,
  items,
  replyTo,
  cancelReply,
  attachements,
  fieldRef,
  ...rest
}: Props) {
  const [selection, setSelection] = useState<Selection>({ start: 0, end: 0 });
  /** Forces the caret to this position after the user picks a mention. Undefined at all other times. */
  const [forced, setForced] = useState<Selection>();
  const [dismissedAt, setDismissedAt] = useState<number>();
  const mention = findMention(value, selection.end, items);
  if (!mention && dismissedAt !== undefined) setDismissedAt(undefined);
  const isOffering = mention !== undefined && mention.start !== dismissedAt;
  useBackButton(isOffering, () => setDismissedAt(mention?.start));

  function change(text: string) {
    // Compute the caret here: some platforms fire `onSelectionChange` late or not at all.
    const caret = caretAfter(value, text);
    setSelection({ start: caret, end: caret });
    setForced(undefined);
    onChange(text);
  }

  function pick(member: ChatUser) {
    const { text, caret } = completeMention(value, mention!, member);
    onChange(text);
    setForced({ start: caret, end: caret });
    setSelection({ start: caret, end: caret });
  }

  const sheet = richMessageBarStyles.style;
  return (
    <View>
      {isOffering && (
        <View style={sheet.card}>
          <FlatList
            data={mention.candidates}
            keyExtractor={({ userId }) => userId}
            keyboardShouldPersistTaps="always"
            bounces={false}
            renderItem={({ item }) => (
              <Touchable
                {...keepFocus}
                accessibilityLabel={getFullName(item)}
                onPress={() => pick(item)}
                style={sheet.member}
              >
                <UserRow userId={item.userId} />
              </Touchable>
            )}
          />
        </View>
      )}
      <MessageBar
        {...rest}
        value={value}
        onChange={change}
        attachements={
          <>
            {attachements}
            {replyTo && (
              <View style={sheet.reply}>
                <AttachementComponent messageId={replyTo.messageId} onCancel={cancelReply} />
              </View>
            )}
          </>
        }
        inputProps={{
          ref: fieldRef,
          selection: forced,
          onSelectionChange({ nativeEvent }) {
            setForced(undefined);
            setSelection(nativeEvent.selection);
          },
        }}
      />
    </View>
  );
}
