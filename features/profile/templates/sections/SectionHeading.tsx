import { Text, View } from 'react-native';
import { Touchable } from '@/common/components/buttons/Touchable';
import { useLocalize } from '@/src/state/storeHooks';
import { sectionTextStyles } from './sectionText.styles';

/** A section's title, with an optional edit link. */
export function SectionHeading({ title, onEdit }: { title?: string; onEdit?: () => void }) {
  const t = useLocalize();
  const sheet = sectionTextStyles.style;
  return (
    <View style={sheet.heading}>
      <Text accessibilityRole="header" aria-level={2} style={sheet.title}>
        {title}
      </Text>
      {onEdit && (
        <Touchable accessibilityLabel={[t('edit'), title].filter(Boolean).join(', ')} hitSlop={10} onPress={onEdit}>
          <Text style={sheet.link}>{t('edit')}</Text>
        </Touchable>
      )}
    </View>
  );
}
