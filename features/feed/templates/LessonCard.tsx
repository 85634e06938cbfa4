/*
 * Shows a lesson in the feed with its texts on the cover picture, and opens it with an animation.
 * A press measures where the card is in the window and stores that box in `start`, which mounts
 * `GrowingCover`. That component calls back for the navigation and again at its end, when the box
 * is cleared and the cover removed.
 */
import { useRef, useState } from 'react';
import { Text, View, type ViewInstance } from 'react-native';
import { ENTRY_HEADING } from '@/common/components/text/heading';
import { ImageOpti } from '@/common/components/pictures/ImageOpti';
import { SecondaryButton } from '@/common/components/buttons/SecondaryButton';
import { NOT_ACCESSIBLE, Touchable } from '@/common/components/buttons/Touchable';
import { LinearGradient } from '@/platform/views/LinearGradient';
import { NavigationService } from '@/src/core/NavigationService';
import { useRouter } from '@/src/services/navigation/useRouter';
import { Tracker } from '@/src/services/telemetry/Tracker';
import { useLocalize } from '@/src/state/storeHooks';
import type { FeedCardProps } from '../cards/cardContracts';
import { cardStyles } from '../cards/card.styles';
import { type Box, GrowingCover } from '../cards/GrowingCover';
import { TEXT_SHADE } from '../cards/textShade';
import { TypeBadge } from '../cards/TypeBadge';

/** The feed card of a lesson. On press, its image grows into the lesson's cover page. */
export default function LessonCard({ data: { docId, type, shortBio, picCover, title, summary } }: FeedCardProps) {
  const t = useLocalize();
  const { deepNavigate } = useRouter();
  const canOpen = NavigationService.hasRoute('lessonContent');
  // Refers to the outer view, whose place in the window is where the cover starts to grow.
  const card = useRef<ViewInstance>(null);
  // Undefined means that no animation is under way. It must be cleared at the end, or the cover
  // would stay mounted over the card.
  const [start, setStart] = useState<Box>();

  // Does not navigate itself: `measureInWindow` answers through a callback, and the route changes
  // only in `onCovered`.
  function open() {
    Tracker.flow.create('start lesson', { docId });
    card.current?.measureInWindow((left, top, width, height) => setStart({ left, top, width, height }));
  }

  // `collapsable={false}` keeps Android from removing the outer view, which would leave nothing to
  // measure. In the summary, a backslash followed by the letter n, as two characters, becomes a
  // real line break.
  const sheet = cardStyles.style;
  return (
    <View ref={card} collapsable={false}>
      <Touchable {...NOT_ACCESSIBLE} activeOpacity={0.9} disabled={!canOpen} onPress={open} style={sheet.lesson}>
        {picCover ? (
          <ImageOpti.Background source={{ uri: picCover }} format="card">
            <TypeBadge text={shortBio && shortBio !== type ? shortBio : t(type)} />
            <LinearGradient {...TEXT_SHADE} style={sheet.lessonFoot}>
              <Text {...ENTRY_HEADING} style={sheet.lessonTitle}>
                {title}
              </Text>
              {summary ? <Text style={sheet.lessonSummary}>{summary.replaceAll('\\n', '\n')}</Text> : null}
              {canOpen && <SecondaryButton label={t('start')} onPress={open} />}
            </LinearGradient>
          </ImageOpti.Background>
        ) : null}
      </Touchable>
      {start && (
        <GrowingCover
          picture={picCover}
          start={start}
          onCovered={() => deepNavigate('lessonContent', { lessonId: docId, pageIndex: 0 })}
          onEnd={() => setStart(undefined)}
        />
      )}
    </View>
  );
}
