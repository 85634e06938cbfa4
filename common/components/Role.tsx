import { type StyleProp, Text, type TextStyle } from 'react-native';
import { ShortText } from './ShortText';
import { roleStyles } from './Role.styles';

/** What somebody does, and where. */
export const Role = ({ name, location, style }: { name?: string | null; location?: string | null; style?: StyleProp<TextStyle> }) => (
  <ShortText style={[roleStyles.style.name, style]}>
    {name?.trim()}
    {Boolean(location) && <Text style={roleStyles.style.location}>{location?.trim()}</Text>}
  </ShortText>
);
