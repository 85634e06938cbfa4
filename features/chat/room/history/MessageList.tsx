import { LegendList, type LegendListRef } from '@legendapp/list/react-native';
import { type Ref, useEffect, useEffectEvent, useImperativeHandle, useRef, useState } from 'react';
import { View } from 'react-native';
import { FreezeOnBlur } from '@/common/components/page/FreezeOnBlur';
import { Loader } from '@/common/components/page/Loader';
import { ShortText } from '@/common/components/text/ShortText';
import { listKeyboardProps } from '@/platform/keyboard/listKeyboardProps';
import * as network from '@/src/state/network';
import { useAppDispatch, useLocalize, useSelect } from '@/src/state/storeHooks';
import * as conversation from '../../data/conversation';
import { actions, selectors } from '../../data/conversations';
import { DayChip } from './DayChip';
import { EmptyRoom } from './EmptyRoom';
import { InitialMessages } from './InitialMessages';
import { JumpButton } from './JumpButton';
import { MessageInRoom } from './MessageInRoom';
import { messageListStyles } from './MessageList.styles';
import type { Row } from './rows';
import { NewMessageAnnouncer } from './NewMessageAnnouncer';
import { type Target, useJump } from './useJump';
import { useNewMessageCount } from './useNewMessageCount';
import { usePaging } from './usePaging';
import { useMeasureOnChange, useScrollPosition } from './useScrollPosition';
import { useStayAtEnd, useStayAtNewest } from './useStayAtEnd';

export type MessageListRef = { scrollToEnd: () => void };

type Props = {
  ref?: Ref<MessageListRef>;
  conversationId: string;
  /** The newest messages or, after a jump to an old message, the messages around it. */
  rows: readonly Row[];
  /** A message to scroll to and highlight. */
  target: Target | undefined;
  /** Called after the list's initial layout, with the index of the topmost visible row. */
  onReady: (rows: readonly Row[], firstVisible: number) => void;
};

/** The next page loads when the user is this many viewport heights from either end. */
const PAGING_THRESHOLD = 1.5;
/** Beyond this many points, scrolling to the end remounts the list instead of animating. */
const MAX_ANIMATED_DISTANCE = 500;
/** Time for the list to measure a new row and finish scrolling to it. */
const SCROLL_SETTLE_MS = 400;
/** Scrolling counts as active for this long after the last scroll event. */
const SCROLL_IDLE_MS = 1000;
const ESTIMATED_ROW_HEIGHT = 90;
/** How far beyond the viewport rows are rendered, in points. Less at first, so that the room opens sooner. */
const DRAW_DISTANCE = 250;
const INITIAL_DRAW_DISTANCE = 20;

const keyOf = ({ key }: Row) => key;
const renderRow = ({ item, extraData: highlightedKey }: { item: Row; extraData: string | undefined }) => (
  <MessageInRoom row={item} isHighlighted={item.key === highlightedKey} />
);

