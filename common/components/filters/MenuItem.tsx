import { Text } from 'react-native';
import { Icon } from '../icons/Icon';
import { Touchable } from '../buttons/Touchable';
import { filterRowStyles } from './filterRows.styles';
import { ShortText } from '../text/ShortText';

type Props = {
  label: string;
  /** What is chosen so far: the first title, and how many more there are. */
  description?: string;
  count?: string;
  disabled?: boolean;
  onPress: () => void;
};

/** A row of a filter's first page: it sums up one filter and leads to its page. */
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

/** What a `MenuItem` says of the chosen titles. */
export const summaryOf = (titles: readonly string[]) => ({
  description: titles[0] ?? '',
  count: titles.length > 1 ? `+${titles.length - 1}` : '',
});
