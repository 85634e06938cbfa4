import { memo, useState } from 'react';
import { View } from 'react-native';
import { shallowEqual, useSelector } from 'react-redux';
import { DateText } from '@/common/components/text/DateText';
import { ErrorBoundary } from '@/common/components/page/ErrorBoundary';
import { useLocalize } from '@/src/state/storeHooks';
import { MessageTypes } from '../data/types';
import type { BubbleProps } from './bubbleProps';
import { MessageBody } from './MessageBody';
import { MessageHead, AuthorAvatar } from './MessageHead';
import { messageRowStyles } from './MessageRow.styles';
import { ReadMarks } from './ReadMarks';
import { ResendButton } from './ResendButton';
import { createRowSelector, type RowInputs } from './rowState';
import { SelectionOverlay } from './SelectionOverlay';
import type { MessageAction } from './selection';
import { accessibilityLabelOf } from './accessibilityLabel';
import { TypingIndicator } from './TypingIndicator';

export type ConversationItemProps = RowInputs &
  Pick<
    BubbleProps,
    'isSearching' | 'search' | 'setImageFull' | 'conversationTitle' | 'conversationReference' | 'onSuggestionPress'
  > & {
    isSelected?: boolean;
    /** True while any message is selected: presses then only change the selection. */
    selectionMode?: boolean;
    /** Whether more messages can be selected too. False while the selected message is being edited. */
    isMultiSelection?: boolean;
    /** Enables swipe-to-reply. */
    allowReply?: boolean;
    handleReply?: BubbleProps['replyToMessage'];
    handleSelect?: (id: string, action?: MessageAction, text?: string, isOwner?: boolean) => void;
    onUserPress?: (userId: string) => void;
  };

const doNothing = () => {};

/** A message row: day separator, author, bubble and read receipts. Re-renders only when its own data changes. */
export const ConversationItemConnected = memo(function ConversationItemConnected(props: ConversationItemProps) {
  const {
    isSelected = false,
    selectionMode = false,
    isMultiSelection = false,
    handleReply = doNothing,
    handleSelect = doNothing,
  } = props;
  const [select] = useState(createRowSelector);
  const row = useSelector((state: Parameters<typeof select>[0]) => select(state, props), shallowEqual);
  const t = useLocalize();
  if (!row || (row.message.reference && !row.message.reference.type)) return null;

  const { message, author, isOwner, hasHead, isAlone, readers, typing, isLatest } = row;
  const { sortDate, type } = message;
  const isNotice = type === MessageTypes.NOTIFICATION;
  const label = accessibilityLabelOf(t, row);
  const sheet = messageRowStyles.style;
  return (
    <>
      {row.startsDay && (
        <View style={[sheet.day, row.isOldest && sheet.firstDay, !hasHead && sheet.dayBeforeLine]}>
          <DateText value={sortDate} dayOnly style={sheet.dayText} />
        </View>
      )}
      <View
        style={[
          sheet.message,
          row.isClose && (hasHead ? sheet.closeWithHead : sheet.close),
          isSelected && sheet.selected,
        ]}
      >
        <View aria-hidden={selectionMode} style={sheet.line}>
          {!isOwner && !isAlone && <AuthorAvatar author={hasHead ? author : undefined} onPress={props.onUserPress} />}
          <View style={sheet.column}>
            {hasHead && !isAlone && <MessageHead author={isOwner ? undefined : author} date={sortDate} />}
            <ErrorBoundary>
              <MessageBody
                {...{ message, t, isOwner, label }}
                config={row.config}
                firstName={row.firstName}
                isSearching={props.isSearching}
                search={props.search}
                setImageFull={props.setImageFull}
                conversationTitle={props.conversationTitle}
                conversationReference={props.conversationReference}
                onSuggestionPress={props.onSuggestionPress}
                canSwipe={Boolean(props.allowReply) && !isNotice}
                isLocked={selectionMode}
                mark={isMultiSelection && !isNotice ? (isSelected ? 'chosen' : 'empty') : undefined}
                replyToMessage={handleReply}
                handleSelect={(id, action, text) => handleSelect(id, action, text, isOwner)}
              />
            </ErrorBoundary>
            {row.canResend && <ResendButton message={message} />}
            {(isLatest || readers.length > 0) && <ReadMarks {...{ message, readers, isOwner, isLatest }} />}
          </View>
        </View>
        {typing.length > 0 && <TypingIndicator userIds={typing} />}
        {selectionMode && (
          <SelectionOverlay
            {...{ label, isSelected }}
            onPress={
              (isSelected || isMultiSelection) && !isNotice
                ? () => handleSelect(props.messageId, undefined, undefined, isOwner)
                : undefined
            }
          />
        )}
      </View>
    </>
  );
});
