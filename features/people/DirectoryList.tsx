import { PagedList } from '@/common/components/lists/PagedList';
import { useScrollResetRef } from '@/common/components/lists/useScrollResetRef';
import { initialOf } from './data/knownPeople';
import type { UserRecord } from './data/userRecord';
import { directoryListStyles } from './DirectoryList.styles';
import { DirectoryRow, DirectorySkeleton } from './DirectoryRow';
import { useRowHeight } from './useRowHeight';
import type { ListState } from '@/src/state/app';

type Props = {
  people: readonly UserRecord[];
  /** The search text. When it is empty, the list is alphabetical and shows initial letters. */
  text: string;
  state: ListState;
  onPressPerson: (userId: string) => void;
  onLoadMore: () => void;
  /** Clears the filters. Passed only while filters are active, so that the empty state can offer it. */
  onClearFilters?: () => void;
};

export function DirectoryList({ people, text, state, onPressPerson, onLoadMore, onClearFilters }: Props) {
  const list = useScrollResetRef(text);
  const height = useRowHeight();
  const rows = people.map((person, index) => {
    const letter = initialOf(person);
    const isFirst = text === '' && (index === 0 || initialOf(people[index - 1]) !== letter);
    return { key: person.userId, letter: isFirst ? letter : undefined };
  });
  return (
    <PagedList
      ref={list}
      ids={rows}
      state={state}
      renderItem={({ key, letter }) => <DirectoryRow userId={key} letter={letter} onPress={onPressPerson} />}
      onLoadMore={onLoadMore}
      skeleton={<DirectorySkeleton />}
      empty={
        onClearFilters
          ? {
              icon: 'filter',
              text: 'directory_no_match',
              action: { label: 'directory_unfilter', onPress: onClearFilters },
            }
          : { icon: 'contact-list', text: 'directory_no_hits' }
      }
      getItemLayout={(_data, index) => ({ index, length: height, offset: index * height })}
      initialNumToRender={12}
      windowSize={5}
      style={directoryListStyles.style.panel}
      contentContainerStyle={directoryListStyles.style.content}
    />
  );
}
