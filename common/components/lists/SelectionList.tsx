import { memo, type ReactNode, useEffect, useRef, useState } from 'react';
import { FlatList, type FlatListProps, StyleSheet, View } from 'react-native';
import { SelectionMark } from './SelectionMark';
import { Touchable } from '../buttons/Touchable';

type RenderItem<Item> = (row: { item: Item; index: number }) => ReactNode;

type Props<Item> = Omit<FlatListProps<Item>, 'data' | 'renderItem' | 'keyExtractor' | 'extraData'> & {
  data?: readonly Item[];
  keyExtractor?: (item: Item, index: number) => string;
  /** Renders an item. The list adds the check mark and handles the press. */
  renderItem: RenderItem<Item>;
  /** "reset" clears the selection when `data` changes. The other two values keep the selection. */
  selectionPolicy?: 'keep' | 'reset' | 'none';
  /** The maximum number of selected items. */
  limit?: number;
  /** Called after each change by the user, with the selected items in the order of selection. */
  onDataChanged?: (change: { data: Item[] }) => void;
};

type Selection<Item> = ReadonlyMap<string, Item>;

const NO_ITEMS: readonly never[] = [];
const keyOf = (item: unknown) => String((item as { key: unknown }).key);

/** A multi-select list. */
export function SelectionList<Item>({
  data = NO_ITEMS,
  keyExtractor = keyOf,
  renderItem,
  selectionPolicy = 'reset',
  limit,
  onDataChanged,
  ...rest
}: Props<Item>) {
  const [selection, setSelection] = useState<Selection<Item>>(new Map());
  const [shownData, setShownData] = useState(data);
  if (data !== shownData) {
    setShownData(data);
    if (selectionPolicy === 'reset') setSelection(new Map());
  }

  function press(item: Item, key: string) {
    const next = new Map(selection);
    if (!next.delete(key)) {
      if (limit && next.size >= limit) return;
      next.set(key, item);
    }
    setSelection(next);
    onDataChanged?.({ data: [...next.values()] });
  }
  const latest = useRef(press);
  useEffect(() => {
    latest.current = press;
  });
  // The same function on every render, so that a press re-renders only the pressed row.
  const [handlePress] = useState(() => (item: Item, key: string) => latest.current(item, key));

  return (
    <FlatList
      {...rest}
      data={data}
      extraData={selection}
      keyExtractor={keyExtractor}
      renderItem={({ item, index }) => {
        const key = keyExtractor(item, index);
        return (
          <SelectionListCell
            item={item}
            index={index}
            itemKey={key}
            isSelected={selection.has(key)}
            renderItem={renderItem}
            onPress={handlePress}
          />
        );
      }}
    />
  );
}

type CellProps<Item> = {
  item: Item;
  index: number;
  itemKey: string;
  isSelected: boolean;
  renderItem: RenderItem<Item>;
  onPress: (item: Item, key: string) => void;
};

const SelectionListCell = memo(function Cell<Item>({
  item,
  index,
  itemKey,
  isSelected,
  renderItem,
  onPress,
}: CellProps<Item>) {
  return (
    <Touchable
      accessibilityRole="checkbox"
      aria-checked={isSelected}
      activeOpacity={0.8}
      onPress={() => onPress(item, itemKey)}
      style={styles.row}
    >
      <View style={styles.content}>{renderItem({ item, index })}</View>
      <SelectionMark disabled={!isSelected} />
    </Touchable>
  );
}) as <Item>(props: CellProps<Item>) => ReactNode;

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', gap: 12 },
  content: { flex: 1 },
});
