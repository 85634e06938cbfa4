import type { StyleProp, ViewStyle } from 'react-native';
import { useLocalize } from '@/src/state/storeHooks';
import { Icon } from '../icons/Icon';
import { Touchable } from '../buttons/Touchable';
import { backButtonStyles } from './BackButton.styles';

export function BackButton({ onPress, style }: { onPress: () => void; style?: StyleProp<ViewStyle> }) {
  const t = useLocalize();
  return (
    <Touchable
      accessibilityLabel={t('go_back')}
      onPress={onPress}
      hitSlop={20}
      style={[backButtonStyles.style.button, style]}
    >
      <Icon icon="left-open" size={20} style={backButtonStyles.style.icon} />
    </Touchable>
  );
}
