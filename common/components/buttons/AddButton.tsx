import { addButtonStyles } from './AddButton.styles';
import { Icon, type IconName } from '../icons/Icon';
import { Loader } from '../page/Loader';
import { Touchable } from './Touchable';

type Props = {
  icon?: IconName;
  /** Describes the button's action for screen readers. */
  accessibilityLabel: string;
  isRunning?: boolean;
  onPress: () => void;
};

/** A floating action button at the lower right of a screen, for creating something new. */
export function AddButton({ icon = 'plus', accessibilityLabel, isRunning = false, onPress }: Props) {
  const sheet = addButtonStyles.style;
  return (
    <Touchable accessibilityLabel={accessibilityLabel} disabled={isRunning} onPress={onPress} style={sheet.button}>
      {isRunning ? <Loader size="small" colorVariable="white" /> : <Icon icon={icon} size={22} style={sheet.glyph} />}
    </Touchable>
  );
}
