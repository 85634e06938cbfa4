import type { LegendListRef } from '@legendapp/list/react-native';
import { type RefObject, useEffect, useState } from 'react';
import { View } from 'react-native';
import { useStore } from 'react-redux';
import { useSelect } from '@/common/components/connected';
import * as preview from '@/features/content/data/preview';
import { article } from '@/platform/keyboard/rowKeys';
import { CardShapes } from './CardShapes';
import { createTurns } from './createTurns';
import { FeedItem } from './FeedItem';

/** The estimated card height in points, used until a card of the same type has been measured. */
export const CARD_HEIGHT = 520;
/** The number of cards that fill the first screen. They render immediately instead of being queued. */
const FIRST = 2;
/** The scroll velocity, in points per millisecond, above which visible cards lose their render priority. */
const RUSH = 1.5;

type Props = {
  docId: string;
  isFirst: boolean;
  turns: ReturnType<typeof createTurns>;
  guessHeight: (docId: string) => number;
};

/** A feed row. Shows a skeleton of the estimated height until the render queue reaches its card. */
function CardPlace({ docId, isFirst, turns, guessHeight }: Props) {
  const [isDrawn, setDrawn] = useState(isFirst);
  const [height] = useState(() => guessHeight(docId));
  useEffect(() => (isDrawn ? undefined : turns.wait(docId, () => setDrawn(true))), [docId, isDrawn, turns]);
  const title = useSelect(preview.selectors.documentById, docId)?.title ?? '';
  return <View {...article(title)}>{isDrawn ? <FeedItem docId={docId} /> : <CardShapes height={height} />}</View>;
}

/** The `renderItem` and `getItemType` props of the feed's list. */
export function useCardPlaces(list: RefObject<LegendListRef | null>) {
  const store = useStore<Parameters<typeof preview.selectors.documentById>[0]>();
  const [places] = useState(() => {
    const turns = createTurns(() => {
      const known = list.current?.getState();
      // During a fast scroll the visible cards are gone before they render, so the upcoming cards go first.
      if (!known || Math.abs(known.scrollVelocity) > RUSH) return [];
      return known.data.slice(known.start, known.end + 1);
    });
    /** The list averages heights per item type, so cards of similar height share a type. */
    const getItemType = (docId: string) => {
      const { type, card, picCard } = preview.selectors.documentById(store.getState(), docId) ?? {};
      return [type, card?.template, Boolean(picCard)].join();
    };
    const guessHeight = (docId: string) => {
      const known = list.current?.getState();
      return known?.sizes.get(docId) ?? known?.getAverageItemSizes()[getItemType(docId)]?.average ?? CARD_HEIGHT;
    };
    const renderItem = ({ item, index }: { item: string; index: number }) => (
      <CardPlace docId={item} isFirst={index < FIRST} turns={turns} guessHeight={guessHeight} />
    );
    return { renderItem, getItemType };
  });
  return places;
}
