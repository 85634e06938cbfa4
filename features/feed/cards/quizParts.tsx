import { useEffect, useRef, useState } from 'react';
import { Text, View, type ViewInstance } from 'react-native';
import { ENTRY_HEADING } from '@/common/components/text/heading';
import { ImageOpti } from '@/common/components/pictures/ImageOpti';
import { SecondaryButton } from '@/common/components/buttons/SecondaryButton';
import { Touchable } from '@/common/components/buttons/Touchable';
import { focusForKeyboardUser } from '@/platform/keyboard/dialogFocus';
import { LinearGradient } from '@/platform/views/LinearGradient';
import { useLocalize } from '@/src/state/storeHooks';
import { quizStyles } from './quiz.styles';

type CardPicture = { url?: string; legend?: string };
/** One answer option of a quiz card. If chosen, the whole object is sent to the server, including unknown fields. */
export type QuizAnswer = { title?: string; isTrue?: unknown; message?: string };
/** The answer that the user chose. `index` is its position among the options, if the back end stored it. */
export type ChosenAnswer = QuizAnswer & { index?: number };
export type QuizData = {
  question?: string;
  answers?: readonly QuizAnswer[];
  image?: CardPicture;
  endImage?: CardPicture;
  emojiIfTrue?: string;
  emojiIfFalse?: string;
  endMessage?: string;
};

const SHADE = ['transparent', 'rgba(0, 0, 0, 0.42)'] as const;

export function QuizPicture({ picture }: { picture?: CardPicture }) {
  const sheet = quizStyles.style;
  if (!picture?.url && !picture?.legend) return null;
  const legend = (
    <LinearGradient colors={SHADE} style={sheet.shade}>
      <Text style={sheet.legend}>{picture.legend}</Text>
    </LinearGradient>
  );
  if (!picture.url) return <View style={sheet.legendAlone}>{legend}</View>;
  return (
    <ImageOpti.Background source={{ uri: picture.url }} format="card" style={sheet.picture}>
      {legend}
    </ImageOpti.Background>
  );
}

type QuestionProps = { data?: QuizData; answer?: ChosenAnswer; onAnswer: (answer: QuizAnswer, index: number) => void };

/** The question and its answers. Once the user has answered, the correct answer is highlighted. */
export function QuizQuestion({ data, answer, onAnswer }: QuestionProps) {
  const [pressed, setPressed] = useState<number>();
  const answers = Array.isArray(data?.answers) ? (data.answers as readonly (QuizAnswer | null)[]) : [];
  const right = answers.findIndex((each) => each?.isTrue);
  const isKnown = answer?.index !== undefined;
  const sheet = quizStyles.style;
  function markOf(index: number) {
    if (isKnown && index === right) return sheet.right;
    if (isKnown && index === answer.index) return sheet.wrong;
    return index === pressed ? sheet.pressed : undefined;
  }
  return (
    <View style={sheet.question}>
      <Text {...ENTRY_HEADING} style={sheet.title}>
        {data?.question}
      </Text>
      <View accessibilityRole="radiogroup" accessibilityLabel={data?.question}>
        {/* Null entries are not filtered out, because the back end identifies an answer by its index. */}
        {answers.map(
          (each, index) =>
            each && (
              <Touchable
                // oxlint-disable-next-line react/no-array-index-key -- answers have no id
                key={index}
                accessibilityRole="radio"
                accessibilityLabel={each.title}
                aria-checked={answer?.index === index}
                disabled={answer !== undefined}
                onPress={() => {
                  setPressed(index);
                  onAnswer(each, index);
                }}
                style={sheet.answer}
              >
                <View style={[sheet.mark, markOf(index)]}>{isKnown && <View style={sheet.dot} />}</View>
                <Text style={sheet.answerText}>{each.title}</Text>
              </Touchable>
            ),
        )}
      </View>
    </View>
  );
}

type EndProps = { data?: QuizData; answer?: ChosenAnswer; minHeight?: number; onClose?: () => void };

/** The back of the quiz card: whether the answer was correct, and why. */
export function QuizEnd({ data, answer, minHeight, onClose }: EndProps) {
  const t = useLocalize();
  const end = useRef<ViewInstance>(null);
  // The answer that had the focus is gone.
  useEffect(() => focusForKeyboardUser(end.current), []);
  const emoji = answer?.isTrue ? data?.emojiIfTrue : data?.emojiIfFalse;
  const sheet = quizStyles.style;
  return (
    <View ref={end} tabIndex={-1} style={[sheet.end, { minHeight }]}>
      {emoji ? <Text style={sheet.emoji}>{emoji}</Text> : null}
      <Text accessibilityRole="alert" accessibilityLiveRegion="polite" style={sheet.message}>
        {answer?.message}
      </Text>
      <Text style={sheet.closing}>{data?.endMessage}</Text>
      {onClose && <SecondaryButton label={t('got_it')} onPress={onClose} style={sheet.button} />}
    </View>
  );
}
