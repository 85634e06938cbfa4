import { Text, View } from 'react-native';
import { Icon } from '@/common/components/icons/Icon';
import { MediaThumb } from '@/common/components/media/MediaThumb';
import { Touchable } from '@/common/components/buttons/Touchable';
import { useAppDispatch, useLocalize, useSelect } from '@/src/state/storeHooks';
import { commentForm } from '../data/commentChanges';
import type { useComments } from '../data/useComments';
import { commentsStyles } from './comments.styles';

function SendAgain({ onPress }: { onPress: () => void }) {
  const t = useLocalize();
  const sheet = commentsStyles.style;
  return (
    <Touchable accessibilityLiveRegion="polite" onPress={onPress} style={sheet.sendAgain}>
      <Text style={sheet.failure}>{t('message_not_send')}</Text>
      <Icon icon="replay" size={14} style={sheet.failureGlyph} />
    </Touchable>
  );
}

/** The retry button above the input. Shown when a comment failed to send and its text was put back in the input. */
export const UnsentText = ({ onSend }: { onSend: () => void }) => (
  <View style={commentsStyles.style.unsent}>
    <SendAgain onPress={onSend} />
  </View>
);

/** A GIF comment that failed to send, with a retry button. */
export function UnsentImage({
  about,
  onSend,
}: {
  about: string;
  onSend: ReturnType<typeof useComments>['sendAttachement'];
}) {
  const dispatch = useAppDispatch();
  const file = useSelect(commentForm.written, about)?.file;
  const [, parentId, localId] = about.split(' ');
  if (!file) return null;
  return (
    <View style={commentsStyles.style.unsent}>
      <MediaThumb uri={file.url} onDelete={() => dispatch(commentForm.write(about))} />
      <SendAgain onPress={() => onSend(file, parentId, localId)} />
    </View>
  );
}
