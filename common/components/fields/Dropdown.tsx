import type { ReactNode } from 'react';
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { Icon } from '../icons/Icon';
import { Touchable } from '../buttons/Touchable';

type Props<Data> = {
  /** Called with the `data` prop when the dropdown is pressed, if `editable` is true. */
  handlePress: (data: Data) => void;
  data: Data;
  iconVisible?: boolean;
  editable?: boolean;
  style?: StyleProp<ViewStyle>;
  children?: ReactNode;
};

/** Inline content with a down chevron, pressed to open a selection. */
export function Dropdown<Data>({
  handlePress,
  data,
  iconVisible = true,
  editable = false,
  style,
  children,
}: Props<Data>) {
  const content = (
    <>
      {children}
      {iconVisible && <Icon icon="down-open" size={10} style={styles.icon} />}
    </>
  );
  if (!editable) return <View style={[styles.row, style]}>{content}</View>;
  return (
    <Touchable onPress={() => handlePress(data)} style={[styles.row, style]}>
      {content}
    </Touchable>
  );
}

const styles = StyleSheet.create({ row: { flexDirection: 'row', alignItems: 'center' }, icon: { marginLeft: 5 } });
