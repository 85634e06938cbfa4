import { useEffect, useEffectEvent, useState } from 'react';
import { ScrollView, Text, TextInput, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { Page } from '@/common/components/page/Page';
import { SecondaryButton } from '@/common/components/buttons/SecondaryButton';
import { MUTED_TEXT_COLOR } from '@/common/components/theme/mutedTextColor';
import { UserCard } from '@/common/components/people/UserCard';
import { useFieldAfterMenu } from '@/common/components/popover/useFieldAfterMenu';
import type { Thumb } from '@/features/content/data/types';
import * as me from '@/features/people/data/me';
import { KeyboardSpace } from '@/platform/keyboard/KeyboardSpace';
import type { ScreenProps } from '@/src/services/navigation/featureNavigation';
import { useRouter } from '@/src/services/navigation/useRouter';
import * as navigation from '@/src/state/navigation';
import { useAppDispatch, useLocalize, useSelect } from '@/src/state/storeHooks';
import { AnswerPermissions } from './AnswerPermissions';
import { answerStyles } from './AnswerScreen.styles';
import * as answerPermissions from './data/answerPermissions';
import { answerDraft, type WrittenAnswer } from './data/askChanges';
import * as ci from './data/ci';
import { useQuestion } from './data/useQuestion';
import { MessageTagsBar } from './MessageTagsBar';
import { QuestionGone } from './QuestionGone';

const EMPTY_ANSWER: WrittenAnswer = { answer: '', tags: [] };

/** The screen where an expert writes an answer, then chooses who may read it. */
export default function AnswerScreen({ route }: ScreenProps<{ refId?: string }>) {
  const t = useLocalize();
  const dispatch = useAppDispatch();
  const { goBack } = useRouter();
  const { questionId, question, state, isGone, load } = useQuestion(String(route.params?.refId ?? ''));
  const written = useSelect(answerDraft.written, questionId) ?? EMPTY_ANSWER;
  const hasChoice = useSelect(answerPermissions.selectors.hasChoice);
  const [isChoosingReaders, setChoosingReaders] = useState(false);
  const isLast = isChoosingReaders || !hasChoice;
  useRedirectToQuestion(route.key, question);
  const start = useEffectEvent(() => dispatch(answerPermissions.actions.start(written.readers)));
  useEffect(() => start(), [questionId]);
  const readers = useSelect(answerPermissions.selectors.access);
  const keepReaders = useEffectEvent(() => dispatch(answerDraft.write(questionId, { ...written, readers })));
  useEffect(() => {
    if (isChoosingReaders && readers) keepReaders();
  }, [isChoosingReaders, readers]);

  function handleNext() {
    if (!isLast) return setChoosingReaders(true);
    dispatch(ci.actions.requestAnswerQuestion(questionId, written.answer, written.tags));
    return goBack();
  }
  if (isGone) return <QuestionGone />;
  return (
    <Page
      state={state}
      onRetry={load}
      onBack={isChoosingReaders ? () => setChoosingReaders(false) : undefined}
      right={
        question && (
          <SecondaryButton
            label={t(isLast ? 'answer' : 'next')}
            enabled={written.answer.trim() !== '' && written.tags.length > 0}
            onPress={handleNext}
          />
        )
      }
    >
      {isChoosingReaders ? (
        <AnswerPermissions />
      ) : (
        question && (
          <AnswerQuestionTemplate
            question={question}
            written={written}
            onChange={(changed) => dispatch(answerDraft.write(questionId, changed))}
          />
        )
      )}
    </Page>
  );
}

/** Redirects to the question screen if the user wrote the question or has already answered it. */
function useRedirectToQuestion(routeKey: string, question: Thumb | undefined) {
  const dispatch = useAppDispatch();
  const myId = useSelect(me.selectors.userId);
  const isReader =
    question !== undefined && [question, ...(question.answers ?? [])].some(({ author }) => author?.userId === myId);
  const questionId = question?.docId;
  useEffect(() => {
    if (isReader) dispatch(navigation.actions.replace(routeKey, undefined, 'question', { questionId }));
  }, [isReader, questionId, routeKey, dispatch]);
}

type Props = { question: Thumb; written: WrittenAnswer; onChange: (written: WrittenAnswer | undefined) => void };

function AnswerQuestionTemplate({ question, written, onChange }: Props) {
  const t = useLocalize();
  const { bottom } = useSafeAreaInsets();
  const [isWriting, setWriting] = useState(false);
  // The question may have been chosen in the conversation's list of pending tasks, which is still closing.
  const field = useFieldAfterMenu(true);
  const write = (changed: WrittenAnswer) =>
    onChange(changed.answer === '' && changed.tags.length === 0 ? undefined : changed);
  const sheet = answerStyles.style;
  return (
    <View style={sheet.screen}>
      <ScrollView keyboardShouldPersistTaps="handled" style={sheet.scroll} contentContainerStyle={sheet.content}>
        <UserCard data={question.author} />
        <Text accessibilityRole="header" style={sheet.title}>
          {question.title}
        </Text>
        <TextInput
          ref={field}
          multiline
          value={written.answer}
          onChangeText={(answer) => write({ ...written, answer })}
          onFocus={() => setWriting(true)}
          onBlur={() => setWriting(false)}
          accessibilityLabel={t('answer_write')}
          placeholder={t('answer_write')}
          placeholderTextColor={MUTED_TEXT_COLOR}
          style={sheet.field}
        />
      </ScrollView>
      <MessageTagsBar
        hint="answer_choose_tag"
        selection={written.tags}
        onChange={(tags) => write({ ...written, tags })}
        isCollapsed={isWriting}
      />
      <KeyboardSpace inset={bottom} />
    </View>
  );
}
