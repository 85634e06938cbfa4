import { Text } from 'react-native';
import Animated, { SlideInUp, SlideOutUp } from 'react-native-reanimated';
import * as fileTransfer from '@/features/media/data/fileTransfer';
import { useLocalize, useSelect } from '../connected';
import { downloadNoticeStyles } from './DownloadNotice.styles';

/** Stands for the file name in texts such as "Saved: ${var}". `t` fills only placeholders such as `{name}`. */
const FILE_NAME_PLACEHOLDER = /\$\{var\}/gi;

const appear = SlideInUp.duration(250);
const disappear = SlideOutUp.duration(250);

/** A brief banner that reports whether a download was saved to the device. `top` is its extra top padding. */
export function DownloadNotice({ top = 0 }: { top?: number }) {
  const t = useLocalize();
  const { wording, value } = useSelect(fileTransfer.selectors.downloading);
  const sheet = downloadNoticeStyles.style;
  if (!wording) return null;
  return (
    <Animated.View
      entering={appear}
      exiting={disappear}
      pointerEvents="none"
      style={[sheet.notice, wording === 'download_fail' && sheet.failed, { paddingTop: top + 10 }]}
    >
      <Text accessibilityLiveRegion="polite" numberOfLines={2} style={sheet.text}>
        {t(wording).replace(FILE_NAME_PLACEHOLDER, () => value ?? '')}
      </Text>
    </Animated.View>
  );
}
