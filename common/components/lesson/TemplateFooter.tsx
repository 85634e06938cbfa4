import { View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import type { Translate } from '@/src/core/translate';
import { Wrapper } from '../Wrapper';
import { Icon, type IconName } from '../icons/Icon';
import { TextButton } from '../buttons/TextButton';
import { templateFooterStyles } from './lesson.styles';

const GLYPHS: readonly IconName[] = ['heart', 'chat', 'bookmark', 'share', 'more'];

type Props = { hasNext?: boolean; onNextPress?: () => void; t: Translate };

/** The footer of a lesson page. The Next button keeps its space when there is no next page. */
function TemplateFooterView({ hasNext = false, onNextPress, t }: Props) {
  const { bottom } = useSafeAreaInsets();
  const sheet = templateFooterStyles.style;
  return (
    <View style={[sheet.footer, { paddingBottom: 10 + bottom }]}>
      {GLYPHS.map((icon) => (
        <Icon key={icon} icon={icon} size={20} style={sheet.icon} />
      ))}
      <View aria-hidden={!hasNext} style={!hasNext && sheet.hidden}>
        <TextButton level="primary" label={t('next')} enabled={hasNext} onPress={onNextPress} />
      </View>
    </View>
  );
}

export const TemplateFooter = Wrapper()(TemplateFooterView);
