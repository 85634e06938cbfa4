import { Text } from 'react-native';
import Animated, { SlideInUp, SlideOutUp } from 'react-native-reanimated';
import * as fileTransfer from '@/features/media/data/fileTransfer';
import { useLocalize, useSelect } from '../connected';
import { downloadNoticeStyles } from './DownloadNotice.styles';

/** The download texts mark the file name in a way of their own. */
const FILE_NAME = /\$\{var\}/gi;

const appear = SlideInUp.duration(250);
const disappear = SlideOutUp.duration(250);

/** Tells for a moment whether a picture or file has been saved to the device. `top`: how far its words keep from the edge. */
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
        {t(wording).replace(FILE_NAME, () => value ?? '')}
      </Text>
    </Animated.View>
  );
}
