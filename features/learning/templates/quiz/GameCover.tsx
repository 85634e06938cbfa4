import { Text, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { ImageOpti } from '@/common/components/pictures/ImageOpti';
import { PageScroll } from '@/common/components/player/PageScroll';
import { PrimaryButton } from '@/common/components/buttons/PrimaryButton';
import { TextButton } from '@/common/components/buttons/TextButton';
import { LinearGradient } from '@/platform/views/LinearGradient';
import { useLocalize } from '@/src/state/storeHooks';
import { quizStyles } from './quiz.styles';
import type { Lesson } from '../../data/catalogue';
import type { GameCoverData } from './quizData';

const SHADE = ['transparent', 'rgba(0, 0, 0, 0.44)'] as const;

type Props = {
  data: GameCoverData;
  /** The lesson's cover image is the fallback background. */
  lesson?: Lesson;
  headerHeight: number;
  onPlay: () => void;
  onSkip?: () => void;
};

/** A game's start screen: its description and a play button. */
export function GameCover({
  data: { activityName, activityDescription, title, description, background },
  lesson,
  headerHeight,
  onPlay,
  onSkip,
}: Props) {
  const t = useLocalize();
  const { bottom } = useSafeAreaInsets();
  const sheet = quizStyles.style;
  return (
    <ImageOpti.Background source={{ uri: background?.url || lesson?.picCover }} format="fullScreen">
      <LinearGradient colors={SHADE} style={sheet.coverShade}>
        <PageScroll style={[sheet.cover, { paddingTop: headerHeight + 10, paddingBottom: bottom + 30 }]}>
          <View style={sheet.activity}>
            {activityName ? <Text style={sheet.activityName}>{activityName}</Text> : null}
            {activityDescription ? <Text style={sheet.activityText}>{activityDescription}</Text> : null}
          </View>
          <View style={sheet.coverFoot}>
            <View>
              {title ? (
                <Text accessibilityRole="header" style={sheet.coverTitle}>
                  {title}
                </Text>
              ) : null}
              {description ? <Text style={sheet.coverText}>{description}</Text> : null}
            </View>
            <View style={sheet.coverButtons}>
              {onSkip ? <TextButton label={t('skip_activity')} onPress={onSkip} /> : <View />}
              <PrimaryButton label={t('play')} onPress={onPlay} style={sheet.play} />
            </View>
          </View>
        </PageScroll>
      </LinearGradient>
    </ImageOpti.Background>
  );
}
