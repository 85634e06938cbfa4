import { View } from 'react-native';
import { SingleTagSelector } from '@/common/components/tags/SingleTagSelector';
import { useHasOwnTags } from '@/common/components/tags/useHasOwnTags';
import { useTagLevels } from '@/common/components/tags/useTagLevels';
import * as meTags from '@/features/people/data/meTags';
import type { SettingsField, SettingsFieldProps } from '@/features/profile/settings/settings';
import { useSelect } from '@/src/state/storeHooks';
import { fieldStyles } from './fields.styles';

type Field = SettingsField & {
  /** Labels of the dropdowns after the first, such as "City" and "Shop". */
  deepTitle?: readonly string[];
  filteredByProfile?: number;
  /** Users with one of these tags may change the first dropdown (e.g. the country) even if the field is `disabled`. */
  enableForTagIds?: readonly string[];
  /** Lets the user change the other dropdowns (e.g. city and shop) even if the field is `disabled`. */
  enableDeepness?: boolean;
};
type Props = Omit<SettingsFieldProps, 'field'> & { field: Field };

/** Dependent dropdowns, such as country, city and shop. The screen's Save button saves the selected tags. */
export default function DropDownFieldsTemplate({ field, metas: { clusterId, deepness, placeholder } }: Props) {
  const depth = Number.isInteger(deepness) && deepness! > 0 ? deepness! : 1;
  const { levels, pick } = useTagLevels(String(clusterId), depth);
  const saved = useSelect(meTags.selectors.tags);
  const hasSaved = useHasOwnTags();
  const isFreed = saved.some(({ tagId }) => field.enableForTagIds?.includes(tagId));
  const cluster = saved.find((tag) => String(tag.clusterId) === String(clusterId))?.clusterName;
  const labelOf = (level: number) => (level === 0 ? placeholder || cluster : field.deepTitle?.[level - 1]) ?? '';
  return (
    <View style={fieldStyles.style.several}>
      {levels.map((level, index) => (
        <SingleTagSelector
          key={index}
          level={hasSaved ? level : { ...level, tags: [] }}
          clusterId={String(clusterId)}
          filteredByProfile={field.filteredByProfile}
          label={labelOf(index)}
          placeholder={labelOf(index)}
          disabled={field.disabled && !(index === 0 ? isFreed : field.enableDeepness)}
          onPick={(tag) => pick(index, tag)}
        />
      ))}
    </View>
  );
}
