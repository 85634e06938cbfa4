/*
 * Renders a notification's picture, title and text in a row, leaving out whichever is missing or
 * empty.
 */
import { Text, View } from 'react-native';
import { ImageOpti } from '@/common/components/pictures/ImageOpti';
import { notificationComponentStyles } from './NotificationComponent.styles';

type Props = { text?: string; title?: string; picUrl?: string };

/** The popup for a new notification: the author's picture, the title and the text. */
export default function NotificationComponent({ text, title, picUrl }: Props) {
  const sheet = notificationComponentStyles.style;
  // `Boolean` matters: a bare empty string would be rendered outside a `Text`, which React Native
  // doesn't allow. Whitespace in the title collapses, so a line break doesn't use up one of its
  // two lines.
  return (
    <View style={sheet.row}>
      {Boolean(picUrl) && <ImageOpti source={{ uri: picUrl }} format="card" disableProgressive style={sheet.picture} />}
      <View style={sheet.texts}>
        {Boolean(title) && (
          <Text numberOfLines={2} style={sheet.title}>
            {title!.replace(/\s+/g, ' ')}
          </Text>
        )}
        {Boolean(text) && (
          <Text numberOfLines={3} style={sheet.text}>
            {text}
          </Text>
        )}
      </View>
    </View>
  );
}
