import { useRef, useState } from 'react';
import { useLocalize } from '@/common/components/connected';
import { Page } from '@/common/components/Page';
import { PagedList } from '@/common/components/PagedList';
import { PageView } from '@/common/components/PageView';
import { SearchBar } from '@/common/components/SearchBar';
import { useListFor } from '@/common/components/useListFor';
import { battlesStyles } from './BattlesScreen.styles';
import { PreviewBattleItem } from './PreviewBattleItem';
import { usePlayedBattles } from './usePlayedBattles';

/** Milliseconds after the last letter until the back end is asked. */
const PAUSE = 400;
const PAGE = 50;

/** The user's own games, the last one first. */
export default function BattlesHistoryScreen() {
  const t = useLocalize();
  const { ids, state, loadMore, search } = usePlayedBattles('battle history details', PAGE);
  const [text, setText] = useState('');
  const timer = useRef<ReturnType<typeof setTimeout>>(undefined);
  function change(changed: string) {
    setText(changed);
    clearTimeout(timer.current);
    timer.current = setTimeout(() => search(changed.trim()), changed ? PAUSE : 0);
  }
  const list = useListFor(text);
  return (
    <Page title={t('battle_history')}>
      <PageView.Battle page="Battles History" />
      <SearchBar value={text} onChangeText={change} />
      <PagedList
        ref={list}
        ids={ids}
        state={state}
        renderItem={(id) => <PreviewBattleItem id={id} />}
        onLoadMore={loadMore}
        empty={text ? { icon: 'search', text: 'battle_no_hits' } : { icon: 'battle', text: 'battle_no_history' }}
        contentContainerStyle={battlesStyles.style.list}
      />
    </Page>
  );
}
