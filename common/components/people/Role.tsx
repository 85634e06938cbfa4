import { type StyleProp, Text, type TextStyle } from 'react-native';
import { ShortText } from '../text/ShortText';
import { roleStyles } from './Role.styles';

/** What somebody does, and where. Long as it is, it grows less than the name above it, and so stays whole. */
export const Role = ({
  name,
  location,
  style,
}: {
  name?: string | null;
  location?: string | null;
  style?: StyleProp<TextStyle>;
}) => (
  <ShortText maxFontSizeMultiplier={1.6} style={[roleStyles.style.name, style]}>
    {name?.trim()}
    {Boolean(location) && (
      <Text maxFontSizeMultiplier={1.6} style={roleStyles.style.location}>
        {location?.trim()}
      </Text>
    )}
  </ShortText>
);
