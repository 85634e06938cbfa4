/*
 * Shows the document types from the back end as checkboxes and turns each press into a new set of
 * filter parameters. The selection is not kept here: it is read from `params` on each render, and
 * a press only changes what is shown once the parent passes the new `params` back.
 */
import { CheckItem } from '@/common/components/filters/CheckItem';
import { ChoicePage } from '@/common/components/filters/ChoicePage';
import { useLocalize } from '@/src/state/storeHooks';
import type { FilterParams } from '../objectCoreFilter/tagFilter';

/** The back end's description of the document type filter. */
export type TypeFilterItem = {
  template: string;
  data?: { placeholders?: readonly string[]; types?: readonly string[] };
};

type Props = {
  mockItem: TypeFilterItem;
  menuItemData: { title: string };
  params: FilterParams | null;
  onParamsChange: (params: FilterParams) => void;
  onPressBack: () => void;
};

/**
 * Null parameters or a missing `types` count as nothing selected. The cast does not check the
 * value at run time.
 */
export const chosenTypes = (params: FilterParams | null) => (params?.types ?? []) as readonly string[];

/** The filter page with a checkbox for each document type. */
export default function DocumentFilterTypeTemplate({
  mockItem,
  menuItemData,
  params,
  onParamsChange,
  onPressBack,
}: Props) {
  const t = useLocalize();
  const chosen = chosenTypes(params);
  function choose(types: readonly string[]) {
    // The other filters are carried over unchanged. An empty selection drops the `types` key
    // altogether, so deselecting the last type leaves the same parameters as a reset.
    const { types: _before, ...others } = params ?? {};
    onParamsChange(types.length > 0 ? { ...others, types } : others);
  }
  return (
    <ChoicePage
      title={menuItemData.title}
      items={mockItem.data?.types ?? []}
      keyOf={(type) => type}
      textOf={t}
      onReset={chosen.length > 0 ? () => choose([]) : undefined}
      onPressBack={onPressBack}
      renderItem={(type) => {
        const isSelected = chosen.includes(type);
        return (
          <CheckItem
            title={t(type)}
            isSelected={isSelected}
            onPress={() => choose(isSelected ? chosen.filter((other) => other !== type) : [...chosen, type])}
          />
        );
      }}
    />
  );
}
