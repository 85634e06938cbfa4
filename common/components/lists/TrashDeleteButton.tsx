/*
 * Renders a touchable trash icon that hands its `docId` back to the delete callback when pressed.
 */
import { type StyleProp, StyleSheet, type TextStyle, type ViewStyle } from 'react-native';
import { useLocalize } from '@/src/state/storeHooks';
import { Icon } from '../icons/Icon';
import { Touchable } from '../buttons/Touchable';

type Props = {
  deleteCurrentDocument?: (docId?: string) => void;
  /**
   * Passed on unchanged, so the callback receives undefined when it is omitted, as in
   * `SwipeDelete`.
   */
  docId?: string;
  style?: { button?: StyleProp<ViewStyle>; icon?: StyleProp<TextStyle>; size?: number };
  /** Translation key of the accessibility label. */
  label?: string;
};

/** The delete button of swipeable rows. */
export function TrashDeleteButton({ deleteCurrentDocument, docId, style = {}, label = 'delete' }: Props) {
  const t = useLocalize();
  return (
    <Touchable
      accessibilityLabel={t(label)}
      onPress={() => deleteCurrentDocument?.(docId)}
      style={[styles.button, style.button]}
    >
      <Icon icon="delete" size={style.size ?? 20} style={style.icon} />
    </Touchable>
  );
}

/**
 * Defaults that `style.button` overrides because it comes later in the array: `SwipeDelete` sets
 * the radius to 0 and replaces the white.
 */
const styles = StyleSheet.create({
  button: { alignItems: 'center', justifyContent: 'center', borderRadius: 35, backgroundColor: 'white' },
});
