/*
 * Shows the choices from `useListFilter` with the chosen ones ticked, and turns each tap or reset
 * into a complete new list that is reported and written to the filter. Until there are choices,
 * the page shows as loading.
 */
import { CheckItem } from '@/common/components/filters/CheckItem';
import { ChoicePage } from '@/common/components/filters/ChoicePage';
import { choose, chosen } from '../data/draftFilter';
import { reportChoice } from '../usage';
import { type FilterPageProps, useFilterTitle, useListFilter } from './useListFilter';

/** The page on which languages, kinds of documents or tags are ticked. */
export default function ListFilterTemplate({ mockItem, params, onParamsChange, onPressBack }: FilterPageProps) {
  const title = useFilterTitle(mockItem);
  const { list, choices } = useListFilter(mockItem);
  const ticked = chosen(params, list);
  // Takes the whole new list, not the tapped value. With ['fr', 'en'] ticked, tapping 'en' passes
  // ['fr'], tapping 'de' passes ['fr', 'en', 'de'], and a reset passes [].
  function change(values: readonly string[]) {
    reportChoice(values);
    onParamsChange(choose(params, list, values));
  }
  return (
    <ChoicePage
      title={title}
      items={choices}
      isLoading={choices.length === 0}
      keyOf={({ value }) => value}
      textOf={({ label }) => label}
      onReset={ticked.length > 0 ? () => change([]) : undefined}
      onPressBack={onPressBack}
      renderItem={({ value, label }) => {
        const isSelected = ticked.includes(value);
        return (
          <CheckItem
            title={label}
            isSelected={isSelected}
            onPress={() => change(isSelected ? ticked.filter((other) => other !== value) : [...ticked, value])}
          />
        );
      }}
    />
  );
}
