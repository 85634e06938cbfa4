import { useEffect, useRef } from 'react';
import { ScrollView, useWindowDimensions, View, type ViewInstance } from 'react-native';
import { useBackButton } from '../hooks/useBackButton';
import { enterPart } from '@/platform/keyboard/dialogFocus';
import type { MiniAppProps, MiniAppSlot } from './miniApps';
import { composerStyles } from './composer.styles';

const IN_VIEW = 4;
const MARGINS = 20;
const WIDEST = 110;

/** What else can be sent, below the composer. */
export function MiniAppTray({ slots, ...props }: Omit<MiniAppProps, 'size'> & { slots: readonly MiniAppSlot[] }) {
  const { width } = useWindowDimensions();
  const size = Math.min((width - MARGINS) / IN_VIEW, WIDEST);
  const row = useRef<ViewInstance>(null);
  useEffect(() => enterPart(row.current), []);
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
