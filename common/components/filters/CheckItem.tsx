import { Text, View } from 'react-native';
import { Icon } from '../icons/Icon';
import { ImageOpti } from '../pictures/ImageOpti';
import { Touchable } from '../buttons/Touchable';
import { filterRowStyles } from './filterRows.styles';

type Props = {
  title: string;
  description?: string;
  picture?: string | null;
  isSelected: boolean;
  isOnly?: boolean;
  onPress: () => void;
};

/** A selectable row: a checkbox, or a radio button with `isOnly`. With a `picture` it is laid out as a person's row. */
export function CheckItem({ title, description, picture, isSelected, isOnly = false, onPress }: Props) {
  const sheet = filterRowStyles.style;
  const isPerson = Boolean(picture);
  const about = Boolean(description) && <Text style={sheet.description}>{description}</Text>;
  return (
    <Touchable
      accessibilityRole={isOnly ? 'radio' : 'checkbox'}
      aria-checked={isSelected}
      onPress={onPress}
      activeOpacity={1}
      style={sheet.row}
    >
      {picture ? <ImageOpti source={{ uri: picture }} format="profile" style={sheet.picture} /> : null}
      <View style={sheet.texts}>
        {!isPerson && about}
        <Text style={sheet.title}>{title}</Text>
        {isPerson && about}
      </View>
      <View style={[sheet.box, (isOnly || isPerson) && sheet.round, isSelected && sheet.checkedBox]}>
        {isSelected && (isOnly ? <View style={sheet.dot} /> : <Icon icon="ok" size={13} style={sheet.check} />)}
      </View>
    </Touchable>
  );
}
