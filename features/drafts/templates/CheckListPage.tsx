import type { ComponentProps } from 'react';
import { CheckItem } from '@/common/components/filters/CheckItem';
import { ChoicePage } from '@/common/components/filters/ChoicePage';
import { type FilterChange, type FilterPath, listAt, toggled } from '../data/draftFilter';
import { type FilterPageProps, useFilterTitle, writeChanges } from './filterTemplate';

type Props = Pick<ComponentProps<typeof ChoicePage>, 'isLoading' | 'onRetry'> & {
  page: FilterPageProps;
  choices: readonly { value: string; label: string }[];
  /** The fields of the drafts filter that this page edits, e.g. `[['langs']]`. */
  paths: readonly [FilterPath, ...FilterPath[]];
  /** Returns the filter changes for a tapped value. By default, a tap adds the value to the filter or removes it. */
  changesFor?: (value: string, isChosen: boolean) => readonly FilterChange[];
};

/** A filter page on which several values can be checked. */
export function CheckListPage({ page, choices, paths, changesFor, ...loading }: Props) {
  const chosen = paths.flatMap((path) => listAt(page.params, path));
  function toggle(value: string) {
    const isChosen = !chosen.includes(value);
    writeChanges(page, changesFor?.(value, isChosen) ?? [[paths[0], toggled(chosen, value, isChosen)]]);
  }
  const cleared = paths.map((path): FilterChange => [path, null]);
  return (
    <ChoicePage
      title={useFilterTitle(page.mockItem)}
      items={choices}
      keyOf={({ value }) => value}
      textOf={({ label }) => label}
      onReset={chosen.length > 0 ? () => writeChanges(page, cleared) : undefined}
      onPressBack={page.onPressBack}
      renderItem={({ value, label }) => (
        <CheckItem title={label} isSelected={chosen.includes(value)} onPress={() => toggle(value)} />
      )}
      {...loading}
    />
  );
}
