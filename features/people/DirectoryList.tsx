import { FlatList, type NativeScrollEvent } from 'react-native';
import { useListFor } from '@/common/components/useListFor';
import type { UserRecord } from './data/userRecord';
import { directoryListStyles, ROW_HEIGHT } from './DirectoryList.styles';
import { DirectoryRow } from './DirectoryRow';
import { EmptyDirectory, ListEnd } from './DirectoryNotices';
import { initialOf } from './data/knownPeople';
import type { DirectoryState } from './useDirectorySearch';

type Props = {
  people: readonly UserRecord[];
  /** What they were searched for. Without one everybody is listed by the alphabet, and the list marks its letters. */
  text: string;
  state: DirectoryState;
  onPressPerson: (userId: string) => void;
  onLoadMore: () => void;
  /** Only while filters are in use. */
  onUnfilter?: () => void;
};

/** Whether the next page is wanted: five sixths of what is there have been seen. */
const isNearEnd = ({ layoutMeasurement, contentOffset, contentSize }: NativeScrollEvent) =>
  layoutMeasurement.height + contentOffset.y >= ((contentSize.height - 80) * 5) / 6;

export function DirectoryList({ people, text, state, onPressPerson, onLoadMore, onUnfilter }: Props) {
  const letterAt = (index: number) => {
    const letter = initialOf(people[index]);
    return text === '' && (index === 0 || initialOf(people[index - 1]) !== letter) ? letter : undefined;
  };
  const list = useListFor(text);
  return (
    <FlatList
      ref={list}
      role="list"
      style={directoryListStyles.style.panel}
      data={people}
      keyExtractor={({ userId }) => userId}
      getItemLayout={(_data, index) => ({ index, length: ROW_HEIGHT, offset: index * ROW_HEIGHT })}
      renderItem={({ item, index }) => <DirectoryRow userId={item.userId} letter={letterAt(index)} onPress={onPressPerson} />}
      initialNumToRender={12}
      windowSize={5}
      keyboardShouldPersistTaps="handled"
      keyboardDismissMode="on-drag"
      contentContainerStyle={directoryListStyles.style.content}
      scrollEventThrottle={250}
      onScroll={({ nativeEvent }) => state === 'waiting' && isNearEnd(nativeEvent) && onLoadMore()}
      ListEmptyComponent={<EmptyDirectory state={state} onRetry={onLoadMore} onUnfilter={onUnfilter} />}
      ListFooterComponent={people.length > 0 ? <ListEnd state={state} onRetry={onLoadMore} /> : undefined}
    />
  );
}
