import { type ComponentProps, useRef, useState } from 'react';
import { Text, View } from 'react-native';
import type { ListState } from '@/src/state/app';
import { PagedList } from './PagedList';
import { SecondaryButton } from '../buttons/SecondaryButton';

type Props = Partial<ComponentProps<typeof PagedList<number>>>;

const empty = { icon: 'bookmark', text: 'directory_no_hits' } as const;
const draw = (id: number) => <Text style={{ padding: 16 }}>{`Row ${id + 1}`}</Text>;
const countTo = (count: number) => Array.from({ length: count }, (_, index) => index);

const List = (props: Props) => (
  <View style={{ height: 420, marginHorizontal: -20, backgroundColor: 'rgb(251,251,251)' }}>
    <PagedList ids={[]} state="complete" renderItem={draw} empty={empty} {...props} />
  </View>
);

/** A list in which each page takes a second to load and every third request fails. */
function Pages() {
  const [count, setCount] = useState(0);
  const [state, setState] = useState<ListState>('waiting');
  const attempts = useRef(0);
  const load = (next: number) => () => {
    attempts.current += 1;
    const hasFailed = attempts.current % 3 === 0;
    setState('loading');
    setTimeout(() => {
      if (!hasFailed) setCount(next);
      setState(hasFailed ? 'failed' : next < 60 ? 'waiting' : 'complete');
    }, 1000);
  };
  return (
    <>
      <SecondaryButton label="Begin" onPress={load(12)} />
      <List ids={countTo(count)} state={state} onLoadMore={load(count + 12)} onRefresh={load(12)} />
    </>
  );
}

export const states = {
  'Page by page': Pages,
  Loading: () => <List state="loading" />,
  'The next page is on its way': () => <List ids={countTo(3)} state="loading" />,
  'The next page could not be had': () => <List ids={countTo(3)} state="failed" />,
  'Nothing could be had': () => <List state="failed" />,
  Empty: () => <List />,
  'Empty, and something to do about it': () => (
    <List empty={{ ...empty, action: { label: 'directory_unfilter', onPress: () => {} } }} />
  ),
  'With a head and a foot': () => (
    <List
      ids={countTo(2)}
      ListHeaderComponent={<Text style={{ padding: 16 }}>Head</Text>}
      ListFooterComponent={<Text style={{ padding: 16 }}>Foot</Text>}
    />
  ),
};
