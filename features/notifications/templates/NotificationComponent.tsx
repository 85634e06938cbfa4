import { Text, View } from 'react-native';
import { useSelect } from '@/common/components/connected';
import { ImageOpti } from '@/common/components/ImageOpti';
import { selectors } from '@/features/notifications/data/notifications';
import { WhoDidWhat } from '@/features/notifications/WhoDidWhat';
import { notificationComponentStyles } from './NotificationComponent.styles';

type Props = { noId: number; text?: string; title?: string; picUrl?: string };

/** What has just happened: who did it, to what, and in which words. Until the notification itself has come, only what it is about. */
export default function NotificationComponent({ noId, text, title, picUrl }: Props) {
  const notification = useSelect(selectors.notification, noId);
  const sheet = notificationComponentStyles.style;
  return (
    <View style={sheet.row}>
      {Boolean(picUrl) && <ImageOpti source={{ uri: picUrl }} format="card" disableProgressive style={sheet.picture} />}
      <View style={sheet.texts}>
        {notification && <WhoDidWhat notification={notification} lines={2} />}
        {!notification && Boolean(title) && (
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
