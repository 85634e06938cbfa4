/*
 * Draws a back chevron, as a labelled touchable or as a plain view, depending on whether a press
 * handler is given.
 */
import { View } from 'react-native';
import { useLocalize } from '@/common/components/connected';
import { Icon, ICON_NAMES } from '@/common/components/Icon';
import { Touchable } from '@/common/components/Touchable';
import { styles } from './BackButton.styles';

/** The chevron that leads back; without `onPress` whoever wraps it takes the press. */
export function BackButton({ onPress }: { onPress?: () => void }) {
  // Called before the early return, because hooks must run in the same order on every render.
  const t = useLocalize();
  const chevron = <Icon icon={ICON_NAMES.LEFT_OPEN} size={20} />;
  if (!onPress) return <View style={styles.style.row}>{chevron}</View>;
  return (
    <Touchable accessibilityLabel={t('back')} hitSlop={20} style={styles.style.row} onPress={onPress}>
      {chevron}
    </Touchable>
  );
}
