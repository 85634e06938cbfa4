import { View } from 'react-native';
import { ProgressRing } from '@/common/components/page/ProgressRing';
import { APP_STYLE } from '@/common/components/theme/theme';
import * as fileTransfer from '@/features/media/data/fileTransfer';
import { useSelect } from '@/src/state/storeHooks';
import type { ChatMessage } from '../data/types';
import { mediaStyles } from './media.styles';

/** Upload progress in percent. Capped at 99, because the server still has to process the upload. */
export const UploadProgressRing = ({ value = 0, size = 40 }: { value?: number; size?: number }) => (
  <ProgressRing
    value={Math.min(value, 99)}
    size={size}
    stroke={size / 8}
    color={APP_STYLE.$accentLightColor!}
    trackColor="rgba(42, 42, 42, 0.25)"
  />
);

/** The progress ring over an image or video while it uploads. */
export function UploadOverlay({
  message,
  address,
  size,
}: {
  message: ChatMessage;
  address?: string | null;
  size?: number;
}) {
  const progress = useSelect(fileTransfer.selectors.uploadingMedia, address ?? '');
  if (!message.isSending && (message.resend || progress === undefined)) return null;
  return (
    <View pointerEvents="none" style={mediaStyles.style.overlay}>
      <UploadProgressRing value={progress} size={size} />
    </View>
  );
}
