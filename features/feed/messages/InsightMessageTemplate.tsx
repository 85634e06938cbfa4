/*
 * Shows the document behind `refId` as a chat bubble: a video or picture on top, then a bar with
 * its date, the title and a button. The document comes from `useReferredDocument`, and nothing is
 * drawn until there is one. Bubble and button share one handler, and both depend on whether the
 * app has the `insight` route.
 */
import { Text, View } from 'react-native';
import { FeedBar } from '@/common/components/documents/FeedBar';
import { ImageOpti } from '@/common/components/pictures/ImageOpti';
import { VideoPlayer } from '@/common/components/media/VideoPlayer';
import { SecondaryButton } from '@/common/components/buttons/SecondaryButton';
import { NOT_ACCESSIBLE, Touchable } from '@/common/components/buttons/Touchable';
import { NavigationService } from '@/src/core/NavigationService';
import { useRouter } from '@/src/services/navigation/useRouter';
import { documentMessageStyles } from './documentMessage.styles';
import { useReferredDocument } from '@/common/components/documents/useReferredDocument';
import { useLocalize } from '@/src/state/storeHooks';

type Props = { refId: string; isOwner?: boolean };

/** A chat message with a shared insight. */
export default function InsightMessageTemplate({ refId, isOwner = false }: Props) {
  const t = useLocalize();
  const { deepNavigate } = useRouter();
  // Without this route the bubble ignores presses and has no button, but its content still shows.
  const canOpen = NavigationService.hasRoute('insight');
  const document = useReferredDocument(refId);
  // This return has to stay below the hooks, because React needs the same hooks in the same order
  // on every render.
  if (!document) return null;
  // A video takes the place of the picture, which then serves as the player's cover.
  const { picCover, videoCover, title, updateDate } = document;
  const open = () => deepNavigate('insight', { insightId: refId });
  const sheet = documentMessageStyles.style;
  return (
    <Touchable
      {...NOT_ACCESSIBLE}
      activeOpacity={0.9}
      disabled={!canOpen}
      onPress={open}
      style={[sheet.bubble, isOwner && sheet.own]}
    >
      {picCover && !videoCover ? <ImageOpti source={{ uri: picCover }} format="card" style={sheet.cover} /> : null}
      {videoCover ? (
        <View style={sheet.video}>
          <VideoPlayer url={videoCover} coverUrl={picCover ?? undefined} muted />
        </View>
      ) : null}
      <FeedBar docId={refId} date={updateDate} />
      <View style={sheet.texts}>
        {title ? <Text style={sheet.title}>{title}</Text> : null}
        {canOpen && <SecondaryButton label={t('read')} onPress={open} />}
      </View>
    </Touchable>
  );
}
