import { useState } from 'react';
import { Text, View } from 'react-native';
import { usePageLook } from '@/common/components/player/PageSlot';
import type { PageTemplateProps } from '@/common/components/player/pageTemplate';
import { setPageInert } from '@/platform/keyboard/inert';
import { readCards } from './cardData';
import { CardView } from './CardView';
import { fullScreenStyles } from './fullScreen.styles';

/** A row of full-screen cards, which the user swipes through like the document's other pages. */
export default function SliderFullScreenTemplate({
  data,
  pageWidth,
  pageHeight,
  headerHeight,
  footerHeight,
  subPageIndex,
}: PageTemplateProps) {
  const cards = readCards(data, 'cards');
  /** The cards shown so far. Starts with the first and last card, because the user can swipe in from either side. */
  const [seen, setSeen] = useState<readonly number[]>([0, cards.length - 1]);
  if (subPageIndex >= 0 && !seen.includes(subPageIndex)) setSeen([...seen, subPageIndex]);
  const [isHeld, setHeld] = useState(false);
  usePageLook({ blocksSwipe: isHeld });
  const isNear = (index: number) => seen.some((place) => Math.abs(place - index) <= 1);
  const sheet = fullScreenStyles.style;
  return (
    <View style={sheet.row}>
      {cards.map((card, index) => (
        <View
          key={index}
          ref={(view) => setPageInert(view, index !== subPageIndex)}
          aria-hidden={index !== subPageIndex}
          style={{ width: pageWidth, height: pageHeight }}
        >
          {!card && <Text style={sheet.unknown}>Template not found</Text>}
          {card && isNear(index) && (
            <CardView
              card={card}
              width={pageWidth}
              height={pageHeight}
              headerHeight={headerHeight}
              footerHeight={footerHeight}
              isOnShow={index === subPageIndex}
              onHold={setHeld}
            />
          )}
        </View>
      ))}
    </View>
  );
}
