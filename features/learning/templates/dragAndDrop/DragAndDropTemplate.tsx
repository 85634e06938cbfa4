import { useEffect, useState } from 'react';
import { View } from 'react-native';
import { usePageLook } from '@/common/components/player/PageSlot';
import type { PageTemplateProps } from '@/common/components/player/pageTemplate';
import { GameCover } from '../quiz/GameCover';
import { quizStyles } from '../quiz/quiz.styles';
import type { Lesson } from '../../data/catalogue';
import type { DragAndDropData, Entry } from './cards';
import { DragAndDropGame } from './DragAndDropGame';

/** The delay before a finished game resets to its start screen, so that the page has slid out of view first. */
const RESET_DELAY_MS = 300;

/** A game in which cards are dragged to a left or a right zone. It can be replayed. */
export default function DragAndDropTemplate(props: PageTemplateProps<DragAndDropData | undefined, Lesson>) {
  const { data = {}, pageWidth, pageHeight, headerHeight, subPageIndex, onNext } = props;
  const entries = Array.isArray(data.questions) ? (data.questions as readonly Entry[]) : [];
  const [state, setState] = useState<'cover' | 'playing' | 'over'>('cover');
  const [isDone, setDone] = useState(false);
  usePageLook({
    header: state === 'cover' ? 1 : 0,
    hidesFooter: true,
    isLocked: !isDone,
    blocksSwipe: state === 'playing',
  });
  useEffect(() => {
    if (state !== 'over') return undefined;
    const timer = setTimeout(() => setState('cover'), RESET_DELAY_MS);
    return () => clearTimeout(timer);
  }, [state]);

  function end() {
    setState('over');
    setDone(true);
    if (subPageIndex !== -1) onNext();
  }
  return (
    <View style={[quizStyles.style.page, { width: pageWidth, height: pageHeight }]}>
      {state === 'cover' ? (
        <GameCover
          data={{ ...data, background: data.image }}
          lesson={props.lesson}
          headerHeight={headerHeight}
          onPlay={() => (entries.length > 0 ? setState('playing') : end())}
        />
      ) : (
        <DragAndDropGame
          {...props}
          title={data.title}
          entries={entries}
          isProgramQuiz={Boolean(data.isProgramQuiz)}
          onEnd={end}
        />
      )}
    </View>
  );
}
