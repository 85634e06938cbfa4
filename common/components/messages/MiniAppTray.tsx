import { useEffect, useRef } from 'react';
import { ScrollView, useWindowDimensions, View, type ViewInstance } from 'react-native';
import { useBackButton } from '../hooks/useBackButton';
import { focusPanel } from '@/platform/keyboard/dialogFocus';
import type { MiniAppProps, MiniAppSlot } from './miniApps';
import { composerStyles } from './composer.styles';

const VISIBLE_TILES = 4;
const MARGINS = 20;
const MAX_TILE_SIZE = 110;

/** The row of tiles below the message composer: file, GIF, games and so on. */
export function MiniAppTray({ slots, ...props }: Omit<MiniAppProps, 'size'> & { slots: readonly MiniAppSlot[] }) {
  const { width } = useWindowDimensions();
  const size = Math.min((width - MARGINS) / VISIBLE_TILES, MAX_TILE_SIZE);
  const row = useRef<ViewInstance>(null);
  useEffect(() => focusPanel(row.current), []);
  useBackButton(true, props.onClose);
  const sheet = composerStyles.style;
  return (
    <ScrollView
      horizontal
      showsHorizontalScrollIndicator={false}
      keyboardShouldPersistTaps="handled"
      style={sheet.miniApps}
    >
      <View ref={row} style={sheet.miniAppRow}>
        {slots.map((Slot, index) => (
          <Slot key={index} {...props} size={size} />
        ))}
      </View>
    </ScrollView>
  );
}
