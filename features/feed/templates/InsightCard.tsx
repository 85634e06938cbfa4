/*
 * Shows an insight in the feed: its video or picture, a bar with its date, and a shortened title
 * and summary. Pressing the card or its button runs the same `open`, which tracks the reading and
 * then navigates. Both exist only for apps with the `insight` route.
 */
import { View } from 'react-native';
import { FeedBar } from '@/common/components/documents/FeedBar';
import { ENTRY_HEADING } from '@/common/components/text/heading';
import { ImageOpti } from '@/common/components/pictures/ImageOpti';
import { VideoPlayer } from '@/common/components/media/VideoPlayer';
import { SecondaryButton } from '@/common/components/buttons/SecondaryButton';
import { NOT_ACCESSIBLE, Touchable } from '@/common/components/buttons/Touchable';
import { isGif } from '@/features/media/data/isGif';
import { NavigationService } from '@/src/core/NavigationService';
import { useRouter } from '@/src/services/navigation/useRouter';
import { Tracker } from '@/src/services/telemetry/Tracker';
import type { FeedCardProps } from '../cards/cardContracts';
import { cardStyles } from '../cards/card.styles';
import { TypeBadge } from '../cards/TypeBadge';
import { ShortText } from '@/common/components/text/ShortText';
import { useLocalize } from '@/src/state/storeHooks';

/** The feed card of an insight. Its video autoplays muted while the card is visible. */
export default function InsightCard({ data, currentlyOnScreen = false }: FeedCardProps) {
  const t = useLocalize();
  const { deepNavigate } = useRouter();
  // Disables the card and hides the button together, so that `open` never runs without its route.
  const canOpen = NavigationService.hasRoute('insight');
  const { docId, type, shortBio, picCover, videoCover, title, summary, updateDate } = data;
  // Tracking comes first, so the read is reported before the app starts to leave the feed.
  function open() {
    Tracker.flow.read('flow', { docId });
    deepNavigate('insight', { insightId: docId, pageIndex: 0 });
  }
  // A `shortBio` that merely repeats the type is replaced by the type's translation: with type
  // `insight`, the bio `insight` gives the text for `type_document_insight`, while `News` stays
  // `News`. The badge appears on pictures only, not on videos.
  const badge = shortBio && shortBio !== type ? shortBio : t(`type_document_${type}`);
  const sheet = cardStyles.style;
  return (
    <Touchable {...NOT_ACCESSIBLE} activeOpacity={0.9} disabled={!canOpen} onPress={open}>
      {videoCover ? (
        <View style={sheet.video}>
          <VideoPlayer
            url={videoCover}
            coverUrl={picCover ?? undefined}
            muted
            paused={!currentlyOnScreen}
            resizeMode="cover"
          />
        </View>
      ) : (
        picCover && (
          <ImageOpti.Background source={{ uri: picCover }} format="card" noCache={isGif(picCover)} style={sheet.cover}>
            <TypeBadge text={badge} />
          </ImageOpti.Background>
        )
      )}
      <FeedBar docId={docId} date={updateDate} />
      <View style={sheet.texts}>
        <ShortText {...ENTRY_HEADING} lines={2} style={sheet.title}>
          {title}
        </ShortText>
        {summary ? (
          <ShortText lines={2} style={sheet.summary}>
            {summary}
          </ShortText>
        ) : null}
        {canOpen && <SecondaryButton label={t('read')} onPress={open} style={sheet.button} />}
      </View>
    </Touchable>
  );
}
