import { Text, View } from 'react-native';
import { useLocalize, useSelect } from '@/common/components/connected';
import { Icon, toIconName } from '@/common/components/Icon';
import * as appConfig from '@/src/state/appConfig';
import { fieldStyles } from './fields.styles';

/** What is new in this version. */
export default function ReleaseNoteTemplate() {
  const t = useLocalize();
  const { version, changes } = useSelect(appConfig.selectors.changeLog);
  const sheet = fieldStyles.style;
  return (
    <View style={sheet.release}>
      <View style={sheet.releaseHead}>
        <Text accessibilityRole="header" aria-level={2} style={sheet.releaseTitle}>
          {t('changelog_title')}
        </Text>
        <Text style={sheet.quiet}>{version}</Text>
      </View>
      {changes.map((change) => (
        <Change key={change.title} {...change} />
      ))}
    </View>
  );
}

function Change({ icon, title, description }: appConfig.ReleaseChange) {
  const sheet = fieldStyles.style;
  const glyph = toIconName(icon);
  return (
    <View style={sheet.change}>
      {glyph && <Icon icon={glyph} size={18} style={sheet.changeGlyph} />}
      <View style={sheet.changeTexts}>
        <Text style={sheet.changeTitle}>{title}</Text>
        <Text style={sheet.text}>{description}</Text>
      </View>
    </View>
  );
}
