import { StyleSheet } from 'react-native';
import { Icon, type IconName } from '../icons/Icon';
import { Touchable } from '../buttons/Touchable';

type Props = { icon: IconName; onPress?: () => void; label: string };

/** An icon button at the edge of a header. `label` is the accessibility label. */
export const HeaderButton = ({ icon, onPress, label }: Props) => (
  <Touchable accessibilityLabel={label} onPress={onPress} hitSlop={20} style={styles.button}>
    <Icon icon={icon} size={20} />
  </Touchable>
);

const styles = StyleSheet.create({
  button: { marginHorizontal: 20, alignItems: 'center', justifyContent: 'center' },
});
