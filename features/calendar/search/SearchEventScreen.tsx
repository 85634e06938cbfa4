import { useEffect } from 'react';
import { View } from 'react-native';
import { useLocalize, useSelect, useSend } from '@/common/components/connected';
import { Header } from '@/common/components/headers/Header';
import { PagedList } from '@/common/components/PagedList';
import { useListFor } from '@/common/components/useListFor';
import { objectCoreRequest } from '@/features/content/data/objectCore2';
import { now } from '@/src/core/dates';
import { useRouter } from '@/src/services/navigation/useRouter';
import * as app from '@/src/state/app';
import { EventCard } from '../cards/EventCard';
import { monthOf } from '../data/eventDays';
import { actions, selectors } from '../data/objectCore';
import { EventFilter } from '../EventFilter';
import { searchEventStyles } from './SearchEventScreen.styles';

const FILTER = 'searchEvent';

/** Finds events from this month on. Each search begins without filters, which an open search field would hide. */
export default function SearchEventScreen() {
  const t = useLocalize();
  const send = useSend();
  const { goBack } = useRouter();
  const filter = useSelect(selectors.filter, FILTER);
  const ids = useSelect(selectors.filterResult, FILTER);
  const state = useSelect(app.selectors.listState, objectCoreRequest(FILTER), filter?.loadingStatus.isFullLoaded ?? false);
  const list = useListFor(filter?.params.search ?? '');
  const load = () => send(actions.loadMore(FILTER));
  useEffect(() => {
    const after = new Date(monthOf(now())).toISOString();
    send(actions.createFilter('Event', FILTER, { sort: 'eventDateStart', dateStart: { after } }));
    send(actions.loadMore(FILTER));
  }, [send]);
  const sheet = searchEventStyles.style;
  return (
    <View style={sheet.screen}>
      <Header
        left={<Header.BackButton onPress={goBack} />}
        right={
          <View style={sheet.filter}>
            <EventFilter filterName={FILTER} title={t('my_calendar')} searchOpen persistDisabled onFilterChange={load} />
          </View>
        }
      />
      <PagedList
        ref={list}
        ids={ids}
        state={state}
        renderItem={(eventId) => <EventCard eventId={eventId} />}
        onLoadMore={load}
        empty={{ icon: 'search', text: 'no_events_found' }}
        contentContainerStyle={sheet.list}
      />
    </View>
  );
}
