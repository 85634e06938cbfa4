import { Text, View } from 'react-native';
import type { ProfileSectionProps, ProfileTemplateEntry } from '@/features/profile/sections/sectionProps';
import { useRouter } from '@/src/services/navigation/useRouter';
import { Tracker } from '@/src/services/telemetry/Tracker';
import { useLocalize } from '@/src/state/storeHooks';
import { SectionHeading } from './SectionHeading';
import { sectionTextStyles } from './sectionText.styles';

/** Whether the section shows this tag. The server may send the ids as strings or numbers. */
const isShown = ({ clusterId, clusterIds }: ProfileTemplateEntry, tag: { clusterId: string }) =>
  clusterId == null
    ? (clusterIds ?? []).map(String).includes(String(tag.clusterId))
    : String(clusterId) === String(tag.clusterId);

/** A profile section that lists some of the user's tags, such as their interests. */
export default function ModuleTagsTemplate({ template, tags }: ProfileSectionProps) {
  const t = useLocalize();
  const { navigate } = useRouter();
  const shown = tags.filter((tag) => isShown(template, tag));
  // A section that mixes several tag clusters (`clusterIds`) cannot be edited.
  const canEdit = !template.disabled && template.clusterId != null;
  if (shown.length === 0 && template.disabled) return null;

  function edit() {
    Tracker.profile.edit(template.trackingName);
    navigate('profileTags', { template });
  }
  const sheet = sectionTextStyles.style;
  return (
    <View>
      <SectionHeading title={template.title} onEdit={canEdit ? edit : undefined} />
      {shown.length === 0 && <Text style={[sheet.text, sheet.quiet]}>{t('noTags')}</Text>}
      <View style={!template.displayAsText && sheet.tags}>
        {shown.map(({ tagId, title }) =>
          template.displayAsText ? (
            <Text key={tagId} style={sheet.text}>
              {title}
            </Text>
          ) : (
            <View key={tagId} style={sheet.tag}>
              <Text style={sheet.tagText}>{title}</Text>
            </View>
          ),
        )}
      </View>
    </View>
  );
}
