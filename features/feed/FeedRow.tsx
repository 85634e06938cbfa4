import type { LegendListRef } from '@legendapp/list/react-native';
import { type RefObject, useEffect, useState } from 'react';
import { View } from 'react-native';
import { useStore } from 'react-redux';
import * as preview from '@/features/content/data/preview';
import { article } from '@/platform/keyboard/rowKeys';
import { useSelect } from '@/src/state/storeHooks';
import { CardSkeleton } from './CardSkeleton';
import { createRenderQueue } from './createRenderQueue';
import { FeedItem } from './FeedItem';

/** The estimated card height in points, used until a card of the same type has been measured. */
export const CARD_HEIGHT = 520;
/** The number of cards that fill the first screen. They render immediately instead of being queued. */
const INITIAL_CARDS = 2;
/** A scroll velocity in points per millisecond. In a faster scroll, cards leave the screen before they are rendered. */
const FAST_SCROLL_VELOCITY = 1.5;

type Props = {
  docId: string;
  isFirst: boolean;
  renderQueue: ReturnType<typeof createRenderQueue>;
  estimateHeight: (docId: string) => number;
};

/** A row of the feed. Shows a skeleton until `renderQueue`, which renders one card at a time, reaches this card. */
function FeedRow({ docId, isFirst, renderQueue, estimateHeight }: Props) {
  const [isRendered, setRendered] = useState(isFirst);
  const [height] = useState(() => estimateHeight(docId));
  useEffect(
    () => (isRendered ? undefined : renderQueue.wait(docId, () => setRendered(true))),
    [docId, isRendered, renderQueue],
  );
  const title = useSelect(preview.selectors.documentById, docId)?.title ?? '';
  return <View {...article(title)}>{isRendered ? <FeedItem docId={docId} /> : <CardSkeleton height={height} />}</View>;
}

/** The `renderItem` and `getItemType` props of the feed's list. */
export function useFeedRows(list: RefObject<LegendListRef | null>) {
  const store = useStore<Parameters<typeof preview.selectors.documentById>[0]>();
  const [rowProps] = useState(() => {
    const renderQueue = createRenderQueue(() => {
      const known = list.current?.getState();
      // In a fast scroll, the visible cards soon leave the screen. Render the most recently queued card instead.
      if (!known || Math.abs(known.scrollVelocity) > FAST_SCROLL_VELOCITY) return [];
      return known.data.slice(known.start, known.end + 1);
    });
    /** Gives cards of similar height the same type, because the list estimates the height by type. */
    const getItemType = (docId: string) => {
      const { type, card, picCard } = preview.selectors.documentById(store.getState(), docId) ?? {};
      return [type, card?.template, Boolean(picCard)].join();
    };
    const estimateHeight = (docId: string) => {
      const known = list.current?.getState();
      return known?.sizes.get(docId) ?? known?.getAverageItemSizes()[getItemType(docId)]?.average ?? CARD_HEIGHT;
    };
    const renderItem = ({ item, index }: { item: string; index: number }) => (
      <FeedRow docId={item} isFirst={index < INITIAL_CARDS} renderQueue={renderQueue} estimateHeight={estimateHeight} />
    );
    return { renderItem, getItemType };
  });
  return rowProps;
}
