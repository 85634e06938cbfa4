import { useEffect, useState } from 'react';
import { PagedList } from '@/common/components/lists/PagedList';
import { SearchBar } from '@/common/components/fields/SearchBar';
import { useScrollResetRef } from '@/common/components/lists/useScrollResetRef';
import { useDebouncedText } from '@/common/components/hooks/useDebouncedText';
import { BattleItem } from './BattleItem';
import { battleListStyles } from './BattleList.styles';
import type { BattleType } from './data/battleDocument';
import { useBattleList } from './data/useBattles';
import { BattleIntroScreen } from './screens';

/** Debounce delay of the search input. */
const SEARCH_DEBOUNCE_MS = 400;

type Props = { type: BattleType; onPress: (docId: string) => void; onSearchChange?: (text: string) => void };

/** A searchable list of quizzes or polls. */
export function BattleList({ type, onPress, onSearchChange }: Props) {
  const [text, setText] = useState('');
  const search = useDebouncedText(text, SEARCH_DEBOUNCE_MS);
  useEffect(() => void BattleIntroScreen.preload(), []);
  const list = useScrollResetRef(search);
  const { ids, state, loadMore } = useBattleList(type, search);
  function changeText(typed: string) {
    setText(typed);
    onSearchChange?.(typed);
  }
  return (
    <>
      <SearchBar value={text} onChangeText={changeText} style={battleListStyles.style.search} />
      <PagedList
        ref={list}
        ids={ids}
        state={state}
        renderItem={(battleId) => <BattleItem battleId={battleId} type={type} onPress={onPress} />}
        onLoadMore={loadMore}
        empty={
          search
            ? { icon: 'search', text: 'battle_no_hits' }
            : { icon: type === 'poll' ? 'poll' : 'battle', text: 'battle_list_empty' }
        }
        contentContainerStyle={battleListStyles.style.content}
      />
    </>
  );
}
