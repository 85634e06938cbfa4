/*
 * Lays the cards out as rows of exactly one page height and derives the row on screen from the
 * scroll offset. That index decides which card is told it is on show, so a video plays only in the
 * current row. While a card is held, one flag stops both this list and the swipe between pages.
 */
import { useRef, useState } from 'react';
import { FlatList, View } from 'react-native';
import { usePageLook } from '@/common/components/player/PageSlot';
import type { PageTemplateProps } from '@/common/components/player/pageTemplate';
import { type FullScreenCard, readCards } from './cardData';
import { CardView } from './CardView';
import { fullScreenStyles } from './fullScreen.styles';

/** A vertically scrolling list of full-screen images and videos. */
export default function FullScreenScrollTemplate({
  data,
  pageWidth,
  pageHeight,
  headerHeight,
  footerHeight,
  subPageIndex,
}: PageTemplateProps) {
  // A card that cannot be parsed stays in the list as undefined and becomes an empty row, so the
  // indexes still match the scroll offsets.
  const cards = readCards(data, 'content');
  const list = useRef<FlatList<FullScreenCard | undefined>>(null);
  const [shown, setShown] = useState(0);
  const [isHeld, setHeld] = useState(false);
  usePageLook({ blocksSwipe: isHeld });
  const size = { width: pageWidth, height: pageHeight };
  // The fixed row height lets `getItemLayout` compute offsets without measuring, which
  // `scrollToIndex` needs for a row not yet rendered. With pages 800 high, an offset of 390 rounds
  // to row 0 and 410 to row 1.
  return (
    <FlatList
      ref={list}
      data={cards}
      keyExtractor={(_card, index) => String(index)}
      getItemLayout={(_data, index) => ({ length: pageHeight, offset: pageHeight * index, index })}
      bounces={false}
      scrollEnabled={!isHeld}
      showsVerticalScrollIndicator={false}
      initialNumToRender={1}
      windowSize={3}
      scrollEventThrottle={50}
      onScroll={({ nativeEvent }) => setShown(Math.round(nativeEvent.contentOffset.y / pageHeight))}
      style={fullScreenStyles.style.list}
      renderItem={({ item, index }) => (
        <View style={size}>
          {item && (
            <CardView
              {...size}
              card={item}
              headerHeight={headerHeight}
              footerHeight={footerHeight}
              isOnShow={subPageIndex === 0 && index === shown}
              onHold={setHeld}
              autoPlay
              onScrollDown={
                index === 0 && cards.length > 1
                  ? () => list.current?.scrollToIndex({ index: 1, animated: true })
                  : undefined
              }
            />
          )}
        </View>
      )}
    />
  );
}
