import { Text, View } from 'react-native';
import { Touchable } from '@/common/components/buttons/Touchable';
import type { ProfileSectionProps } from '@/features/profile/sections/sectionProps';
import { sectionTextStyles } from './sectionText.styles';

/** The tab bar of a profile. A tab that the server marks as `disabled` is rendered as a heading. */
export default function MenuProfileTemplate({ template: { options }, page, handlePage }: ProfileSectionProps) {
  const sheet = sectionTextStyles.style;
  return (
    <View style={sheet.menu}>
      {options?.map(({ title, disabled = false }, index) => (
        <Touchable
          key={index}
          accessibilityRole={disabled ? 'header' : 'tab'}
          aria-level={disabled ? 2 : undefined}
          aria-selected={title === page.title}
          disabled={disabled}
          activeOpacity={1}
          hitSlop={10}
          onPress={() => handlePage(title)}
        >
          <Text style={[sheet.option, title === page.title && sheet.currentOption]}>{title}</Text>
        </Touchable>
      ))}
    </View>
  );
}
