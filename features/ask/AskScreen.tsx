import { useEffect, useEffectEvent, useRef, useState } from 'react';
import { View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { AnimatedFlatList, type AnimatedFlatListRef } from '@/common/components/lists/AnimatedFlatList';
import { MessageBar } from '@/common/components/messages/MessageBar';
import { PageView } from '@/common/components/page/PageView';
import { useTemplates } from '@/common/components/templates';
import * as me from '@/features/people/data/me';
import * as meProfile from '@/features/people/data/meProfile';
import { KeyboardSpace } from '@/platform/keyboard/KeyboardSpace';
import type { ScreenProps } from '@/src/services/navigation/featureNavigation';
import { useAppDispatch, useLocalize, useSelect } from '@/src/state/storeHooks';
import { askStyles } from './AskScreen.styles';
import { AskRow } from './AskRow';
import { actions, selectors } from './data/ask';
import { DRAFT, questionForm } from './data/askForms';
import { toAsker } from './data/askMessages';
import type { ChosenTag } from './data/suggestions';
import { MessageTagsBar } from './MessageTagsBar';
import { MessageWritting } from './MessageWritting';

/** `replay` is an earlier question that the screen asks again at once. */
export type AskParams = { replay?: { text: string; tags: readonly ChosenTag[] } };

/** The chat with the question assistant: the user sends a question and its tags, and gets suggestions back. */
export default function AskScreen({ route }: ScreenProps<AskParams>) {
  const dispatch = useAppDispatch();
  const { bottom } = useSafeAreaInsets();
  const list = useRef<AnimatedFlatListRef>(null);
  const messages = useSelect(selectors.messages);
  const lastQuestion = useSelect(selectors.lastQuestion);
  const isTyping = useSelect(selectors.loading);
  const { replay } = route.params ?? {};
  const asker = toAsker(useSelect(me.selectors.userId), useSelect(meProfile.selectors.profile));
  const [footer, setFooter] = useState<'question' | 'subjects'>('question');
  /** After the first question, the input no longer autofocuses: the keyboard would cover the assistant's reply. */
  const [hasAsked, setHasAsked] = useState(false);

  const { getTemplate } = useTemplates();
  useEffect(() => {
    // Preload the components that show the assistant's replies, because a lazy import fails offline.
    for (const kind of ['unsent', 'answerProposal', 'thumbs', 'experts']) void getTemplate('ask', kind).preload?.();
  }, [getTemplate]);
  useEffect(() => {
    dispatch(actions.initAsk());
    return () => dispatch(actions.clearAsk());
  }, [dispatch]);

  function ask(text: string) {
    dispatch(actions.addMessage(text, asker));
    dispatch(actions.loadTagsSuccess([]));
    dispatch(actions.requestLoadTags(text));
    setFooter('subjects');
    list.current?.scrollToEndForce();
  }
  function sendTags(tags: readonly ChosenTag[]) {
    dispatch(actions.sendTags(tags, asker));
    dispatch(questionForm.write(DRAFT));
    setFooter('question');
    setHasAsked(true);
    list.current?.scrollToEndForce();
  }
  /** Goes back from the tag input to the question input, which still holds the draft. */
  function changeQuestion() {
    if (lastQuestion) dispatch(actions.dropQuestion(lastQuestion.messageId));
    setFooter('question');
  }
  const askAgain = useEffectEvent(({ text, tags }: NonNullable<AskParams['replay']>) => {
    // The user may still be choosing tags for another question. Drop that one; its text stays in the input.
    if (footer === 'subjects') changeQuestion();
    dispatch(actions.addMessage(text, asker));
    dispatch(actions.sendTags(tags, asker));
  });
  useEffect(() => {
    // oxlint-disable-next-line react/set-state-in-effect -- the route parameter reports a press on another screen
    if (replay) askAgain(replay);
  }, [replay]);

  const sheet = askStyles.style;
  return (
    <View style={sheet.screen}>
      <AnimatedFlatList
        ref={list}
        alwaysScroll
        flatListProps={{
          data: messages,
          keyExtractor: ({ messageId }) => messageId,
          renderItem: ({ item, index }) => <AskRow message={item} previous={messages[index - 1]} />,
          ListFooterComponent: isTyping ? <MessageWritting /> : undefined,
          contentContainerStyle: sheet.content,
        }}
      />
      <PageView.Ask page="Ask" />
      {footer === 'question' ? (
        <QuestionBar autoFocus={!hasAsked && !replay} onSend={ask} />
      ) : (
        <TagsBar onSend={sendTags} onChangeQuestion={changeQuestion} />
      )}
      <KeyboardSpace inset={bottom} />
    </View>
  );
}

/** The question input. Each button above it shows another kind of suggestion, such as experts to ask. */
function QuestionBar({ autoFocus, onSend }: { autoFocus: boolean; onSend: (text: string) => void }) {
  const dispatch = useAppDispatch();
  const text = useSelect(questionForm.written, DRAFT)?.text ?? '';
  const suggestions = useSelect(selectors.suggestions);
  return (
    <MessageBar
      value={text}
      onChange={(typed) =>
        dispatch(questionForm.write(DRAFT, typed === '' ? undefined : { id: DRAFT, text: typed, tags: [] }))
      }
      onSendPress={onSend}
      showSend={text.trim() !== ''}
      autoFocus={autoFocus}
      placeholder="type_your_question"
      suggestions={suggestions}
      onSuggestionPress={({ messageId }) => {
        dispatch(actions.addMessage(suggestions.find((suggestion) => suggestion.messageId === messageId)!));
        dispatch(actions.setSuggestions(suggestions.filter((suggestion) => suggestion.messageId !== messageId)));
      }}
    />
  );
}

/** The tag input for a question. The tags that the assistant suggests are preselected. */
function TagsBar({
  onSend,
  onChangeQuestion,
}: {
  onSend: (tags: readonly ChosenTag[]) => void;
  onChangeQuestion: () => void;
}) {
  const t = useLocalize();
  const proposed = useSelect(selectors.tags);
  const [chosen, setChosen] = useState<readonly ChosenTag[]>();
  return (
    <MessageTagsBar
      autoFocus
      hint="ask_choose_tag"
      selection={chosen ?? proposed}
      onChange={setChosen}
      onSend={onSend}
      action={{ label: t('ask_change_question'), onPress: onChangeQuestion }}
    />
  );
}
