import { View } from 'react-native';
import { DownloadNotice } from '@/common/components/media/DownloadNotice';
import { Page } from '@/common/components/page/Page';
import { PagedList } from '@/common/components/lists/PagedList';
import type { ScreenProps } from '@/src/services/navigation/featureNavigation';
import { useImageFull } from '../viewer/useImageFull';
import { COLUMNS, GAP, useTileSize } from './mediaGrid';
import { MediaTile } from './MediaTile';
import { mediaStyles } from './media.styles';
import { useConversationMedia } from './useConversationMedia';

/** A grid of all attachments in a conversation, newest first. */
export default function ConversationMediasScreen({ route }: ScreenProps<{ conversationId: string }>) {
  const size = useTileSize();
  const conversationId = route.params?.conversationId ?? '';
  const { ids, state, loadMore } = useConversationMedia(conversationId);
  const { setImageFull, viewer } = useImageFull(conversationId, { inverted: true });
  const rows = Array.from({ length: Math.ceil(ids.length / COLUMNS) }, (_, row) => ({ key: ids[row * COLUMNS]!, row }));
  return (
    <Page>
      <PagedList
        ids={rows}
        state={state}
        renderItem={({ row }) => (
          <Row ids={ids.slice(row * COLUMNS, (row + 1) * COLUMNS).join(' ')} size={size} onPress={setImageFull} />
        )}
        onLoadMore={loadMore}
        empty={{ icon: 'image', text: 'no_media' }}
        getItemLayout={(_data, index) => ({ index, length: size + GAP, offset: index * (size + GAP) })}
        initialNumToRender={8}
        windowSize={5}
      />
      <DownloadNotice />
      {viewer}
    </Page>
  );
}

/** One row of the media grid. `ids` is a space-separated string, because a new array would re-render the row. */
const Row = ({ ids, size, onPress }: { ids: string; size: number; onPress: (mediaId: string) => void }) => (
  <View style={mediaStyles.style.row}>
    {ids.split(' ').map((id) => (
      <MediaTile key={id} mediaId={id} size={size} onPress={onPress} />
    ))}
  </View>
);
