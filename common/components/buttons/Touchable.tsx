import { type ReactNode, use } from 'react';
import { Pressable, type PressableProps, type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { keyboardActionProps } from '@/platform/keyboard/keyboardActionProps';
import { MessageMenu } from '../popover/messageMenu';

export type TouchableProps = Omit<PressableProps, 'style' | 'children'> & {
  children?: ReactNode;
  style?: StyleProp<ViewStyle>;
  /** The opacity while pressed; 1 for no feedback. */
  activeOpacity?: number;
};

/** Removes the 50 ms delay before press feedback in the browser. */
export const NO_PRESS_DELAY = { delayPressIn: 0 } as PressableProps;

/** The app's base pressable. It dims immediately when pressed and has a touch target of at least 44 by 44 points. */
export function Touchable({ children, style, activeOpacity = 0.5, hitSlop, ...rest }: TouchableProps) {
  const menu = use(MessageMenu);
  return (
    <Pressable
      accessibilityRole="button"
      {...NO_PRESS_DELAY}
      {...keyboardActionProps(rest)}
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

/** Props that hide a pressable surface from screen readers and keyboards, when a button inside has the same action. */
export const NOT_ACCESSIBLE = { accessible: false, accessibilityRole: 'none', focusable: false, tabIndex: -1 } as const;

/** Enlarges the touch target of the pressable around it: by `hitSlop`, and to at least 44 by 44 points. */
export const TouchArea = ({ hitSlop }: Pick<PressableProps, 'hitSlop'>) => (
  <>
    <View aria-hidden collapsable={false} style={styles.area} />
    {hitSlop ? <View aria-hidden collapsable={false} style={[styles.slop, edges(hitSlop)]} /> : null}
  </>
);

/** Converts `hitSlop` to negative insets that enlarge the touch area, because the browser ignores `hitSlop`. */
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
