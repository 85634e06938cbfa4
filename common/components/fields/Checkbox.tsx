import { Text, View } from 'react-native';
import { openAddress } from '@/platform/system/links';
import { checkboxStyles } from './Checkbox.styles';
import { Icon, type IconName } from '../icons/Icon';
import { Touchable } from '../buttons/Touchable';

type Props = {
  label?: string;
  icon?: IconName;
  value?: boolean;
  onChange: (value: boolean) => void;
  /** Texts under the label that open a page and leave the box as it is. */
  hyperLinks?: readonly { hyperText: string; hyperLink: string }[];
};

/** A page that the system cannot open leaves the screen as it was. */
const open = (address: string) => void openAddress(address).catch(() => {});

export function Checkbox({ label = '', icon = 'ok', value = false, onChange, hyperLinks = [] }: Props) {
  const { style } = checkboxStyles;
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
