import { Text } from 'react-native';
import { Icon } from '@/common/components/icons/Icon';
import { Touchable } from '@/common/components/buttons/Touchable';
import { LinearGradient } from '@/platform/views/LinearGradient';
import { useLocalize } from '@/src/state/storeHooks';
import { quizStyles } from './quiz.styles';

const RIGHT = ['rgb(0, 209, 137)', 'rgb(125, 249, 137)'] as const;
const WRONG = ['rgb(255, 72, 78)', 'rgb(255, 72, 78)'] as const;
const WHITE = ['white', 'white'] as const;
const FAINT_GREY = ['rgba(42, 42, 42, 0.1)', 'rgba(42, 42, 42, 0.1)'] as const;
const LEFT = { x: 0, y: 0.5 };
const END = { x: 1, y: 0.5 };

type Props = {
  label: string;
  isRight: boolean;
  /** White text, for a button on an image. */
  isWhite?: boolean;
  isChosen: boolean;
  /** True once any answer is chosen: the correct answers are highlighted and the button is disabled. */
  isOver: boolean;
  onPress: () => void;
};

/** The button for one quiz answer. */
export function AnimatedButton({ label, isRight, isWhite = false, isChosen, isOver, onPress }: Props) {
  const t = useLocalize();
  const sheet = quizStyles.style;
  const isMarked = isOver && (isRight || isChosen);
  const colors = !isMarked ? (isWhite ? FAINT_GREY : WHITE) : isRight ? RIGHT : WRONG;
  return (
    <Touchable
      accessibilityLabel={isMarked ? `${label}, ${t(isRight ? 'answer_is_right' : 'answer_is_wrong')}` : label}
      aria-checked={isChosen}
      accessibilityRole="radio"
      disabled={isOver}
      onPress={onPress}
      style={sheet.answer}
    >
      <LinearGradient colors={colors} start={LEFT} end={END} style={sheet.answerFill}>
        <Text style={[sheet.answerText, (isChosen || (isWhite && !isMarked)) && sheet.white]}>{label}</Text>
        {isMarked && (
          <Icon icon={isRight ? 'ok' : 'close'} size={14} style={[sheet.answerMark, isChosen && sheet.white]} />
        )}
      </LinearGradient>
    </Touchable>
  );
}
