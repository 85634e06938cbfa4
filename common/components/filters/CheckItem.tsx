import { Text, View } from 'react-native';
import { Icon } from '../Icon';
import { ImageOpti } from '../ImageOpti';
import { Touchable } from '../Touchable';
import { filterRowStyles } from './filterRows.styles';

type Props = { title: string; description?: string; picture?: string | null; isSelected: boolean; onPress: () => void };

/** A row that can be ticked. */
export function CheckItem({ title, description, picture, isSelected, onPress }: Props) {
  const sheet = filterRowStyles.style;
  return (
    <Touchable accessibilityRole="checkbox" aria-checked={isSelected} onPress={onPress} activeOpacity={1} style={sheet.row}>
      {picture ? <ImageOpti source={{ uri: picture }} format="profile" style={sheet.picture} /> : null}
      <View style={sheet.texts}>
        {Boolean(description) && <Text style={sheet.description}>{description}</Text>}
        <Text style={sheet.title}>{title}</Text>
      </View>
      <View style={[sheet.box, isSelected && sheet.checkedBox]}>{isSelected && <Icon icon="ok" size={13} style={sheet.check} />}</View>
    </Touchable>
  );
}
