import { use } from 'react';
import { Text, View } from 'react-native';
import { FeedBar } from '@/common/components/documents/FeedBar';
import { Icon } from '@/common/components/icons/Icon';
import { MessageMenu } from '@/common/components/popover/messageMenu';
import { OptionsPopoverModal } from '@/common/components/popover/OptionsPopoverModal';
import { usePopover } from '@/common/components/popover/usePopover';
import { SecondaryButton } from '@/common/components/buttons/SecondaryButton';
import { NOT_ACCESSIBLE, Touchable } from '@/common/components/buttons/Touchable';
import { UserCard } from '@/common/components/people/UserCard';
import type { ChatMessage } from '@/features/chat/data/types';
import type { Thumb } from '@/features/content/data/types';
import * as me from '@/features/people/data/me';
import { copyText } from '@/platform/system/clipboard';
import { lightHaptic } from '@/platform/system/haptics';
import { useRouter } from '@/src/services/navigation/useRouter';
import { useLocalize, useSelect } from '@/src/state/storeHooks';
import { answerDraft, isAnswerPending, isHandedOver } from '../data/askChanges';
import { useQuestionCommands } from '../useQuestionCommands';
import { questionMessageStyles } from './questionMessage.styles';
import { useAskedQuestion } from './useAskedQuestion';

type Props = {
  refId: string;
  isOwner?: boolean;
  /** Translation key of the caption above the message. The sender sees the text of `<key>_owner` instead. */
  optionalText?: string | null;
  message: ChatMessage;
};

/** The chat message for a question: a plain bubble for its author, a card for everyone else. */
export default function QuestionMessageTemplate({ refId, isOwner = false, optionalText, message }: Props) {
  const t = useLocalize();
  const myId = useSelect(me.selectors.userId);
  const question = useAskedQuestion(refId);
  if (!question) return null;
  const sheet = questionMessageStyles.style;
  const text = optionalText && t(isOwner ? `${optionalText}_owner` : optionalText);
  return (
    <View style={[sheet.column, isOwner && sheet.ownColumn]}>
      {text ? <Text style={sheet.side}>{text}</Text> : null}
      {question.author?.userId === myId ? (
        <Text style={sheet.sent}>{question.title}</Text>
      ) : (
        <QuestionCard question={question} isOwner={isOwner} message={message} />
      )}
    </View>
  );
}

function QuestionCard({ question, isOwner, message }: { question: Thumb; isOwner: boolean; message: ChatMessage }) {
  const t = useLocalize();
  const { deepNavigate } = useRouter();
  const myId = useSelect(me.selectors.userId);
  const { docId, title, author, answers, recipient, updateDate } = question;
  const isWaiting = !answers?.length;
  const isForMe = isWaiting && recipient?.userId === myId;
  const isFromAuthor = author?.userId === message.user?.userId;
  const hasDraft = useSelect(answerDraft.written, docId) !== undefined;
  const hasAnswered = useSelect(isAnswerPending, docId);
  const hasDeclined = useSelect(isHandedOver, docId);
  let button = { label: 'read', onPress: () => deepNavigate('question', { questionId: docId }) };
  if (isForMe && !hasDeclined)
    button = { label: hasDraft ? 'answer_go_on' : 'answer', onPress: () => deepNavigate('answer', { refId: docId }) };
  const { ref, open, menuElement } = useQuestionMenu(question, isWaiting, message);
  const sheet = questionMessageStyles.style;
  return (
    <View ref={ref} collapsable={false} style={[sheet.card, isOwner && sheet.ownCard]}>
      <Touchable {...NOT_ACCESSIBLE} activeOpacity={1} onLongPress={open}>
        {/* Narrow screens have no room for both the date and the "pending" label. */}
        <FeedBar docId={docId} date={isWaiting ? undefined : updateDate} pending={isWaiting} />
        <View style={sheet.texts}>
          <Text style={sheet.title}>{title}</Text>
          {!isFromAuthor && <UserCard data={author} />}
          {(hasAnswered || hasDeclined) && (
            <Text style={sheet.side}>{t(hasDeclined ? 'question_decline_unsent' : 'answer_unsent')}</Text>
          )}
          <View style={sheet.buttons}>
            <SecondaryButton label={t(button.label)} onPress={button.onPress} />
            {isForMe && (
              <Touchable accessibilityLabel={t('question_options')} onPress={open} style={sheet.more}>
                <Icon icon="more-horizontal" size={20} style={sheet.moreGlyph} />
              </Touchable>
            )}
          </View>
        </View>
      </Touchable>
      {menuElement}
    </View>
  );
}

/** The question's context menu, opened by a long press or by the "…" button that the expert sees. */
function useQuestionMenu(question: Thumb, isWaiting: boolean, { conversationId, messageId }: ChatMessage) {
  const t = useLocalize();
  const { ref, open, close, popover } = usePopover();
  const ofMessage = use(MessageMenu)?.rows() ?? [];
  const { transfer, reject } = useQuestionCommands(question, conversationId, messageId);
  const rows = [
    { key: 'copy', icon: 'copy', label: t('message_copy_text'), act: () => copyText(question.title) },
    { key: 'transfer', icon: 'transfer', label: t('message_transfer_question'), act: isWaiting ? transfer : undefined },
    { key: 'reject', icon: 'close', label: t('message_reject_question'), act: isWaiting ? reject : undefined },
  ] as const;
  const opts = rows.flatMap(({ act, ...row }) => {
    if (!act) return [];
    const action = () => {
      close();
      act();
    };
    return [{ ...row, action }];
  });
  return {
    ref,
    open() {
      lightHaptic();
      open();
    },
    menuElement: popover.elementInfo && <OptionsPopoverModal {...popover} opts={[...opts, ...ofMessage]} />,
  };
}
