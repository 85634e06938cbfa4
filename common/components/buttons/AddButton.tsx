import { addButtonStyles } from './AddButton.styles';
import { Icon, type IconName } from '../icons/Icon';
import { Loader } from '../page/Loader';
import { Touchable } from './Touchable';

type Props = {
  icon?: IconName;
  /** What begins with a press. */
  accessibilityLabel: string;
  isRunning?: boolean;
  onPress: () => void;
};

/** The round button that floats over the lower right of a page and begins something new. */
export function AddButton({ icon = 'plus', accessibilityLabel, isRunning = false, onPress }: Props) {
  const sheet = addButtonStyles.style;
  return (
    <Touchable accessibilityLabel={accessibilityLabel} disabled={isRunning} onPress={onPress} style={sheet.button}>
      {isRunning ? <Loader size="small" colorVariable="white" /> : <Icon icon={icon} size={22} style={sheet.glyph} />}
    </Touchable>
  );
}
