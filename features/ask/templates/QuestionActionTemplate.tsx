import { Animated, Text } from 'react-native';
import { CellWrapper } from '@/common/components/lists/CellWrapper';
import { Icon, type IconName } from '@/common/components/icons/Icon';
import { Touchable } from '@/common/components/buttons/Touchable';
import type { SetSwipeable } from '@/common/components/lists/useOneOpenRow';
import * as conversation from '@/features/chat/data/conversation';
import type { ConversationAction } from '@/features/chat/data/types';
import { useRouter } from '@/src/services/navigation/useRouter';
import { useLocalize, useSelect } from '@/src/state/storeHooks';
import { isAnswerPending } from '../data/askChanges';
import { ALL_MESSAGES } from '../data/ci';
import { useQuestionCommands } from '../useQuestionCommands';
import { actionRowStyles } from './actionRow.styles';
import { useAskedQuestion } from './useAskedQuestion';

export type ActionTemplateProps = { item: ConversationAction; closeModal: () => void; setSwipeable?: SetSwipeable };

const BUTTON_WIDTH = 60;

/** A row in a conversation's list of pending tasks: a question to answer. Swiping left reveals transfer and reject. */
export default function QuestionActionTemplate({
  item: { refId, title },
  closeModal,
  setSwipeable,
}: ActionTemplateProps) {
  const t = useLocalize();
  const { deepNavigate } = useRouter();
  const conversationId = useSelect(conversation.selectors.conversationId) ?? undefined;
  const question = useAskedQuestion(refId ?? '');
  const { transfer, reject } = useQuestionCommands(
    { docId: refId ?? '', author: question?.author },
    conversationId,
    ALL_MESSAGES,
  );
  const isPending = useSelect(isAnswerPending, refId ?? '');
  const open = () =>
    question?.answers?.length ? deepNavigate('question', { questionId: refId }) : deepNavigate('answer', { refId });

  const andClose = (act: () => void) => () => {
    act();
    closeModal();
  };
  const commands = [
    { name: 'message_reject_question', icon: 'close', act: andClose(reject), isStrong: true },
    ...(transfer
      ? [{ name: 'message_transfer_question', icon: 'transfer', act: andClose(transfer), isStrong: false } as const]
      : []),
  ] as const;
  const sheet = actionRowStyles.style;
  return (
    <CellWrapper
      noOvershoot
      setSwipeable={setSwipeable}
      onPress={andClose(open)}
      renderRightActions={(offset) =>
        commands.map((command) => (
          <SwipedButton key={command.name} {...command} label={t(command.name)} offset={offset} />
        ))
      }
      accessibilityActions={commands.map(({ name }) => ({ name, label: t(name) }))}
      onAccessibilityAction={({ nativeEvent }) => commands.find(({ name }) => name === nativeEvent.actionName)?.act()}
      style={sheet.row}
      contentStyle={[sheet.content, sheet.inCell]}
    >
      <Icon icon="time" size={15} style={sheet.glyph} />
      <Text numberOfLines={2} style={sheet.text}>
        {title}
      </Text>
      {isPending && <Text style={sheet.note}>{t('answer_unsent')}</Text>}
    </CellWrapper>
  );
}

type ButtonProps = { icon: IconName; label: string; act: () => void; isStrong: boolean; offset: Animated.Value };

function SwipedButton({ icon, label, act, isStrong, offset }: ButtonProps) {
  const sheet = actionRowStyles.style;
  const translateX = offset.interpolate({
    inputRange: [-BUTTON_WIDTH, 0],
    outputRange: [0, BUTTON_WIDTH],
    extrapolate: 'clamp',
  });
  return (
    <Animated.View style={{ transform: [{ translateX }] }}>
      <Touchable
        accessibilityLabel={label}
        onPress={act}
        style={[sheet.button, { width: BUTTON_WIDTH }, isStrong && sheet.strong]}
      >
        <Icon icon={icon} size={22} style={[sheet.buttonGlyph, isStrong && sheet.strongGlyph]} />
      </Touchable>
    </Animated.View>
  );
}
