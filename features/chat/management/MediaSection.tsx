import { Text, View } from 'react-native';
import { Touchable } from '@/common/components/buttons/Touchable';
import { useRouter } from '@/src/services/navigation/useRouter';
import { useLocalize } from '@/src/state/storeHooks';
import { useImageFull } from '../viewer/useImageFull';
import { MediaTile } from './MediaTile';
import { mediaStyles } from './media.styles';
import { useTileSize } from './mediaGrid';
import { profileStyles } from './profile.styles';
import { useConversationMedia } from './useConversationMedia';

const MAX_TILES = 6;

/** A conversation's newest media, with a link to the full grid. */
export function MediaSection({ conversationId }: { conversationId: string }) {
  const t = useLocalize();
  const { navigate } = useRouter();
  const size = useTileSize();
  const { ids } = useConversationMedia(conversationId);
  const { setImageFull, viewer } = useImageFull(conversationId, { inverted: true });
  if (ids.length === 0) return null;
  const sheet = profileStyles.style;
  return (
    <View style={sheet.media}>
      <View style={sheet.heading}>
        <Text accessibilityRole="header" aria-level={2} style={sheet.headingText}>
          {t('files')}
        </Text>
        <Touchable onPress={() => navigate('conversationMedias', { conversationId })}>
          <Text style={sheet.link}>{t('see_all')}</Text>
        </Touchable>
      </View>
      <View style={[mediaStyles.style.row, sheet.tiles]}>
        {ids.slice(0, MAX_TILES).map((id) => (
          <MediaTile key={id} mediaId={id} size={size} onPress={setImageFull} />
        ))}
      </View>
      {viewer}
    </View>
  );
}
