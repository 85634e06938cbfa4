import { Text } from 'react-native';
import { Icon } from '../icons/Icon';
import { Touchable } from '../buttons/Touchable';
import { filterRowStyles } from './filterRows.styles';
import { ShortText } from '../text/ShortText';

type Props = {
  label: string;
  /** The title of the first selected option. */
  description?: string;
  /** The number of further selected options, such as "+2". */
  count?: string;
  disabled?: boolean;
  onPress: () => void;
};

/** A row of the filter overview. It summarises one filter and opens that filter's screen. */
export function MenuItem({ label, description, count, disabled = false, onPress }: Props) {
  const sheet = filterRowStyles.style;
  return (
    <Touchable disabled={disabled} onPress={onPress} style={[sheet.row, disabled && { opacity: 0.3 }]}>
      <Text style={sheet.label}>{label}</Text>
      <ShortText style={sheet.choice}>{description}</ShortText>
      {Boolean(count) && <Text style={sheet.count}>{count}</Text>}
      <Icon icon="right-open" size={18} style={sheet.chevron} />
    </Touchable>
  );
}

/** Builds the `description` and `count` props of a `MenuItem` from the selected titles. */
export const summaryOf = (titles: readonly string[]) => ({
  description: titles[0] ?? '',
  count: titles.length > 1 ? `+${titles.length - 1}` : '',
});
