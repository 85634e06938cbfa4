import { Text } from 'react-native';
import * as meTags from '@/features/people/data/meTags';
import type { SettingsField } from '@/features/profile/settings/settings';
import { useSelect } from '@/src/state/storeHooks';
import { fieldStyles } from './fields.styles';
import { openExternally } from './openExternally';
import { PressableText } from './PressableText';

type Field = SettingsField & {
  url?: string;
  /** Shows the text only to users who have this tag. */
  tagToFilter?: string | number;
};

/** Static text, or a link if `url` is set. */
export default function TextTemplate({ field: { text, style, url, trackingName, tagToFilter } }: { field: Field }) {
  const tagIds = useSelect(meTags.selectors.tagIds);
  if (tagToFilter && !tagIds.includes(String(tagToFilter))) return null;
  if (!url) return <Text style={[fieldStyles.style.text, style]}>{text}</Text>;
  return (
    <PressableText
      isLink
      text={text}
      style={[style, fieldStyles.style.underlined]}
      onPress={() => openExternally(url, trackingName)}
    />
  );
}
