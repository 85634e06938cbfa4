import { Text, View } from 'react-native';
import { useLocalize } from '@/src/state/storeHooks';
import { detailStyles } from './detail.styles';

/** A label and value row on a details screen. `label` is a translation key. */
export function DetailRow({ label, value }: { label: string; value: string }) {
  const t = useLocalize();
  const sheet = detailStyles.style;
  return (
    <View style={sheet.line}>
      <Text style={sheet.label}>{t(label)}</Text>
      <Text selectable style={sheet.value}>
        {value}
      </Text>
    </View>
  );
}
