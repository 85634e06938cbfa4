import { Text, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { BackButton } from '@/common/components/headers/BackButton';
import type { PageHeaderProps } from '@/common/components/page/Page';
import { HEADER_MAX_FONT_SCALE } from '@/common/components/theme/texts';
import { headerTemplateStyles } from './HeaderTemplate.styles';

/** A header with a back chevron and an uppercase title. `noButton` hides the button on the right. */
export default function HeaderTemplate({
  title = '',
  goBack,
  right,
  noButton = false,
}: PageHeaderProps & { noButton?: boolean }) {
  const { top } = useSafeAreaInsets();
  const sheet = headerTemplateStyles.style;
  return (
    <View style={[sheet.header, { marginTop: top }]}>
      {goBack && <BackButton onPress={goBack} style={sheet.back} />}
      <Text
        accessibilityRole="header"
        numberOfLines={1}
        maxFontSizeMultiplier={HEADER_MAX_FONT_SCALE}
        style={sheet.title}
      >
        {` ${title} `}
      </Text>
      {!noButton && right}
    </View>
  );
}
