import { useEffect } from 'react';
import { Text, View } from 'react-native';
import Animated, { SlideInUp, SlideOutUp } from 'react-native-reanimated';
import * as fileTransfer from '@/features/media/data/fileTransfer';
import { announce } from '@/platform/system/announce';
import { useLocalize, useSelect } from '@/src/state/storeHooks';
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
  const text = wording ? t(wording).replace(FILE_NAME_PLACEHOLDER, () => value ?? '') : '';
  useEffect(() => {
    if (text) announce(text);
  }, [text]);
  // The live region stays mounted, because screen readers announce only what is added to an existing one.
  return (
    <View pointerEvents="none" style={sheet.place}>
      <View accessibilityLiveRegion="polite" style={sheet.announced}>
        {text !== '' && (
          <Animated.View
            entering={appear}
            exiting={disappear}
            style={[sheet.notice, wording === 'download_fail' && sheet.failed, { paddingTop: top + 10 }]}
          >
            <Text numberOfLines={2} style={sheet.text}>
              {text}
            </Text>
          </Animated.View>
        )}
      </View>
    </View>
  );
}
