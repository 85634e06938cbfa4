import { LegendList, type LegendListRef } from '@legendapp/list/react-native';
import { type Ref, useEffect, useEffectEvent, useImperativeHandle, useRef, useState } from 'react';
import { View } from 'react-native';
import { useLocalize, useSelect, useAppDispatch } from '@/common/components/connected';
import { HeldWhenCovered } from '@/common/components/page/HeldWhenCovered';
import { Loader } from '@/common/components/page/Loader';
import { ShortText } from '@/common/components/text/ShortText';
import { listKeyboard } from '@/platform/keyboard/listKeyboard';
import * as network from '@/src/state/network';
import * as conversation from '../../data/conversation';
import { actions, selectors } from '../../data/conversations';
import { DayChip } from './DayChip';
import { EmptyRoom } from './EmptyRoom';
import { InitialMessages } from './InitialMessages';
import { JumpButton } from './JumpButton';
import { MessageInRoom } from './MessageInRoom';
import { messageListStyles } from './MessageList.styles';
import type { Row } from './rows';
import { SpokenNews } from './SpokenNews';
import { type Target, useJump } from './useJump';
import { useNewsCount } from './useNewsCount';
import { usePaging } from './usePaging';
import { useStayAtEnd, useStayAtNewest } from './useStayAtEnd';

export type MessageListRef = { scrollToEnd: () => void };

type Props = {
  ref?: Ref<MessageListRef>;
  conversationId: string;
  rows: readonly Row[];
  target: Target | undefined;
  /** The list has opened, with the row of this number on top. */
  onReady: (rows: readonly Row[], firstVisible: number) => void;
};

/** Screens before an end at which the next page is asked for. */
const PAGING = 1.5;
/** Points from the newest message within which the reader sees it. */
const NEAR = 40;
/** Points from the newest message at which the way back is offered. */
const AWAY = 250;
/** Points from which the way back is a jump. */
const FAR = 500;
/** Milliseconds until the list is where it wants to be. */
const SETTLING = 400;
/** Milliseconds that the day shows after the last movement. */
const DAY_SHOWN = 1000;
const ROW_HEIGHT = 90;
/** Points beyond the screen for which rows are drawn; the first look at a room does not wait for them. */
const AHEAD = 250;
const AT_FIRST = 20;

const keyOf = ({ key }: Row) => key;
const renderRow = ({ item, extraData }: { item: Row; extraData: string | undefined }) => (
  <MessageInRoom row={item} isMarked={item.key === extraData} />
);

/**
 * The messages of a room, newest at the bottom. What the reader looks at stays where it is, whatever comes before or
 * after it; only a reader at the end follows the conversation.
 */
export function MessageList({ ref, conversationId, rows, target, onReady }: Props) {
  const dispatch = useAppDispatch();
  const list = useRef<LegendListRef>(null);
  const hasOlder = useSelect(selectors.hasOlderMessages, conversationId);
  const hasNewer = useSelect(selectors.hasNewerMessages, conversationId);
  const {
    rows: shownRows,
    part,
    start,
    markedKey,
    isReady,
    beReady,
    giveUp,
    beginAtEnd,
  } = useJump(list, conversationId, rows, target);
  const loadMore = usePaging(conversationId, rows);
  const [place, setPlace] = useState<'end' | 'near' | 'away'>('end');
  const [isNewestSeen, setNewestSeen] = useState(target === undefined);
  useReading(conversationId, isNewestSeen && !hasNewer);
  const [firstId, setFirstId] = useState<string>();
  const isFirstSeen = useFirstSeen();
  const { hasArrived, letMove, detectMove } = useStayAtEnd(
    list,
    shownRows[0]?.key,
    isReady && !start && !target && !hasNewer,
  );
  const scrolling = useScrolling();
  useStayAtNewest(list, shownRows.at(-1)?.key, isReady && place === 'end' && !hasNewer, scrolling.isActive);
  const isAway = place === 'away' || hasNewer;
  const newsCount = useNewsCount(conversationId, place !== 'end' || hasNewer);

  function goToEnd() {
    giveUp();
    if ((list.current?.getState().distanceFromEnd ?? 0) > FAR) beginAtEnd();
    else void list.current?.scrollToEnd({ animated: true });
  }
  useFollowOwn(rows.at(-1), (isSettled) => {
    const state = list.current?.getState();
    // The list may lose its way to the end while it still finds out how high its rows are.
    const isLeftBehind = isSettled ? !scrolling.isActive && state && state.distanceFromEnd > 1 : !state?.isFollowingEnd;
    if (isLeftBehind) goToEnd();
  });

  function lookAround() {
    const state = list.current?.getState();
    if (!state) return;
    const isAtEnd = state.isFollowingEnd || state.distanceFromEnd < NEAR;
    setNewestSeen(isAtEnd || state.positionAtIndex(shownRows.length - 1) + NEAR < state.scroll + state.scrollLength);
    if (isAtEnd) setPlace('end');
    else setPlace(state.distanceFromEnd > AWAY ? 'away' : 'near');
  }
  // New messages below the reader move nothing that would tell.
  const lookAgain = useEffectEvent(lookAround);
  useEffect(() => {
    const frame = requestAnimationFrame(() => lookAgain());
    return () => cancelAnimationFrame(frame);
  }, [rows]);

  function goToNewest() {
    if (hasNewer) dispatch(actions.showNewestMessages(conversationId));
    else goToEnd();
  }
  useImperativeHandle(ref, () => ({ scrollToEnd: goToNewest }));

  if (rows.length === 0) return <EmptyRoom conversationId={conversationId} />;
  const sheet = messageListStyles.style;
  return (
    <>
      {(isFirstSeen || start) && (
        <HeldWhenCovered>
          <LegendList
            key={part}
            ref={list}
            data={shownRows}
            keyExtractor={keyOf}
            renderItem={renderRow}
            extraData={markedKey}
            estimatedItemSize={ROW_HEIGHT}
            drawDistance={isReady ? AHEAD : AT_FIRST}
            alignItemsAtEnd
            initialScrollAtEnd={!start}
            initialScrollIndex={start}
            maintainVisibleContentPosition
            maintainScrollAtEnd={!hasNewer}
            onStartReached={hasOlder ? loadMore : undefined}
            onStartReachedThreshold={PAGING}
            onEndReached={hasNewer ? loadMore : undefined}
            onEndReachedThreshold={PAGING}
            onFirstVisibleItemChanged={({ item }) => setFirstId(item.messageId)}
            onReady={() => {
              beReady();
              lookAround();
              onReady(shownRows, list.current?.getState().start ?? 0);
            }}
            onScroll={() => {
              detectMove();
              lookAround();
              scrolling.move();
            }}
            onUserScroll={() => {
              letMove();
              giveUp();
              scrolling.begin();
            }}
            ListHeaderComponent={hasOlder ? <OlderMessages /> : null}
            {...listKeyboard}
            style={sheet.list}
            contentContainerStyle={sheet.content}
          />
        </HeldWhenCovered>
      )}
      {!start && !(isReady && (hasArrived || hasNewer || target)) && <InitialMessages rows={shownRows} />}
      <SpokenNews newest={rows.at(-1)!} />
      {/* The first message of all has its day right above it. */}
      <DayChip messageId={firstId === rows[0]?.messageId ? undefined : firstId} isShown={scrolling.isActive} />
      {isAway && <JumpButton count={newsCount} onPress={goToNewest} />}
    </>
  );
}

