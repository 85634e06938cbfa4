import { type StyleProp, Text, type TextStyle } from 'react-native';
import { ShortText } from '../text/ShortText';
import { roleStyles } from './Role.styles';

/** A user's role and location. The text is long, so its font scale is capped to avoid truncation. */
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
