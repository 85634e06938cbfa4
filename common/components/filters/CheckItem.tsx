import { Text, View } from 'react-native';
import { Icon } from '../Icon';
import { ImageOpti } from '../ImageOpti';
import { Touchable } from '../Touchable';
import { filterRowStyles } from './filterRows.styles';

type Props = { title: string; description?: string; picture?: string | null; isSelected: boolean; isOnly?: boolean; onPress: () => void };

/** A row that can be ticked; with `isOnly` it takes the place of the one that was. */
export function CheckItem({ title, description, picture, isSelected, isOnly = false, onPress }: Props) {
  const sheet = filterRowStyles.style;
  return (
    <Touchable accessibilityRole={isOnly ? 'radio' : 'checkbox'} aria-checked={isSelected} onPress={onPress} activeOpacity={1} style={sheet.row}>
      {picture ? <ImageOpti source={{ uri: picture }} format="profile" style={sheet.picture} /> : null}
      <View style={sheet.texts}>
        {Boolean(description) && <Text style={sheet.description}>{description}</Text>}
        <Text style={sheet.title}>{title}</Text>
      </View>
      <View style={[sheet.box, isOnly && sheet.round, isSelected && sheet.checkedBox]}>{isSelected && <Icon icon="ok" size={13} style={sheet.check} />}</View>
    </Touchable>
  );
}
