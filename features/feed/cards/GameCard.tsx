import { Text, View } from 'react-native';
import { ENTRY_HEADING } from '@/common/components/text/heading';
import { ImageOpti } from '@/common/components/pictures/ImageOpti';
import { SecondaryButton } from '@/common/components/buttons/SecondaryButton';
import { NOT_ACCESSIBLE, Touchable } from '@/common/components/buttons/Touchable';
import { useDocumentActions } from '@/features/content/data/useDocumentActions';
import { LinearGradient } from '@/platform/views/LinearGradient';
import { Tracker } from '@/src/services/telemetry/Tracker';
import { cardStyles } from './card.styles';
import type { FeedCardProps } from './cardContracts';
import { TypeBadge } from './TypeBadge';
import { ShortText } from '@/common/components/text/ShortText';
import { useLocalize } from '@/src/state/storeHooks';

type Props = Pick<FeedCardProps, 'data' | 'isCommentable'> & {
  /** The type of game. Also the translation key of the type label on the card's image. */
  kind: 'battleQuiz' | 'poll';
  /** The translation key of the label on the card's button. */
  label: string;
  /** Undefined if games are switched off. The card then has no button. */
  onOpen: (() => void) | undefined;
};

/** The gradient behind the white text: it covers the whole image and is darker at the bottom. */
const GRADIENT_ON_IMAGE = ['rgba(0, 0, 0, 0.4)', 'rgba(0, 0, 0, 0.4)', 'rgba(0, 0, 0, 0.65)'] as const;
const GRADIENTS_WITHOUT_IMAGE = {
  battleQuiz: ['transparent', 'rgba(0, 0, 0, 0.6)'],
  poll: ['transparent', 'rgba(0, 0, 0, 0.4)'],
} as const;

/** The feed card of a quiz or poll. */
export function GameCard({ data, isCommentable = false, kind, label, onOpen }: Props) {
  const t = useLocalize();
  const { docId, title, summary, picCard, picCover } = data;
  const { readDocument } = useDocumentActions(docId, data.langId ?? undefined);
  const picture = picCard || picCover;
  function open() {
    Tracker.flow.select(kind === 'poll' ? 'poll' : 'battle', { docId });
    readDocument();
    onOpen?.();
  }
  const sheet = cardStyles.style;
  return (
    <Touchable
      {...NOT_ACCESSIBLE}
      activeOpacity={0.9}
      disabled={!onOpen}
      onPress={open}
      style={[sheet.game, isCommentable && sheet.gameWithComments]}
    >
      <ImageOpti.Background source={{ uri: picture }} format="card">
        <LinearGradient colors={picture ? GRADIENT_ON_IMAGE : GRADIENTS_WITHOUT_IMAGE[kind]} style={sheet.gameShade}>
          <TypeBadge text={t(kind)} />
          <View style={sheet.gameFoot}>
            {title ? (
              <Text {...ENTRY_HEADING} style={sheet.gameTitle}>
                {title}
              </Text>
            ) : null}
            {summary ? (
              <ShortText lines={2} style={sheet.lessonSummary}>
                {summary}
              </ShortText>
            ) : null}
            {onOpen && <SecondaryButton label={t(label)} onPress={open} />}
          </View>
        </LinearGradient>
      </ImageOpti.Background>
    </Touchable>
  );
}
