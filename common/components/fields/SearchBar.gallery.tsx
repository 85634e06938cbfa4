/*
 * Demonstrates the search field empty, filled, with its icon at the right, and with a button
 * beside it. The wrapper holds the text, so typing and clearing work.
 */
import { type ComponentProps, useState } from 'react';
import { SearchBar } from './SearchBar';

function Held(props: ComponentProps<typeof SearchBar>) {
  const [value, setValue] = useState(props.value ?? '');
  return <SearchBar {...props} value={value} onChangeText={setValue} />;
}

export const states = {
  Empty: () => <Held />,
  Filled: () => <Held value="Serum" />,
  'Glyph inside at the right': () => <Held feather={false} insideRightIcon placeholder="Search a colleague" />,
  'With a button beside it': () => <Held rightIcon="filter" rightLabel="Filter" rightAction={() => {}} />,
};
