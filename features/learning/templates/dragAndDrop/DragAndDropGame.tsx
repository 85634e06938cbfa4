/*
 * Runs the playing phase of the game: a question with two zones, and a stack of cards below. When
 * a card is released, `DraggedCard` passes the point to `zoneAt`, which finds the side, and `drop`
 * from `useGame` then judges the card and reports to `score`. Accessibility actions already name a
 * side, so they call `drop` directly and skip the measuring. The views in `areas` link the two
 * halves: the refs in the markup fill it, and `zoneAt` reads it.
 */
import { useRef } from 'react';
import { Text, View, type ViewInstance } from 'react-native';
import { Icon } from '@/common/components/icons/Icon';
import { PageScroll } from '@/common/components/player/PageScroll';
import type { PageTemplateProps } from '@/common/components/player/pageTemplate';
import { useLocalize } from '@/src/state/storeHooks';
import { usePageScore } from '../quiz/usePageScore';
import { answerOf, type Entry, type Side, SIDES } from './cards';
import { CardContent, DraggedCard } from './DraggedCard';
import { dragAndDropStyles } from './dragAndDrop.styles';
import { type DropResult, useGame } from './useGame';

type Props = PageTemplateProps & {
  title?: string;
  /**
   * Needs at least one card, because `useGame` reads the current one without a check. Cards of one
   * question must be neighbours: the game walks this list by the number of drops and takes a new
   * `id` as the next question. With ids 1, 1, 2 it pauses after the second drop.
   */
  entries: readonly Entry[];
  isProgramQuiz: boolean;
  /**
   * Called when the result of the last card has been shown for its full time, not at the drop
   * itself.
   */
  onEnd: () => void;
};

export function DragAndDropGame({ title, entries, isProgramQuiz, onEnd, headerHeight, ...page }: Props) {
  // Receives the number of cards, not of questions, since `useGame` reports one result per
  // accepted drop.
  const score = usePageScore(page, entries.length, isProgramQuiz);
  const { current, isJudging, results, cards, drop } = useGame(entries, score, onEnd);
  // A ref, because storing a view must not cause a render. React sets an entry to null when its
  // view unmounts.
  const areas = useRef<Partial<Record<Side | 'stack', ViewInstance | null>>>({});

  /** The drop zone at a point. The zones are measured on each drop, because they may have moved. */
  async function zoneAt(x: number, y: number) {
    const isInside = (area: Side | 'stack') =>
      new Promise<boolean>((answer) => {
        const view = areas.current[area];
        // A missing view counts as a miss. Without an answer here, the promise would stay open and
        // `Promise.all` below would never finish.
        if (!view) return answer(false);
        // Measures in window coordinates, to match the absolute position that the gesture reports.
        // The edges lie outside: with a left of 20 and a width of 160, an x of 179 is a hit and
        // 180 is not.
        return view.measureInWindow((left, top, width, height) =>
          answer(x > left && x < left + width && y > top && y < top + height),
        );
      });
    const [isLeft, isRight, isStack] = await Promise.all([isInside('left'), isInside('right'), isInside('stack')]);
    // On a small screen, part of a zone can be scrolled behind the stack of cards.
    if (isStack) return undefined;
    return isLeft ? 'left' : isRight ? 'right' : undefined;
  }

  const sheet = dragAndDropStyles.style;
  return (
    <View style={[sheet.game, { paddingTop: headerHeight + 8 }]}>
      {/* Only the question and its zones scroll, so that every card can be dragged to every zone. */}
      <PageScroll isCompact>
        <Text style={sheet.title}>{title}</Text>
        <Text accessibilityRole="header" style={sheet.question}>
          {current.text}
        </Text>
        <View style={sheet.zones}>
          {SIDES.map((side) => (
            <View key={side} style={sheet.side}>
              <Text style={sheet.label}>{answerOf(current, side)?.answer}</Text>
              <View
                ref={(zone) => {
                  areas.current[side] = zone;
                }}
                collapsable={false}
                style={sheet.zone}
              >
                <Text style={sheet.placeholder}>{answerOf(current, side)?.placeholder}</Text>
                {results[side] && <Result result={results[side]} />}
              </View>
            </View>
          ))}
        </View>
      </PageScroll>
      <View
        ref={(stack) => {
          // Measuring needs a real native view, hence `collapsable={false}`: React Native may
          // otherwise flatten a view that serves only for layout.
          areas.current.stack = stack;
        }}
        collapsable={false}
        pointerEvents={isJudging ? 'none' : 'auto'}
        style={sheet.stack}
      >
        {cards.map((card, index) => (
          <DraggedCard
            key={card.place}
            card={card}
            isEven={index % 2 === 0}
            isTop={index === cards.length - 1}
            actions={SIDES.map((side) => ({ name: side, label: answerOf(card.entry, side)?.answer ?? side }))}
            onAction={(side) => drop(card, side as Side)}
            onRelease={async (x, y) => {
              const side = await zoneAt(x, y);
              // An accepted drop takes the card out of `cards`, and so off the stack. A miss
              // leaves the game as it is, and the false returned below makes the card spring back.
              if (side) drop(card, side);
              return side !== undefined;
            }}
          />
        ))}
      </View>
    </View>
  );
}

/**
 * Covers the zone's placeholder with a small copy of the card. The tinted layer comes second, so
 * that its colour and sign lie on top. Its label and live region let a screen reader announce the
 * result, which is otherwise shown just by colour and icon.
 */
function Result({ result: { card, isRight } }: { result: DropResult }) {
  const t = useLocalize();
  const sheet = dragAndDropStyles.style;
  return (
    <>
      <View style={sheet.droppedCard}>
        <CardContent card={card.entry.card} isSmall />
      </View>
      <View
        accessibilityRole="alert"
        accessibilityLabel={t(isRight ? 'answer_is_right' : 'answer_is_wrong')}
        accessibilityLiveRegion="polite"
        style={[sheet.result, isRight ? sheet.right : sheet.wrong]}
      >
        <View style={[sheet.sign, isRight ? sheet.rightSign : sheet.wrongSign]}>
          <Icon icon={isRight ? 'ok' : 'close'} size={16} style={sheet.white} />
        </View>
      </View>
    </>
  );
}