/** Above the first message that is held, as long as there are others. It is equally high in both states, so that nothing jumps. */
function OlderMessages() {
  const t = useLocalize();
  const isConnected = useSelect(network.selectors.isConnected);
  const sheet = messageListStyles.style;
  if (isConnected) return <Loader aria-hidden style={sheet.loader} />;
  return (
    <View style={[sheet.loader, sheet.waiting]}>
      <ShortText style={sheet.hint}>{t('list_offline_hint')}</ShortText>
    </View>
  );
}

/** What arrives counts as read once it has come into view, and not while the reader is further up. */
function useReading(conversationId: string, isNewestSeen: boolean) {
  const dispatch = useAppDispatch();
  useEffect(() => {
    dispatch(conversation.actions.setReadingBack(conversationId, !isNewestSeen));
    if (isNewestSeen) dispatch(actions.requestReadMessage(conversationId, true));
    return () => {
      dispatch(conversation.actions.setReadingBack(conversationId, false));
    };
  }, [conversationId, isNewestSeen, dispatch]);
}

/** False until what was drawn first is on the screen: the browser paints between a frame's callbacks and the next task. */
function useFirstSeen() {
  const [isSeen, setIsSeen] = useState(false);
  useEffect(() => {
    let timer: ReturnType<typeof setTimeout>;
    const frame = requestAnimationFrame(() => (timer = setTimeout(() => setIsSeen(true))));
    return () => {
      cancelAnimationFrame(frame);
      clearTimeout(timer);
    };
  }, []);
  return isSeen;
}

/** Whether the reader is moving the list, and until a moment after. */
function useScrolling() {
  const [isActive, setIsActive] = useState(false);
  const timer = useRef<ReturnType<typeof setTimeout>>(undefined);
  useEffect(() => () => clearTimeout(timer.current), []);
  function begin() {
    clearTimeout(timer.current);
    timer.current = setTimeout(() => setIsActive(false), DAY_SHOWN);
    setIsActive(true);
  }
  return { isActive, begin, move: () => isActive && begin() };
}

/** Whoever writes goes along with what they have written, wherever they were reading. */
function useFollowOwn(newest: Row | undefined, follow: (isSettled: boolean) => void) {
  const message = useSelect(selectors.messageById, newest?.messageId);
  const isWritingNow = message?.isSending === true && !message.isUpdated;
  const [key, setKey] = useState<string>();
  if (newest && isWritingNow && newest.key !== key) setKey(newest.key);
  const go = useEffectEvent(follow);
  useEffect(() => {
    if (!key) return undefined;
    go(false);
    const timer = setTimeout(() => go(true), SETTLING);
    return () => clearTimeout(timer);
  }, [key]);
}
