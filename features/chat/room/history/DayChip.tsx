import { useEffect, useState } from 'react';
import { Animated } from 'react-native';
import { DateText } from '@/common/components/text/DateText';
import { useAnimatedValue } from '@/common/components/hooks/useAnimatedValue';
import { useNativeDriver } from '@/platform/views/animation';
import { shouldShowDate, now } from '@/src/core/dates';
import { useSelect } from '@/src/state/storeHooks';
import { selectors } from '../../data/conversations';
import { dayChipStyles } from './DayChip.styles';

const FADE_MS = 100;

/** A floating label with the date of the topmost visible message, shown while scrolling. Hidden for today. */
export function DayChip({ messageId, isShown }: { messageId: string | undefined; isShown: boolean }) {
  const date = useSelect(selectors.messageById, messageId)?.sortDate;
  const opacity = useAnimatedValue(0);
  const [isMounted, setIsMounted] = useState(false);
  const isWanted = isShown && date !== undefined && shouldShowDate(date, now());
  if (isWanted && !isMounted) setIsMounted(true);
  useEffect(() => {
    const fade = Animated.timing(opacity, { toValue: isWanted ? 1 : 0, duration: FADE_MS, useNativeDriver });
    fade.start(({ finished }) => finished && !isWanted && setIsMounted(false));
    return () => fade.stop();
  }, [isWanted, opacity]);
  if (!isMounted || date === undefined) return null;
  return (
    <Animated.View aria-hidden pointerEvents="none" style={[dayChipStyles.style.place, { opacity }]}>
      <DateText value={date} dayOnly style={dayChipStyles.style.chip} />
    </Animated.View>
  );
}
