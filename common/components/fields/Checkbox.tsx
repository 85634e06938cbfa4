/*
 * Renders a labelled checkbox controlled by its parent, with optional links below. A press changes
 * nothing here: it reports the opposite of `value`, and the box changes once the parent passes the
 * new value back.
 */
import { Text, View } from 'react-native';
import { openUrl } from '@/platform/system/links';
import { checkboxStyles } from './Checkbox.styles';
import { Icon, type IconName } from '../icons/Icon';
import { Touchable } from '../buttons/Touchable';

type Props = {
  label?: string;
  icon?: IconName;
  value?: boolean;
  /**
   * Receives the new value, so the parent can store it as it is.
   */
  onChange: (value: boolean) => void;
  /** Links under the label. Pressing one opens its URL and does not toggle the checkbox. */
  hyperLinks?: readonly { hyperText: string; hyperLink: string }[];
};

/** Ignores the error when the system cannot open the URL. */
const open = (address: string) => void openUrl(address).catch(() => {});

export function Checkbox({ label = '', icon = 'ok', value = false, onChange, hyperLinks = [] }: Props) {
  const { style } = checkboxStyles;
  // The icon is rendered in both states; only the box colours differ. The links' keys include the
  // position, so two links with the same text do not clash.
  return (
    <View>
      <Touchable
        accessibilityRole="checkbox"
        accessibilityLabel={label}
        aria-checked={value}
        activeOpacity={1}
        onPress={() => onChange(!value)}
        style={style.row}
      >
        <View style={[style.box, value && style.boxChecked]}>
          <Icon icon={icon} style={style.icon} />
        </View>
        <Text style={style.label}>{label}</Text>
      </Touchable>
      {hyperLinks.map(({ hyperText, hyperLink }, position) => (
        <Touchable
          key={`${hyperText}${position}`}
          accessibilityRole="link"
          onPress={() => open(hyperLink)}
          style={style.link}
        >
          <Text style={style.linkText}>{hyperText}</Text>
        </Touchable>
      ))}
    </View>
  );
}
