import { Text, View } from 'react-native';
import { DateText } from '@/common/components/text/DateText';
import { DeletableRow } from '@/common/components/lists/DeletableRow';
import { ImageOpti } from '@/common/components/pictures/ImageOpti';
import type { SetSwipeable } from '@/common/components/lists/useOneOpenRow';
import { AppConstants } from '@/src/core/constants';
import { getFullName } from '@/src/core/getFullName';
import { pathTo } from '@/src/services/navigation/pathTo';
import { useRouter } from '@/src/services/navigation/useRouter';
import { actions, type NotificationRecord, selectors } from './data/notifications';
import { notificationItemStyles } from './NotificationItem.styles';
import { ShortText } from '@/common/components/text/ShortText';
import { useAppDispatch, useLocalize, useSelect } from '@/src/state/storeHooks';

/** Returns the router path of a notification's event or document. Undefined unless there is exactly one. */
function pathOf({ coreObjects, documents }: NotificationRecord): string | undefined {
  const [object, document] = [coreObjects[0], documents[0]];
  if (object && coreObjects.length === 1) return pathTo(object.notion, object.ocId);
  return document && documents.length === 1 ? pathTo(document.type, document.docId) : undefined;
}

/** One notification row. A press opens its target and marks it as read; swiping left reveals the delete button. */
export function NotificationItem({ id, setSwipeable }: { id: number; setSwipeable: SetSwipeable }) {
  const t = useLocalize();
  const dispatch = useAppDispatch();
  const { execute } = useRouter();
  const notification = useSelect(selectors.notification, id);
  if (!notification) return null;
  const { isRead, author, creationDate, coreObjects, documents, contents } = notification;
  const quotation = contents[0]?.value ?? '';

  function open() {
    const path = pathOf(notification!);
    if (path) execute(path);
    dispatch(actions.updateNotificationRead(id));
  }
  const sheet = notificationItemStyles.style;
  return (
    <DeletableRow
      setSwipeable={setSwipeable}
      onPress={open}
      onDelete={() => dispatch(actions.requestDeleteNotification(id))}
      style={isRead ? sheet.row : sheet.unreadRow}
      contentStyle={sheet.content}
    >
      <ImageOpti
        source={{ uri: author?.pic || AppConstants.DEFAULT_PROFILE }}
        format="smallThumb"
        disableProgressive
        style={sheet.picture}
      />
      <View style={sheet.texts}>
        <ShortText lines={3} style={sheet.text}>
          <Text style={sheet.strong}>{getFullName({ profile: author })}</Text>
          {` ${t('notification_action')} `}
          <Text style={sheet.strong}>{(coreObjects[0] ?? documents[0])?.title}</Text>
        </ShortText>
        {quotation !== '' && (
          <ShortText lines={3} style={sheet.quotation}>
            {`“${quotation}”`}
          </ShortText>
        )}
        <DateText value={creationDate} style={sheet.date} />
      </View>
      {!isRead && <View accessibilityRole="image" accessibilityLabel={t('notification_unread')} style={sheet.dot} />}
    </DeletableRow>
  );
}
