import { useEffect } from 'react';
import type { FilterHeaderParams } from '@/common/components/headers/objectCoreFilterHeader';
import { PagedList } from '@/common/components/lists/PagedList';
import { useScrollResetRef } from '@/common/components/lists/useScrollResetRef';
import { objectCoreRequest } from '@/features/content/data/objectCore2';
import { now } from '@/src/core/dates';
import type { ScreenProps } from '@/src/services/navigation/featureNavigation';
import * as app from '@/src/state/app';
import { useLocalize, useSelect } from '@/src/state/storeHooks';
import { EventItem } from '../cards/EventItem';
import { monthOf, periodStart } from '../data/eventDays';
import { type FilterBinding, withObjectCoreFilter } from '../withObjectCoreFilter';
import { searchEventStyles } from './SearchEventScreen.styles';

const FILTER = 'searchEvent';

/** The event search. Does not restore old filters: the open search field would hide the button that clears them. */
function SearchEventScreen(props: ScreenProps & FilterBinding<typeof FILTER>) {
  const {
    navigation,
    searchEventFilter,
    searchEventResult,
    searchEventLoadingStatus,
    createSearchEventFilter,
    loadMoreSearchEvent,
  } = props;
  const title = useLocalize()('my_calendar');
  const state = useSelect(app.selectors.listState, objectCoreRequest(FILTER), searchEventLoadingStatus.isFullLoaded);
  const list = useScrollResetRef(searchEventFilter?.params.search ?? '');
  useEffect(() => {
    createSearchEventFilter({ sort: 'eventDateStart', dateStart: { after: periodStart(monthOf(now())) } });
    loadMoreSearchEvent();
  }, [createSearchEventFilter, loadMoreSearchEvent]);
  useEffect(() => {
    const params: FilterHeaderParams = {
      filterProps: {
        notion: 'Event',
        filterName: FILTER,
        title,
        persistDisabled: true,
        onFilterChange: loadMoreSearchEvent,
      },
    };
    navigation.setParams(params);
  }, [navigation, title, loadMoreSearchEvent]);
  return (
    <PagedList
      ref={list}
      ids={searchEventResult}
      state={state}
      renderItem={(eventId) => <EventItem eventId={eventId} />}
      onLoadMore={loadMoreSearchEvent}
      empty={{ icon: 'search', text: 'no_events_found' }}
      contentContainerStyle={searchEventStyles.style.list}
    />
  );
}

export default withObjectCoreFilter('Event', FILTER)(SearchEventScreen);
