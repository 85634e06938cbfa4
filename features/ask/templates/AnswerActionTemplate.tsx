import { Text } from 'react-native';
import { Icon } from '@/common/components/icons/Icon';
import { Touchable } from '@/common/components/buttons/Touchable';
import { useRouter } from '@/src/services/navigation/useRouter';
import { actionRowStyles } from './actionRow.styles';
import type { ActionTemplateProps } from './QuestionActionTemplate';

/** A row in a conversation's list of pending tasks: an answer that the user has not read yet. */
export default function AnswerActionTemplate({ item: { refId, title }, closeModal }: ActionTemplateProps) {
  const { deepNavigate } = useRouter();
  const sheet = actionRowStyles.style;
  function open() {
    deepNavigate('question', { questionId: refId });
    closeModal();
  }
  return (
    <Touchable onPress={open} style={[sheet.row, sheet.content]}>
      <Icon icon="comment" size={15} style={sheet.glyph} />
      <Text numberOfLines={2} style={sheet.text}>
        {title}
      </Text>
    </Touchable>
  );
}
