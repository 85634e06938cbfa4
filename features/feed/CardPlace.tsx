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

/** Points: how high cards are before the first of their kind is there. */
export const CARD_HEIGHT = 520;
/** So many cards fill the first screen, and are drawn with it. */
const FIRST = 2;
/** Points a millisecond. */
const RUSH = 1.5;

type Props = {
  docId: string;
  isFirst: boolean;
  turns: ReturnType<typeof createTurns>;
  guessHeight: (docId: string) => number;
};

/** Where a card stands in the list: a quiet shape of the same height keeps its place until it is drawn. */
function CardPlace({ docId, isFirst, turns, guessHeight }: Props) {
  const [isDrawn, setDrawn] = useState(isFirst);
  const [height] = useState(() => guessHeight(docId));
  useEffect(() => (isDrawn ? undefined : turns.wait(docId, () => setDrawn(true))), [docId, isDrawn, turns]);
  const title = useSelect(preview.selectors.documentById, docId)?.title ?? '';
  return <View {...article(title)}>{isDrawn ? <FeedItem docId={docId} /> : <CardShapes height={height} />}</View>;
}

/** How the list draws cards, and what it has to know of them to guess their heights. */
export function useCardPlaces(list: RefObject<LegendListRef | null>) {
  const store = useStore<Parameters<typeof preview.selectors.documentById>[0]>();
  const [places] = useState(() => {
    const turns = createTurns(() => {
      const known = list.current?.getState();
      // Cards in view will have left before they are drawn: better those that come next.
      if (!known || Math.abs(known.scrollVelocity) > RUSH) return [];
      return known.data.slice(known.start, known.end + 1);
    });
    /** Cards of the same kind are about equally high. */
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
