import { Text } from 'react-native';
import { useLocalize, useSelect } from '@/common/components/connected';
import { selectors } from '@/features/media/data/fileTransfer';
import { downloadNoticeStyles } from './DownloadNotice.styles';

/** Tells for a moment whether a picture or file has been saved to the device. */
export function DownloadNotice() {
  const t = useLocalize();
  const { wording, value } = useSelect(selectors.downloading);
  const sheet = downloadNoticeStyles.style;
  if (!wording) return null;
  return (
    <Text accessibilityLiveRegion="polite" numberOfLines={2} style={[sheet.notice, wording === 'download_fail' && sheet.failed]}>
      {t(wording, { name: value ?? '' })}
    </Text>
  );
}
