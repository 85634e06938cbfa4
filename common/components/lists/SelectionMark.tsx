import { View } from 'react-native';
import { Icon } from '../icons/Icon';
import { selectionMarkStyles } from './SelectionMark.styles';

/** The round tick of a row that can be chosen; `disabled` is the empty one. */
export function SelectionMark({ disabled = true }: { disabled?: boolean }) {
  const { style } = selectionMarkStyles;
  return (
    <View style={[style.mark, !disabled && style.selected]}>
      {!disabled && <Icon icon="ok" size={15} style={style.icon} />}
    </View>
  );
}
