import { useLocalize } from '@/src/state/storeHooks';
import { type DocumentDraftFilter, type FilterChange, withValue } from '../data/draftFilter';
import { reportChoice } from '../usage';

export type Criterion = {
  name: string;
  value?: { workflows?: readonly string[]; tagIds?: readonly string[]; excludeTagIds?: readonly string[] };
};

/** The back end's description of one page of the drafts filter. Each page template uses only some of these fields. */
export type FilterItem = {
  template: string;
  data?: {
    placeholders?: readonly string[];
    langs?: readonly string[];
    types?: readonly string[];
    clusterId?: string | number;
  };
  criterias?: readonly Criterion[];
};
export type FilterMenuProps = {
  mockItem: FilterItem;
  params: DocumentDraftFilter;
  onPress: (mockItem: FilterItem, menuItemData: undefined) => void;
};
export type FilterPageProps = {
  mockItem: FilterItem;
  params: DocumentDraftFilter;
  onParamsChange: (params: DocumentDraftFilter) => void;
  onPressBack: () => void;
};

export function useFilterTitle({ data }: FilterItem): string {
  const t = useLocalize();
  return t(data?.placeholders?.[0] ?? '');
}

/** Applies changes to the filter being edited, and reports each one to analytics. */
export function writeChanges({ params, onParamsChange }: FilterPageProps, changes: readonly FilterChange[]) {
  for (const [, value] of changes) reportChoice(value);
  onParamsChange(changes.reduce((filter, [path, value]) => withValue(filter, path, value), params));
}
