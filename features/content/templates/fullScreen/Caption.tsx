import { Text } from 'react-native';
import { Icon } from '@/common/components/icons/Icon';
import { PageScroll } from '@/common/components/player/PageScroll';
import { Touchable } from '@/common/components/buttons/Touchable';
import { LinearGradient } from '@/platform/views/LinearGradient';
import { useLocalize } from '@/src/state/storeHooks';
import { fullScreenStyles, SHADE_HEIGHT } from './fullScreen.styles';

type Props = {
  title?: string;
  description?: string;
  /** The height that the text may cover, measured from the bottom of the page. A longer text scrolls. */
  maxTextHeight: number;
  /** The height of the footer that overlays the page. */
  footerHeight: number;
  onScrollDown?: () => void;
  /** Reports the height that the caption's text covers, measured from the bottom of the page. */
  onHeight?: (height: number) => void;
};

/** Titles with more characters than this use a smaller font. */
const LONG_TITLE_LENGTH = 28;

/** The text at the bottom of an image or a video, on a gradient that keeps it readable. */
export function Caption({ title, description, maxTextHeight, footerHeight, onScrollDown, onHeight }: Props) {
  const t = useLocalize();
  const sheet = fullScreenStyles.style;
  if (!title && !description && !onScrollDown) return null;
  const isDark = title || description;
  return (
    <LinearGradient
      pointerEvents="box-none"
      onLayout={({ nativeEvent }) => onHeight?.(nativeEvent.layout.height - SHADE_HEIGHT)}
      colors={[
        'transparent',
        isDark ? 'rgba(0, 0, 0, 0.55)' : 'rgba(0, 0, 0, 0.2)',
        isDark ? 'rgba(0, 0, 0, 0.8)' : 'rgba(0, 0, 0, 0.4)',
      ]}
      style={[sheet.caption, { maxHeight: maxTextHeight + SHADE_HEIGHT, paddingBottom: footerHeight + 16 }]}
    >
      {isDark && (
        <PageScroll isCompact style={sheet.captionTexts}>
          {title && (
            <Text accessibilityRole="header" style={[sheet.title, title.length > LONG_TITLE_LENGTH && sheet.longTitle]}>
              {title}
            </Text>
          )}
          {description && <Text style={sheet.description}>{description}</Text>}
        </PageScroll>
      )}
      {onScrollDown && (
        <Touchable accessibilityLabel={t('scroll_down')} onPress={onScrollDown} style={sheet.scrollDown}>
          <Text style={sheet.scrollDownText}>{t('scroll_down')}</Text>
          <Icon icon="down-open" size={22} style={sheet.white} />
        </Touchable>
      )}
    </LinearGradient>
  );
}
