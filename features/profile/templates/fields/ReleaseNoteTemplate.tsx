import { Text, View } from 'react-native';
import { ReleaseChanges } from '@/common/components/dialogs/ReleaseChanges';
import * as appConfig from '@/src/state/appConfig';
import { useLocalize, useSelect } from '@/src/state/storeHooks';
import { fieldStyles } from './fields.styles';

/** The release notes of the current version. */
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
      <ReleaseChanges changes={changes} />
    </View>
  );
}
