import { useState } from 'react';
import { FlatList, Text } from 'react-native';
import { Icon, ICON_NAMES } from '@/common/components/icons/Icon';
import { PrimaryButton } from '@/common/components/buttons/PrimaryButton';
import { SearchBar } from '@/common/components/fields/SearchBar';
import { Touchable } from '@/common/components/buttons/Touchable';
import * as meTags from '@/features/people/data/meTags';
import { useTags } from '@/features/people/data/useTags';
import { foldText } from '@/src/core/foldText';
import type { ScreenProps } from '@/src/services/navigation/featureNavigation';
import { useAppDispatch, useLocalize, useSelect } from '@/src/state/storeHooks';
import { styles } from './OnboardingMoreTagsScreen.styles';
import { Screen } from './steps/Screen';
import type { StepBackground } from './steps/OnboardingTemplateProps';

type Params = {
  datas: { continue?: string };
  metas: StepBackground & { clusterId?: string; minSelectionRequired?: number };
};

/** A searchable list of all tags of one kind, such as all interests. Opened from an onboarding step. */
export default function OnboardingMoreTagsScreen({ route }: ScreenProps<Params>) {
  const { datas, metas } = route.params!;
  const clusterId = metas.clusterId ?? '';
  const t = useLocalize();
  const dispatch = useAppDispatch();
  const [selectSelection] = useState(meTags.createFilteredSelection);
  const { tags: cluster } = useTags(clusterId);
  const selection = useSelect(selectSelection, clusterId);
  const [search, setSearch] = useState('');
  const selectedIds = new Set(selection.map(({ tagId }) => tagId));
  // Count only the tags listed on this screen: `selection` also contains tags chosen in other onboarding steps.
  const selectedHere = cluster.filter(({ tagId }) => selectedIds.has(tagId)).length;

  return (
    <Screen background={metas.background} backgroundType={metas.backgroundType}>
      <SearchBar value={search} onChangeText={setSearch} autoFocus containerStyle={styles.style.search} />
      <FlatList
        data={cluster.filter(({ title }) => foldText(title).includes(foldText(search.trim())))}
        keyExtractor={({ tagId }) => tagId}
        extraData={selection}
        keyboardShouldPersistTaps="handled"
        ListEmptyComponent={search ? <Text style={styles.style.nothing}>{t('nothing_found')}</Text> : undefined}
        renderItem={({ item: tag }) => {
          const isSelected = selectedIds.has(tag.tagId);
          const toggle = isSelected ? meTags.actions.removeTag : meTags.actions.addTag;
          const colour = isSelected ? styles.style.selected : styles.style.unselected;
          return (
            <Touchable
              accessibilityRole="checkbox"
              aria-checked={isSelected}
              style={styles.style.row}
              onPress={() => dispatch(toggle(tag))}
            >
              <Text style={[styles.style.title, colour]}>{tag.title}</Text>
              <Icon icon={isSelected ? ICON_NAMES.OK_CIRCLED : ICON_NAMES.PLUS_CIRCLED} size={20} style={colour} />
            </Touchable>
          );
        }}
      />
      {/* This button only saves the tags. The onboarding step behind this screen then opens the next step. */}
      <PrimaryButton
        label={datas.continue}
        style={styles.style.continue}
        enabled={selectedHere >= (metas.minSelectionRequired ?? Number.POSITIVE_INFINITY)}
        onPress={() => dispatch(meTags.actions.requestSaveTags(`saveTags${clusterId}`))}
      />
    </Screen>
  );
}
