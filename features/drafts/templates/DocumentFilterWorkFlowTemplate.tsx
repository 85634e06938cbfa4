import { CheckItem } from '@/common/components/filters/CheckItem';
import { ChoicePage } from '@/common/components/filters/ChoicePage';
import { useLocalize } from '@/src/state/storeHooks';
import { CLEAR_CRITERION, type FilterChange } from '../data/draftFilter';
import { type Criterion, type FilterPageProps, useFilterTitle, writeChanges } from './filterTemplate';

/** Applied when the user deselects a choice: lists all drafts, with or without a country. */
const DESELECT: readonly FilterChange[] = [
  [['workflows'], null],
  // An empty list excludes nothing. With null, the query would exclude drafts without a country.
  [['excludeTagIds'], []],
  [['tags', 'master'], null],
  [['master'], 'marketType_none'],
];

function changesFor({ name, value }: Criterion): FilterChange[] {
  const { workflows = null, tagIds, excludeTagIds } = value ?? {};
  const changes: FilterChange[] = [
    [['workflows'], workflows],
    [['master'], name],
  ];
  if (tagIds || excludeTagIds)
    changes.push([['tags', 'master'], tagIds?.map(String) ?? null], [['excludeTagIds'], tagIds ? [] : excludeTagIds!]);
  return changes;
}

/** The filter page for drafts with or without a country. Tapping the selected option again turns the filter off. */
export default function DocumentFilterWorkFlowTemplate(page: FilterPageProps) {
  const t = useLocalize();
  const { defaultMaster, master = defaultMaster } = page.params;
  function choose(criterion: Criterion) {
    if (criterion.name === master) writeChanges(page, DESELECT);
    else writeChanges(page, criterion.name === defaultMaster ? CLEAR_CRITERION : changesFor(criterion));
  }
  return (
    <ChoicePage
      title={useFilterTitle(page.mockItem)}
      items={page.mockItem.criterias ?? []}
      keyOf={({ name }) => name}
      textOf={({ name }) => t(name)}
      onReset={master === defaultMaster ? undefined : () => writeChanges(page, CLEAR_CRITERION)}
      onPressBack={page.onPressBack}
      renderItem={(criterion) => (
        <CheckItem
          isOnly
          title={t(criterion.name)}
          isSelected={criterion.name === master}
          onPress={() => choose(criterion)}
        />
      )}
    />
  );
}
