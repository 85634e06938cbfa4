import { type ComponentType, useEffect, useState } from 'react';
import { ScrollView, Text, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { FloatingButton, FloatingHeader } from '@/common/components/headers/FloatingHeader';
import { HEADER_HEIGHT } from '@/common/components/headers/FloatingHeader.styles';
import { useScrollTheme } from '@/common/components/headers/useScrollTheme';
import { Icon } from '@/common/components/icons/Icon';
import { ImageOpti } from '@/common/components/pictures/ImageOpti';
import { FullScreenModal } from '@/common/components/media/FullScreenModal';
import { ImageFullScreen } from '@/common/components/media/ImageFullScreen';
import { Page } from '@/common/components/page/Page';
import { ProfileLink } from '@/common/components/people/ProfileLink';
import { Touchable } from '@/common/components/buttons/Touchable';
import { useIsScreenFocused } from '@/common/components/hooks/useIsScreenFocused';
import { UserRow } from '@/common/components/people/UserRow';
import * as objectCore2 from '@/features/content/data/objectCore2';
import { pendingPhoto } from '@/features/media/data/photoChange';
import * as users from '@/features/people/data/users';
import { onAppState } from '@/platform/system/appState';
import type { ScreenProps } from '@/src/services/navigation/featureNavigation';
import { useRouter } from '@/src/services/navigation/useRouter';
import * as app from '@/src/state/app';
import { useAppDispatch, useLocalize, useSelect } from '@/src/state/storeHooks';
import { actions, type EventDetail, selectors } from '../data/event';
import { eventCover } from '../data/eventChanges';
import * as events from '../data/events';
import { EVENT_REQUEST } from '../data/EventSagas';
import * as objectCore from '../data/objectCore';
import { useOwnEvent } from '../useOwnEvent';
import { EventDates } from './EventDates';
import { eventScreenStyles } from './EventScreen.styles';

/** Optional components that a customised app adds to the screen: over the cover image, and below the description. */
type Slots = {
  header?: ComponentType<{ ocId: string; backgroundTags: boolean }>;
  footer?: ComponentType<{ ocId: string }>;
};

export default function EventScreen({ route, slots }: ScreenProps<{ ocId: string }> & { slots?: Slots }) {
  const dispatch = useAppDispatch();
  const { navigate } = useRouter();
  const ocId = route.params?.ocId ?? '';
  const content = useSelect(selectors.content);
  const state = useSelect(app.selectors.listState, EVENT_REQUEST, true);
  const isGone = content !== null && 'error' in content;
  const load = () => dispatch(actions.requestLoadEvent(ocId));

  const isScreenFocused = useIsScreenFocused();
  // Load the event again whenever the user returns to this screen or to the app, because it may have changed.
  useEffect(() => {
    if (!isScreenFocused) return undefined;
    const reload = () => dispatch(actions.requestLoadEvent(ocId));
    reload();
    return onAppState((state) => state === 'active' && reload());
  }, [dispatch, ocId, isScreenFocused]);
  useEffect(() => {
    dispatch(events.actions.requestLoadMock());
    dispatch(objectCore2.actions.requestNotifyRead(ocId));
    return () => dispatch(actions.clearEvent());
  }, [dispatch, ocId]);
  useEffect(() => {
    if (!isGone || !isScreenFocused) return;
    navigate('calendar');
    dispatch(app.actions.requestSetBannerConfig({ text: 'event_gone', type: 'normal' }));
  }, [isGone, isScreenFocused, navigate, dispatch]);

  if (content && !isGone && content.ocId === ocId) return <Detail event={content} slots={slots} />;
  return <Page state={isGone ? 'loading' : state} onRetry={load} />;
}

function Detail({ event, slots: { header: Header, footer: Footer } = {} }: { event: EventDetail; slots?: Slots }) {
  const t = useLocalize();
  const { goBack } = useRouter();
  const { top } = useSafeAreaInsets();
  const { ocId, title, type, color, eventDescription } = event;
  // Shows a new photo at once, while `event` is loaded again only when the user returns.
  const newPhoto = useSelect(pendingPhoto, eventCover, ocId);
  const savedCover = useSelect(objectCore.selectors.object, ocId)?.data.imageCover;
  const imageCover = newPhoto ?? savedCover ?? event.imageCover;
  const { isMine, edit, remove } = useOwnEvent(ocId, event.owner?.userId);
  const { theme, onScroll } = useScrollTheme(Boolean(imageCover));
  const sheet = eventScreenStyles.style;
  const removeAndLeave = () => {
    goBack();
    remove();
  };
  return (
    <View style={sheet.screen}>
      <FloatingHeader theme={theme} onBack={goBack}>
        {isMine && <FloatingButton icon="edit" label={t('edit')} theme={theme} onPress={edit} />}
      </FloatingHeader>
      <ScrollView scrollEventThrottle={16} onScroll={onScroll}>
        <View>
          {imageCover ? <Cover url={imageCover} color={color} /> : <View style={{ height: top + HEADER_HEIGHT }} />}
          <View pointerEvents="box-none" style={sheet.onCover}>
            {Header && <Header ocId={ocId} backgroundTags />}
          </View>
        </View>
        <View style={sheet.content}>
          <View style={sheet.head}>
            {type && (
              <View style={[sheet.type, { backgroundColor: color }]}>
                <Text style={sheet.typeText}>{t(`event_type_${type}`)}</Text>
              </View>
            )}
            <Text role="heading" style={sheet.title}>
              {title}
            </Text>
          </View>
          {event.owner && <Host userId={event.owner.userId} />}
          <EventDates event={event} />
          {eventDescription !== '' && <Text style={sheet.description}>{eventDescription}</Text>}
          {Footer && <Footer ocId={ocId} />}
          {isMine && (
            <Touchable onPress={removeAndLeave} style={sheet.delete}>
              <Text style={sheet.deleteText}>{t('delete_this_event')}</Text>
              <Icon icon="delete" size={20} style={sheet.deleteGlyph} />
            </Touchable>
          )}
        </View>
      </ScrollView>
    </View>
  );
}

/** The event's owner, linked to their profile. */
function Host({ userId }: { userId: string }) {
  const dispatch = useAppDispatch();
  useEffect(() => dispatch(users.actions.requestLoadUsers([userId])), [dispatch, userId]);
  return (
    <ProfileLink userId={userId}>
      <UserRow userId={userId} />
    </ProfileLink>
  );
}

function Cover({ url, color }: { url: string; /** Shown while the image loads. */ color: string }) {
  const t = useLocalize();
  const [isOpen, setOpen] = useState(false);
  const source = { uri: url };
  return (
    <>
      <Touchable
        accessibilityRole="imagebutton"
        accessibilityLabel={t('event_picture')}
        activeOpacity={0.9}
        onPress={() => setOpen(true)}
      >
        <ImageOpti
          source={source}
          format="card"
          resizeMode="cover"
          useLoader
          style={[eventScreenStyles.style.cover, { backgroundColor: color }]}
        />
      </Touchable>
      {isOpen && (
        <FullScreenModal onClose={() => setOpen(false)}>
          <ImageFullScreen source={source} onClose={() => setOpen(false)} />
        </FullScreenModal>
      )}
    </>
  );
}
