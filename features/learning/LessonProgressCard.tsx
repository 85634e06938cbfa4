import { useState } from 'react';
import { type StyleProp, useWindowDimensions, View, type ViewStyle } from 'react-native';
import { ImageOpti } from '@/common/components/pictures/ImageOpti';
import { Touchable } from '@/common/components/buttons/Touchable';
import { LinearGradient } from '@/platform/views/LinearGradient';
import { createSelectorLessonProgressById } from './data/degreesRef';
import { canTryAgain, lessonStatus } from './data/lessonStatus';
import { lessonProgressCardStyles } from './LessonProgressCard.styles';
import { STATUS_COLORS } from './statusColors';
import { ShortText } from '@/common/components/text/ShortText';
import { useLocalize, useSelect } from '@/src/state/storeHooks';

type Props = {
  lessonId: string;
  title: string;
  /** The image URL. */
  background?: string;
  /** The card's index in its row. */
  index: number;
  /** Whether the lesson counts towards a badge. Only such a lesson can be labelled "try again". */
  hasBadges?: boolean;
  loadLesson: (lessonId: string) => void;
  style?: StyleProp<ViewStyle>;
};

/** On a phone, fits two cards and part of a third in a row. With large fonts, one card and part of a second. */
function cardSize({ width: windowWidth, fontScale }: { width: number; fontScale: number }) {
  const usual = Math.min(windowWidth / 2 - 24, 240);
  const width = Math.min(usual * Math.max(fontScale, 1), windowWidth - 64);
  return { width, height: Math.max(usual * 1.3, width * 0.9) };
}

/** A lesson's card, with a label for the user's progress. */
export function LessonProgressCard({ lessonId, title, background, index, hasBadges = true, loadLesson, style }: Props) {
  const t = useLocalize();
  const size = cardSize(useWindowDimensions());
  const [selectProgress] = useState(createSelectorLessonProgressById);
  const progress = useSelect(selectProgress, lessonId);
  const isTryAgainShown = useSelect(canTryAgain);
  const status = lessonStatus(progress, hasBadges && isTryAgainShown);
  const sheet = lessonProgressCardStyles.style;
  return (
    <Touchable
      accessibilityLabel={[title, status && t(status)].filter(Boolean).join(', ')}
      onPress={() => loadLesson(lessonId)}
      style={[sheet.card, size, index === 0 && sheet.first, style]}
    >
      <ImageOpti.Background source={{ uri: background }} format="card" priority="normal">
        <LinearGradient colors={['transparent', 'rgba(30, 30, 30, 0.85)']} style={sheet.shade}>
          <ShortText lines={3} style={sheet.title}>
            {title}
          </ShortText>
        </LinearGradient>
        {status && (
          <View style={[sheet.pill, { backgroundColor: STATUS_COLORS[status].backgroundColor }]}>
            <ShortText style={[sheet.status, { color: STATUS_COLORS[status].color }]}>{t(status)}</ShortText>
          </View>
        )}
      </ImageOpti.Background>
    </Touchable>
  );
}
