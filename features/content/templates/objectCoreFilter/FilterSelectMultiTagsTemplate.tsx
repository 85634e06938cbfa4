/*
 * Lists tags to tick and turns each press into a complete new set of filter parameters. Neither
 * page keeps a selection of its own: it is derived from `params` and the tags in the store on each
 * render, and changes go out through `onParamsChange`. Both pass on the loading state only while
 * their list is empty, so tags that are already loaded stay visible during a reload.
 */
import { useState } from 'react';
import { CheckItem } from '@/common/components/filters/CheckItem';
import { ChoicePage } from '@/common/components/filters/ChoicePage';
import * as tagsRef from '@/features/people/data/tagsRef';
import { useTags } from '@/features/people/data/useTags';
import { useLocalize, useSelect } from '@/src/state/storeHooks';
import { chosenTags, levelsOf, type TagFilterPageProps, toggleTag } from './tagFilter';
import { isLevelModified, resetLevel, tagsOfLevel, toggleLevelTag } from './tagLevels';
import { useTagLoad } from './useTagLoad';

/** The filter page for choosing tags, such as countries or cities. */
export default function FilterSelectMultiTagsTemplate(props: TagFilterPageProps) {
  // With one level or none, the page works from `clusterId` alone. `useTagLoad` makes the same
  // test to pick its request, so the two must agree.
  return levelsOf(props.mockItem).length > 1 ? <FilterTagMultiLevel {...props} /> : <FilterTagSimple {...props} />;
}

function FilterTagSimple({ mockItem, menuItemData, params, onParamsChange, onPressBack }: TagFilterPageProps) {
  const t = useLocalize();
  const { tags } = useTags(mockItem.data.clusterId ?? '');
  const { state, load } = useTagLoad(mockItem);
  // Kept from the first render, because `params` changes with each press. A reset returns to this
  // state: if the page opened with tag 10 chosen and 11 was added, 10 stays chosen.
  const [paramsAtOpening] = useState(params);
  // `chosenTags` filters `tags` itself, so the results are the same objects and `includes(tag)`
  // below can compare by identity.
  const chosen = chosenTags(params, tags);
  return (
    <ChoicePage
      title={t(menuItemData.title)}
      items={tags}
      isLoading={state === 'loading' && tags.length === 0}
      onRetry={state === 'failed' ? load : undefined}
      keyOf={({ tagId }) => tagId}
      textOf={({ title }) => title}
      onReset={chosen.length > 0 ? () => onParamsChange(paramsAtOpening ?? {}) : undefined}
      onPressBack={onPressBack}
      renderItem={(tag) => (
        <CheckItem
          title={tag.title}
          isSelected={chosen.includes(tag)}
          onPress={() => onParamsChange(toggleTag(params, tags, tag.tagId))}
        />
      )}
    />
  );
}

function FilterTagMultiLevel({ mockItem, menuItemData, params, onParamsChange, onPressBack }: TagFilterPageProps) {
  const t = useLocalize();
  const known = useSelect(tagsRef.selectors.tags);
  const { state, load } = useTagLoad(mockItem);
  const levels = levelsOf(mockItem);
  // An index into `levels`, not a level's id. Without it, the page shows the first level.
  const level = menuItemData.deepness ?? 0;
  // Each item also says whether a parent selects it, which `toggleLevelTag` needs to choose
  // between removing a tag and excluding it.
  const items = tagsOfLevel(params, known, levels, level);
  return (
    <ChoicePage
      title={t(menuItemData.title)}
      items={items}
      isLoading={state === 'loading' && items.length === 0}
      onRetry={state === 'failed' ? load : undefined}
      keyOf={({ tag }) => tag.tagId}
      textOf={({ tag, description }) => `${tag.title} ${description}`}
      onReset={
        isLevelModified(params, known, levels, level)
          ? () => onParamsChange(resetLevel(params, known, levels, level))
          : undefined
      }
      onPressBack={onPressBack}
      renderItem={(item) => (
        <CheckItem
          title={item.tag.title}
          description={item.description}
          isSelected={item.isSelected}
          onPress={() => onParamsChange(toggleLevelTag(params, known, levels, item))}
        />
      )}
    />
  );
}
