import { type ReactNode, use } from 'react';
import { Pressable, type PressableProps, type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { pressKeys } from '@/platform/keyboard/pressKeys';
import { MessageMenu } from '../popover/messageMenu';

export type TouchableProps = Omit<PressableProps, 'style' | 'children'> & {
  children?: ReactNode;
  style?: StyleProp<ViewStyle>;
  /** The opacity while pressed; 1 for no feedback. */
  activeOpacity?: number;
};

/** Browsers would wait 50 ms before they show a press. */
export const AT_ONCE = { delayPressIn: 0 } as PressableProps;

/** Something to press. It fades at once while pressed and reacts on at least 44 by 44 points, however small it looks. */
export function Touchable({ children, style, activeOpacity = 0.5, hitSlop, ...rest }: TouchableProps) {
  const menu = use(MessageMenu);
  return (
    <Pressable
      accessibilityRole="button"
      {...AT_ONCE}
      {...pressKeys(rest)}
      {...rest}
      onLongPress={rest.onLongPress ?? menu?.open}
      hitSlop={hitSlop}
      style={({ pressed }) => [style, pressed && { opacity: activeOpacity }]}
    >
      <TouchArea hitSlop={hitSlop} />
      {children}
    </Pressable>
  );
}

/** For a surface with buttons on it: those tell screen readers and keyboards what a press anywhere does. */
export const AROUND_BUTTONS = { accessible: false, accessibilityRole: 'none', focusable: false, tabIndex: -1 } as const;

/** Inside a pressable: lets it react around its edges, by `hitSlop` and wherever it is smaller than a fingertip. */
export const TouchArea = ({ hitSlop }: Pick<PressableProps, 'hitSlop'>) => (
  <>
    <View aria-hidden collapsable={false} style={styles.area} />
    {hitSlop ? <View aria-hidden collapsable={false} style={[styles.slop, edges(hitSlop)]} /> : null}
  </>
);

/** Phones honour `hitSlop` by themselves; browsers do not know it. */
const edges = (slop: NonNullable<PressableProps['hitSlop']>) => {
  const {
    top = 0,
    right = 0,
    bottom = 0,
    left = 0,
  } = typeof slop === 'number' ? { top: slop, right: slop, bottom: slop, left: slop } : slop;
  return { top: -top, right: -right, bottom: -bottom, left: -left };
};

const styles = StyleSheet.create({
  area: {
    position: 'absolute',
    top: '50%',
    left: '50%',
    width: '100%',
    height: '100%',
    minWidth: 44,
    minHeight: 44,
    transform: 'translate(-50%, -50%)',
  },
  slop: { position: 'absolute' },
});
