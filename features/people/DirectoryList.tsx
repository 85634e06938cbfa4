import { PagedList } from '@/common/components/lists/PagedList';
import { useScrollResetRef } from '@/common/components/lists/useScrollResetRef';
import { initialOf } from './data/knownPeople';
import type { UserRecord } from './data/userRecord';
import { directoryListStyles } from './DirectoryList.styles';
import { DirectoryRow, DirectoryShapes } from './DirectoryRow';
import { useRowHeight } from './useRowHeight';
import type { ListState } from '@/src/state/app';

type Props = {
  people: readonly UserRecord[];
  /** What they were searched for. Without one everybody is listed by the alphabet, and the list marks its letters. */
  text: string;
  state: ListState;
  onPressPerson: (userId: string) => void;
  onLoadMore: () => void;
  /** Only while filters are in use: then they may be why nobody is found. */
  onUnfilter?: () => void;
};

export function DirectoryList({ people, text, state, onPressPerson, onLoadMore, onUnfilter }: Props) {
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
      shapes={<DirectoryShapes />}
      empty={
        onUnfilter
          ? { icon: 'filter', text: 'directory_no_match', action: { label: 'directory_unfilter', onPress: onUnfilter } }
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