/** A room's virtualised message list, with the newest message at the bottom (not inverted). */
export function MessageList({ ref, conversationId, rows, target, onReady }: Props) {
  const dispatch = useAppDispatch();
  const list = useRef<LegendListRef>(null);
  const hasOlder = useSelect(selectors.hasOlderMessages, conversationId);
  const hasNewer = useSelect(selectors.hasNewerMessages, conversationId);
  const {
    rows: listRows,
    listKey,
    initialPosition,
    highlightedKey,
    isReady,
    markReady,
    cancelJump,
    remountAtEnd,
  } = useJump(list, conversationId, rows, target);
  const loadMore = usePaging(conversationId, rows);

  const { position, isLastRowVisible, measure } = useScrollPosition(list, listRows.length, target === undefined);
  const isAtNewest = position === 'end' && !hasNewer;
  useMarkAsRead(conversationId, isLastRowVisible && !hasNewer);
  const newMessageCount = useNewMessageCount(conversationId, !isAtNewest);
  const [topMessageId, setTopMessageId] = useState<string>();

  const hasPainted = useHasPainted();
  const opensAtNewest = !initialPosition && !target && !hasNewer;
  const { hasArrived, releaseEnd, detectScrollAway } = useStayAtEnd(list, listRows[0]?.key, isReady && opensAtNewest);
  const scrolling = useUserScrolling();
  useStayAtNewest(list, listRows.at(-1)?.key, isReady && isAtNewest, scrolling.isActive);

  function scrollToListEnd() {
    cancelJump();
    if ((list.current?.getState().distanceFromEnd ?? 0) > MAX_ANIMATED_DISTANCE) remountAtEnd();
    else void list.current?.scrollToEnd({ animated: true });
  }
  function scrollToNewest() {
    if (hasNewer) dispatch(actions.showNewestMessages(conversationId));
    else scrollToListEnd();
  }
  function revealOwnMessage(isRecheck: boolean) {
    const state = list.current?.getState();
    // On the recheck, shortly after the first scroll, scroll again if the list is not at its end.
    const needsScroll = isRecheck ? !scrolling.isActive && state && state.distanceFromEnd > 1 : !state?.isFollowingEnd;
    if (needsScroll) scrollToListEnd();
  }
  useOnOwnMessage(rows.at(-1), revealOwnMessage);
  // This hook measures the scroll position, so keep it after the hooks above that may scroll the list.
  useMeasureOnChange(rows, measure);
  useImperativeHandle(ref, () => ({ scrollToEnd: scrollToNewest }));

  function handleReady() {
    markReady();
    measure();
    onReady(listRows, list.current?.getState().start ?? 0);
  }
  /** Handles every scroll event, including programmatic scrolls and layout corrections. */
  function handleScroll() {
    detectScrollAway();
    measure();
    scrolling.extend();
    // The list does not call `onStartReached` if it corrects its position in the same scroll event, e.g. after a fling.
    const state = list.current?.getState();
    if (isReady && hasOlder && state?.isNearStart && !state.isStartReached) loadMore();
  }
  /** Once the user scrolls, stop scrolling the list automatically to its end or to a linked message. */
  function handleUserScroll() {
    releaseEnd();
    cancelJump();
    scrolling.start();
  }

  if (rows.length === 0) return <EmptyRoom conversationId={conversationId} />;
  const showsList = hasPainted || initialPosition !== undefined;
  const isListInPlace = isReady && (hasArrived || !opensAtNewest);
  // Show no floating date label for the first row, whose day separator is visible anyway.
  const dayChipMessageId = topMessageId === rows[0]?.messageId ? undefined : topMessageId;
  const sheet = messageListStyles.style;
  return (
    <>
      {showsList && (
        <FreezeOnBlur>
          <LegendList
            key={listKey}
            ref={list}
            data={listRows}
            keyExtractor={keyOf}
            renderItem={renderRow}
            extraData={highlightedKey}
            estimatedItemSize={ESTIMATED_ROW_HEIGHT}
            drawDistance={isReady ? DRAW_DISTANCE : INITIAL_DRAW_DISTANCE}
            alignItemsAtEnd
            initialScrollAtEnd={!initialPosition}
            initialScrollIndex={initialPosition}
            // If a few messages do not fill the screen, the list would shift one off it when another is inserted above.
            maintainVisibleContentPosition={listRows.length > 5 || position !== 'end'}
            maintainScrollAtEnd={!hasNewer}
            onStartReached={hasOlder ? loadMore : undefined}
            onStartReachedThreshold={PAGING_THRESHOLD}
            onEndReached={hasNewer ? loadMore : undefined}
            onEndReachedThreshold={PAGING_THRESHOLD}
            onFirstVisibleItemChanged={({ item }) => setTopMessageId(item.messageId)}
            onReady={handleReady}
            onScroll={handleScroll}
            onUserScroll={handleUserScroll}
            ListHeaderComponent={hasOlder ? <OlderMessagesLoader /> : null}
            {...listKeyboardProps}
            style={sheet.list}
            contentContainerStyle={sheet.content}
          />
        </FreezeOnBlur>
      )}
      {!initialPosition && !isListInPlace && <InitialMessages rows={listRows} />}
      <NewMessageAnnouncer newest={rows.at(-1)!} />
      <DayChip messageId={dayChipMessageId} isShown={scrolling.isActive} />
      {(position === 'away' || hasNewer) && <JumpButton count={newMessageCount} onPress={scrollToNewest} />}
    </>
  );
}

/** The list header while older messages exist: a spinner or an offline hint, equally high so that rows don't shift. */
function OlderMessagesLoader() {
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

/** Marks incoming messages as read while the newest one is visible, but not while the user is scrolled up. */
function useMarkAsRead(conversationId: string, isNewestVisible: boolean) {
  const dispatch = useAppDispatch();
  useEffect(() => {
    dispatch(conversation.actions.setReadingBack(conversationId, !isNewestVisible));
    if (isNewestVisible) dispatch(actions.requestReadMessage(conversationId, true));
    return () => {
      dispatch(conversation.actions.setReadingBack(conversationId, false));
    };
  }, [conversationId, isNewestVisible, dispatch]);
}

/** Whether the first frame has been painted. The timeout, set during that frame, fires after the paint. */
function useHasPainted() {
  const [hasPainted, setHasPainted] = useState(false);
  useEffect(() => {
    let timer: ReturnType<typeof setTimeout>;
    const frame = requestAnimationFrame(() => (timer = setTimeout(() => setHasPainted(true))));
    return () => {
      cancelAnimationFrame(frame);
      clearTimeout(timer);
    };
  }, []);
  return hasPainted;
}

/** Whether the user is scrolling, including the momentum after a swipe. */
function useUserScrolling() {
  const [isActive, setIsActive] = useState(false);
  const timer = useRef<ReturnType<typeof setTimeout>>(undefined);
  useEffect(() => () => clearTimeout(timer.current), []);
  function start() {
    clearTimeout(timer.current);
    timer.current = setTimeout(() => setIsActive(false), SCROLL_IDLE_MS);
    setIsActive(true);
  }
  return { isActive, start, extend: () => isActive && start() };
}

/** Calls `reveal` when the user has sent a message, and again (`isRecheck`) after the list has measured the new row. */
function useOnOwnMessage(newest: Row | undefined, reveal: (isRecheck: boolean) => void) {
  const message = useSelect(selectors.messageById, newest?.messageId);
  const isNewOwnMessage = message?.isSending === true && !message.isUpdated;
  const [sentKey, setSentKey] = useState<string>();
  if (newest && isNewOwnMessage && newest.key !== sentKey) setSentKey(newest.key);
  const onSent = useEffectEvent(reveal);
  useEffect(() => {
    if (!sentKey) return undefined;
    onSent(false);
    const timer = setTimeout(() => onSent(true), SCROLL_SETTLE_MS);
    return () => clearTimeout(timer);
  }, [sentKey]);
}
