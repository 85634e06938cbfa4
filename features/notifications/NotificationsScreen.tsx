import { useEffect } from 'react';
import { useWindowDimensions } from 'react-native';
import { type Connected, connected } from '@/common/components/connected';
import { Header } from '@/common/components/headers/Header';
import { Page } from '@/common/components/page/Page';
import { PagedList } from '@/common/components/lists/PagedList';
import { SwipeArea } from '@/common/components/lists/SwipeArea';
import { TextButton } from '@/common/components/buttons/TextButton';
import { useOneOpenRow } from '@/common/components/lists/useOneOpenRow';
import { actions, selectors } from './data/notifications';
import { NotificationItem } from './NotificationItem';
import { notificationItemStyles } from './NotificationItem.styles';

const mapSelectors = {
  ids: selectors.notificationIds,
  state: selectors.listState,
  count: selectors.count,
};
const mapActions = {
  requestNotifications: actions.requestNotifications,
  requestReadAllNotifications: actions.requestReadAllNotifications,
};

/** Lists the user's notifications, newest first. */
function NotificationsScreen(props: Connected<typeof mapSelectors, typeof mapActions>) {
  const { ids, state, count, requestNotifications, requestReadAllNotifications, t } = props;
  const { setSwipeable, closeRow } = useOneOpenRow();
  useEffect(() => requestNotifications(0), [requestNotifications]);
  return (
    <Page
      right={count > 0 && <ReadAllButton label={t('mark_all_as_read')} onPress={() => requestReadAllNotifications()} />}
    >
      <SwipeArea>
        <PagedList
          ids={ids}
          state={state}
          renderItem={(id) => <NotificationItem id={id} setSwipeable={setSwipeable} />}
          // After a failed reload, newer notifications may be missing above the next page.
          onLoadMore={() => requestNotifications(state === 'failed' ? 0 : undefined)}
          onRefresh={() => requestNotifications(0)}
          onScrollBeginDrag={closeRow}
          empty={{ icon: 'notification', text: 'no_notifications' }}
        />
      </SwipeArea>
    </Page>
  );
}

/** The "mark all as read" button. With large fonts, an icon replaces the text, to leave room for the title. */
function ReadAllButton(button: { label: string; onPress: () => void }) {
  const { fontScale } = useWindowDimensions();
  return fontScale > 1.15 ? (
    <Header.IconButton icon="read" isLast {...button} />
  ) : (
    <TextButton {...button} styleText={notificationItemStyles.style.readAll} />
  );
}

export default connected(mapSelectors, mapActions, NotificationsScreen);
