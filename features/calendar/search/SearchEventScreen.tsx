import { useEffect, useRef, useState } from 'react';
import { useLocalize, useSelect, useSend } from '@/common/components/connected';
import { Page } from '@/common/components/Page';
import { PagedList } from '@/common/components/PagedList';
import { SearchBar } from '@/common/components/SearchBar';
import { useListFor } from '@/common/components/useListFor';
import { objectCoreRequest } from '@/features/content/data/objectCore2';
import { now } from '@/src/core/dates';
import * as app from '@/src/state/app';
import { EventCard } from '../cards/EventCard';
import { monthOf } from '../data/eventDays';
import { actions, selectors } from '../data/objectCore';
import { searchEventStyles } from './SearchEventScreen.styles';

const SEARCH = 'searchEvent';
/** Milliseconds after the last letter until the back end is asked. */
const PAUSE = 400;

/** Finds events from this month on. */
export default function SearchEventScreen() {
  const t = useLocalize();
  const send = useSend();
  const filter = useSelect(selectors.filter, SEARCH);
  const ids = useSelect(selectors.filterResult, SEARCH);
  const { isFullLoaded } = useSelect(selectors.loadingStatus, SEARCH);
  const state = useSelect(app.selectors.listState, objectCoreRequest(SEARCH), isFullLoaded);
  const [text, setText] = useState('');
  const timer = useRef<ReturnType<typeof setTimeout>>(undefined);
  function change(changed: string) {
    setText(changed);
    clearTimeout(timer.current);
    timer.current = setTimeout(
      () => {
        send(actions.changeFilterParams(SEARCH, { ...filter?.params, search: changed.trim() }));
        send(actions.loadMore(SEARCH));
      },
      changed ? PAUSE : 0,
    );
  }
  useEffect(() => {
    const after = new Date(monthOf(now())).toISOString();
    send(actions.createFilter('Event', SEARCH, { sort: 'eventDateStart', dateStart: { after } }));
    send(actions.loadMore(SEARCH));
  }, [send]);
  return (
    <Page title={t('my_calendar')}>
      <SearchBar value={text} autoFocus onChangeText={change} />
      <PagedList
        ref={useListFor(text)}
        ids={ids}
        state={state}
        renderItem={(eventId) => <EventCard eventId={eventId} />}
        onLoadMore={() => send(actions.loadMore(SEARCH))}
        empty={{ icon: 'search', text: 'no_events_found' }}
        contentContainerStyle={searchEventStyles.style.list}
      />
    </Page>
  );
}
