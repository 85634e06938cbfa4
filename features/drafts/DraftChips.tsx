/*
 * Shows the active filters as a row of chips and takes a filter out of the store when its chip is
 * pressed. The chips are computed from the current and the initial filter on each render, so a
 * removal updates the row through the store alone.
 */
import { ScrollView, Text } from 'react-native';
import { Icon } from '@/common/components/icons/Icon';
import { Touchable } from '@/common/components/buttons/Touchable';
import * as tagsRef from '@/features/people/data/tagsRef';
import { useAppDispatch, useLocalize, useSelect } from '@/src/state/storeHooks';
import { actions, selectors } from './data/documentDraft';
import { type Chip, chipsOf, CLEAR_CRITERION } from './data/draftFilter';
import { draftsStyles } from './drafts.styles';

/** Chips for the active filters. Pressing a chip removes its filter. */
export function DraftChips() {
  const t = useLocalize();
  const dispatch = useAppDispatch();
  const filter = useSelect(selectors.filter);
  const tags = useSelect(tagsRef.selectors.tags);
  const initialFilter = useSelect(selectors.initialFilter);
  const chips = chipsOf(filter ?? {}, initialFilter);
  // Returns only after all the hooks have run, as their order must not change between renders.
  if (chips.length === 0) return null;

  function remove({ path, value }: Chip) {
    // This one chip stands for several settings, so each change in the list is dispatched, and the
    // usual removal is skipped.
    if (path[0] === 'master') return CLEAR_CRITERION.forEach((change) => dispatch(actions.changeFilter(...change)));
    dispatch(actions.removeFilter(path, value));
    // `filter` is still the value from this render, so a length of 1 means that the last page type
    // was just removed. The "card" type then goes with it.
    if (path[0] === 'pageTypes' && filter?.pageTypes?.length === 1) dispatch(actions.removeFilter(['types'], 'card'));
  }
  const sheet = draftsStyles.style;
  return (
    <ScrollView
      horizontal
      showsHorizontalScrollIndicator={false}
      style={sheet.chips}
      contentContainerStyle={sheet.chipsContent}
    >
      {chips.map((chip) => {
        // A tag chip holds a tag id, whose title comes from the store. Other chips hold a text key
        // to translate.
        const label = chip.path[0] === 'tags' ? tags[chip.value]?.title : t(chip.value);
        // A tag that is not loaded yet has no title, so its chip is left out although its filter
        // still applies.
        if (!label) return null;
        return (
          <Touchable
            key={[...chip.path, chip.value].join('/')}
            accessibilityLabel={t('filter_take_back', { title: label })}
            onPress={() => remove(chip)}
            style={sheet.chip}
          >
            <Text numberOfLines={1} style={sheet.chipText}>
              {label}
            </Text>
            <Icon icon="close" size={9} style={sheet.chipGlyph} />
          </Touchable>
        );
      })}
    </ScrollView>
  );
}
