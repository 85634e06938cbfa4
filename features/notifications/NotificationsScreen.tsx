import { useEffect } from 'react';
import { type Connected, connected } from '@/common/components/connected';
import { Header } from '@/common/components/headers/Header';
import { Page } from '@/common/components/Page';
import { PagedList } from '@/common/components/PagedList';
import { SwipeArea } from '@/common/components/SwipeArea';
import { useOneOpenRow } from '@/common/components/useOneOpenRow';
import { actions, selectors } from './data/notifications';
import { NotificationItem } from './NotificationItem';

const mapSelectors = {
  ids: selectors.notificationIds,
  state: selectors.listState,
  count: selectors.count,
  unreadIds: selectors.unreadIds,
};
const mapActions = { requestNotifications: actions.requestNotifications, requestReadAllNotifications: actions.requestReadAllNotifications };

/** Everything that the user was told of, newest first. */
function NotificationsScreen(props: Connected<typeof mapSelectors, typeof mapActions>) {
  const { ids, state, count, unreadIds, requestNotifications, requestReadAllNotifications, t } = props;
  const { setSwipeable, closeRow } = useOneOpenRow();
  useEffect(() => requestNotifications(0), [requestNotifications]);
  const readAll = () => requestReadAllNotifications(unreadIds, count);
  return (
    <Page right={count > 0 && <Header.IconButton icon="read" label={t('mark_all_as_read')} isLast onPress={readAll} />}>
      <SwipeArea>
        <PagedList
          ids={ids}
          state={state}
          renderItem={(id) => <NotificationItem id={id} setSwipeable={setSwipeable} />}
          onLoadMore={() => requestNotifications()}
          onRefresh={() => requestNotifications(0)}
          onScrollBeginDrag={closeRow}
          empty={{ icon: 'notification', text: 'no_notifications' }}
        />
      </SwipeArea>
    </Page>
  );
}

export default connected(mapSelectors, mapActions, NotificationsScreen);
