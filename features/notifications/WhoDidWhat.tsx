import { Text } from 'react-native';
import { useLocalize } from '@/common/components/connected';
import { ShortText } from '@/common/components/ShortText';
import { getFullName } from '@/src/core/getFullName';
import type { Translate } from '@/src/core/translate';
import type { NotificationRecord } from './data/notifications';
import { notificationItemStyles } from './NotificationItem.styles';

/** What somebody did: with things of some kinds it is something else than writing. A question without words about it is put to the reader. */
function actionOf(t: Translate, { coreObjects: [object], documents: [document], contents }: NotificationRecord): string {
  const isAsked = document?.type === 'question' && contents.length === 0;
  const key = `notification_action_${object?.notion ?? (isAsked ? 'asked' : document?.type)}`;
  const text = t(key);
  return text === key ? t('notification_action') : text;
}

/** The sentence of a notification, such as "Ada Moreau wrote about Dry skin". */
export function WhoDidWhat({ notification, lines = 3 }: { notification: NotificationRecord; lines?: number }) {
  const t = useLocalize();
  const { author, coreObjects, documents } = notification;
  const sheet = notificationItemStyles.style;
  return (
    <ShortText lines={lines} style={sheet.text}>
      <Text style={sheet.strong}>{getFullName({ profile: author })}</Text>
      {` ${actionOf(t, notification)} `}
      <Text style={sheet.strong}>{(coreObjects[0] ?? documents[0])?.title ?? ''}</Text>
    </ShortText>
  );
}
