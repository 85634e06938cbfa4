import { useEffect, useRef } from 'react';
import { Animated, ScrollView, type ScrollViewInstance, View } from 'react-native';
import { useAnimatedValue } from '@/common/components/hooks/useAnimatedValue';
import { pickerStyles } from './picker.styles';
import type { Recipient } from './pickerRows';
import { UserItem } from './UserItem';

const HEIGHT = 90;

type Props = { chosen: readonly Recipient[]; onRemove: (row: Recipient) => void };

/** A horizontal strip of the selected people and conversations. Collapses when the selection is empty. */
export function SelectionStrip({ chosen, onRemove }: Props) {
  const isOpen = chosen.length > 0;
  const height = useAnimatedValue(0);
  useEffect(() => {
    Animated.timing(height, { toValue: isOpen ? HEIGHT : 0, duration: 500, useNativeDriver: false }).start();
  }, [height, isOpen]);
  const strip = useRef<ScrollViewInstance>(null);
  const width = useRef(0);
  /** Scroll a newly selected item into view. */
  function follow(newWidth: number) {
    if (newWidth > width.current) strip.current?.scrollToEnd();
    width.current = newWidth;
  }
  return (
    <Animated.View aria-hidden={!isOpen} style={{ height, overflow: 'hidden' }}>
      <ScrollView
        ref={strip}
        horizontal
        onContentSizeChange={follow}
        showsHorizontalScrollIndicator={false}
        keyboardShouldPersistTaps="handled"
      >
        <View style={pickerStyles.style.chosen}>
          {chosen.map((row) => (
            <UserItem
              key={row.key}
              item={row.kind === 'user' ? { type: 'MONO', users: [row.user] } : row.conversation}
              label={row.kind === 'user' ? row.user.profile?.firstName : undefined}
              handleClose={() => onRemove(row)}
            />
          ))}
        </View>
      </ScrollView>
    </Animated.View>
  );
}
