import { View } from 'react-native';
import { Icon } from '../icons/Icon';
import { selectionMarkStyles } from './SelectionMark.styles';

/** The round check mark of a selectable row. Despite its name, the `disabled` prop means "not selected". */
export function SelectionMark({ disabled = true }: { disabled?: boolean }) {
  const { style } = selectionMarkStyles;
  return (
    <View style={[style.mark, !disabled && style.selected]}>
      {!disabled && <Icon icon="ok" size={15} style={style.icon} />}
    </View>
  );
}
