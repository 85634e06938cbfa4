import { View } from 'react-native';
import { useSelect } from '@/common/components/connected';
import { SingleTagSelector } from '@/common/components/tags/SingleTagSelector';
import { useTagLevels } from '@/common/components/tags/useTagLevels';
import * as meTags from '@/features/people/data/meTags';
import type { SettingsField, SettingsFieldProps } from '@/features/profile/settings/settings';
import { fieldStyles } from './fields.styles';

type Field = SettingsField & {
  /** What the levels below the first one are called. */
  deepTitle?: readonly string[];
  filteredByProfile?: number;
  /** Whoever holds one of these may change the first level in any case. */
  enableForTagIds?: readonly string[];
  /** The levels below can be changed also when the first one cannot. */
  enableDeepness?: boolean;
};
type Props = Omit<SettingsFieldProps, 'field'> & { field: Field };

/** One tag of a cluster, a child of it, and so on: a country, a city, a shop. The page's button saves them. */
export default function DropDownFieldsTemplate({ field, metas: { clusterId, deepness, placeholder } }: Props) {
  const depth = Number.isInteger(deepness) && deepness! > 0 ? deepness! : 1;
  const { levels, pick } = useTagLevels(String(clusterId), depth);
  const saved = useSelect(meTags.selectors.tags);
  const isFreed = saved.some(({ tagId }) => field.enableForTagIds?.includes(tagId));
  const cluster = saved.find((tag) => String(tag.clusterId) === String(clusterId))?.clusterName;
  const labelOf = (level: number) => (level === 0 ? placeholder || cluster : field.deepTitle?.[level - 1]) ?? '';
  return (
    <View style={fieldStyles.style.several}>
      {levels.map((level, index) => (
        <SingleTagSelector
          key={index}
          level={level}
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
