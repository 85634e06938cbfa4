import { Text, View } from 'react-native';
import { invitesStyles } from './invites.styles';

export function TitleDescription({ title, description }: { title?: string; description?: string }) {
  const sheet = invitesStyles.style;
  return (
    <View style={sheet.heading}>
      {Boolean(title) && (
        <Text accessibilityRole="header" style={sheet.title}>
          {title}
        </Text>
      )}
      {Boolean(description) && <Text style={sheet.description}>{description}</Text>}
    </View>
  );
}
