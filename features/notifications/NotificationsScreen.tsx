import { useEffect } from 'react';
import { useWindowDimensions } from 'react-native';
import { Header } from '@/common/components/headers/Header';
import { Page } from '@/common/components/page/Page';
import { PagedList } from '@/common/components/lists/PagedList';
import { SwipeArea } from '@/common/components/lists/SwipeArea';
import { TextButton } from '@/common/components/buttons/TextButton';
import { useOneOpenRow } from '@/common/components/lists/useOneOpenRow';
import { keepVisiblePosition } from '@/platform/views/keepVisiblePosition';
import { useAppDispatch, useLocalize, useSelect } from '@/src/state/storeHooks';
import { actions, selectors } from './data/notifications';
import { NotificationItem } from './NotificationItem';
import { notificationItemStyles } from './NotificationItem.styles';

/** Lists the user's notifications, newest first. */
export default function NotificationsScreen() {
  const t = useLocalize();
  const dispatch = useAppDispatch();
  const ids = useSelect(selectors.notificationIds);
  const state = useSelect(selectors.listState);
  const count = useSelect(selectors.count);
  const { setSwipeable, closeRow } = useOneOpenRow();
  useEffect(() => dispatch(actions.requestNotifications(0)), [dispatch]);
  return (
    <Page
      right={
        count > 0 && (
          <ReadAllButton
            label={t('mark_all_as_read')}
            onPress={() => dispatch(actions.requestReadAllNotifications())}
          />
        )
      }
    >
      <SwipeArea>
        <PagedList
          ids={ids}
          state={state}
          renderItem={(id) => <NotificationItem id={id} setSwipeable={setSwipeable} />}
          // After a failed reload, newer notifications may be missing above the next page.
          onLoadMore={() => dispatch(actions.requestNotifications(state === 'failed' ? 0 : undefined))}
          onRefresh={() => dispatch(actions.requestNotifications(0))}
          onScrollBeginDrag={closeRow}
          empty={{ icon: 'notification', text: 'no_notifications' }}
          {...keepVisiblePosition}
        />
      </SwipeArea>
    </Page>
  );
}

/** The width in which the title and the button's text fit at the default font size, in the longest language. */
const MIN_TEXT_WIDTH = 350;

/** The "mark all as read" button. An icon replaces its text if that would leave too little room for the title. */
function ReadAllButton(button: { label: string; onPress: () => void }) {
  const { width, fontScale } = useWindowDimensions();
  return width / fontScale < MIN_TEXT_WIDTH ? (
    <Header.IconButton icon="read" isLast {...button} />
  ) : (
    <TextButton {...button} styleText={notificationItemStyles.style.readAll} />
  );
}
