import { useState } from 'react';
import { Text, useWindowDimensions, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { shallowEqual, useSelector } from 'react-redux';
import { Page } from '@/common/components/page/Page';
import { DocumentFooter } from '@/common/components/player/DocumentFooter';
import { DocumentHeader } from '@/common/components/player/DocumentHeader';
import { Pager } from '@/common/components/player/Pager';
import { usePager } from '@/common/components/player/usePager';
import { SecondaryButton } from '@/common/components/buttons/SecondaryButton';
import { TemplateSlot } from '@/common/components/templates';
import type { Thumb } from '@/features/content/data/types';
import * as me from '@/features/people/data/me';
import type { ScreenProps } from '@/src/services/navigation/featureNavigation';
import { useRouter } from '@/src/services/navigation/useRouter';
import { useAppDispatch, useLocalize, useSelect } from '@/src/state/storeHooks';
import { correctionDraft, isAnswerPending, isHandedOver, pendingCorrection } from './data/askChanges';
import { actions } from './data/ci';
import { useQuestion } from './data/useQuestion';
import { QuestionGone } from './QuestionGone';
import { questionStyles } from './QuestionScreen.styles';

const FOOTER_HEIGHT = 60;
const HEADER_HEIGHT = 64;

/** A question with its answers, laid out as an article. */
export default function QuestionScreen({ route }: ScreenProps<{ questionId?: string }>) {
  const { question, state, isGone, load } = useQuestion(String(route.params?.questionId ?? ''));
  if (question) return <QuestionView question={question} />;
  return isGone ? <QuestionGone /> : <Page state={state} onRetry={load} />;
}

function QuestionView({ question }: { question: Thumb }) {
  const { width, height } = useWindowDimensions();
  const { top, bottom } = useSafeAreaInsets();
  const { goBack } = useRouter();
  const { docId, title, author, updateDate } = question;
  const answers = useShownAnswers(question);
  const isWaiting = answers.length === 0;
  const [statusHeight, setStatusHeight] = useState(0);
  const pager = usePager({ pages: [{ key: docId }] });
  const page = {
    data: { content: [{ type: 'text', theme: 'title', content: title }, ...answers] },
    byline: { title, author, date: isWaiting ? updateDate : '' },
    pageWidth: width,
    pageHeight: height,
    headerHeight: top + HEADER_HEIGHT,
    footerHeight: bottom + FOOTER_HEIGHT + (isWaiting ? statusHeight : 0),
    subPageIndex: 0,
  };
  return (
    <View style={questionStyles.style.screen}>
      <Pager pager={pager} renderPage={() => <TemplateSlot category="insight" name="ArticleTemplate" props={page} />} />
      <DocumentHeader pager={pager} hasProgress={false} onClose={goBack} />
      {isWaiting && <UnansweredStatus question={question} bottom={bottom + FOOTER_HEIGHT} onHeight={setStatusHeight} />}
      <DocumentFooter pager={pager} docId={docId} share={{ id: docId }} />
    </View>
  );
}

type Root = Parameters<typeof pendingCorrection>[0];

/** The answers to show. A correction is shown at once, even if it has not been sent yet. */
function useShownAnswers({ docId, answers }: Thumb) {
  const dispatch = useAppDispatch();
  const held = answers ?? [];
  const select =
    <Value,>(read: (state: Root, answerId: string) => Value) =>
    (state: Root) =>
      held.map(({ answerId }) => read(state, answerId));
  const pending = useSelector(select(pendingCorrection), shallowEqual);
  const drafts = useSelector(select(correctionDraft.written), shallowEqual);
  return held.map((answer, index) => {
    const title = pending[index] ?? answer.title;
    const { text: draft, from = title } = drafts[index] ?? {};
    return {
      type: 'user',
      content: {
        author: answer.author,
        answer: {
          ...answer,
          title,
          draft: from === title ? draft : undefined,
          isSending: pending[index] !== undefined,
        },
      },
      onWrite: (text: string | undefined) =>
        dispatch(correctionDraft.write(answer.answerId, text === undefined ? undefined : { text, from: title })),
      onSave: (_answer: unknown, text: string) => dispatch(actions.updateAnswer(answer, text, docId)),
    };
  });
}

type StatusProps = { question: Thumb; bottom: number; onHeight: (height: number) => void };

/** The status box of an unanswered question, with a button to answer it or to ask it again. */
function UnansweredStatus({ question, bottom, onHeight }: StatusProps) {
  const t = useLocalize();
  const { deepNavigate } = useRouter();
  const myId = useSelect(me.selectors.userId);
  const { docId, title, author, recipient } = question;
  const isMine = author?.userId === myId;
  const isPending = useSelect(isAnswerPending, docId);
  const isForMe = !useSelect(isHandedOver, docId) && recipient?.userId === myId;
  const isUnassigned = isMine && !recipient;
  const sheet = questionStyles.style;
  let text = 'question_waiting';
  if (isPending) text = 'answer_unsent';
  else if (isForMe) text = 'question_for_you';
  else if (isMine) text = isUnassigned ? 'question_with_nobody' : 'question_mine_waiting';
  return (
    <View onLayout={({ nativeEvent }) => onHeight(nativeEvent.layout.height)} style={[sheet.state, { bottom }]}>
      <Text style={sheet.stateText}>{t(text)}</Text>
      {isForMe && !isPending && (
        <SecondaryButton label={t('answer')} onPress={() => deepNavigate('answer', { refId: docId })} />
      )}
      {isUnassigned && (
        <SecondaryButton
          label={t('ask_again')}
          onPress={() => deepNavigate('ask', { replay: { text: title, tags: [] } })}
        />
      )}
    </View>
  );
}
