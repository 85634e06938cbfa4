import { useState } from 'react';
import Animated from 'react-native-reanimated';
import { View } from 'react-native';
import { ImageOpti } from '@/common/components/pictures/ImageOpti';
import { Zoomable } from '@/common/components/player/Zoomable';
import { PrimaryButton } from '@/common/components/buttons/PrimaryButton';
import { useDelayedFlag } from '@/common/components/hooks/useDelayedFlag';
import { DelayedSpinner } from '@/common/components/page/DelayedSpinner';
import { useLocalize } from '@/src/state/storeHooks';
import { FadeInUpView } from '../FadeInUpView';
import { lessonCoverStyles } from './LessonCover.styles';
import { Shade } from './Shade';

/** The lesson data that is available for the cover before the lesson is loaded. */
export type LessonCoverData = { title?: string; summary?: string; picCover?: string };

type Props = LessonCoverData & {
  /** True if the lesson is partly read: the button then resumes it. */
  isBegun?: boolean;
  isOnShow: boolean;
  footerHeight: number;
  /** Called with true when the user zooms into the image, so that the pager can disable swiping. */
  onHold: (isHeld: boolean) => void;
  /** Undefined until the lesson's pages are loaded. */
  onStart?: () => void;
};

/** How long the text waits for the cover image before it is shown anyway. */
const IMAGE_TIMEOUT_MS = 3000;

/** The first page of every lesson: its image, title, summary and start button. */
export function LessonCover({
  title,
  summary,
  picCover,
  isBegun = false,
  isOnShow,
  footerHeight,
  onHold,
  onStart,
}: Props) {
  const [hasPicture, setHasPicture] = useState(false);
  const isLate = useDelayedFlag(!hasPicture, IMAGE_TIMEOUT_MS);
  const isReady = hasPicture || isLate || !picCover;
  const settle = () => setHasPicture(true);
  const t = useLocalize();
  const sheet = lessonCoverStyles.style;
  return (
    <View style={sheet.cover}>
      <Zoomable isActive={isOnShow} onHold={onHold}>
        <ImageOpti.Background
          source={{ uri: picCover }}
          format="fullScreen"
          onLoad={settle}
          onError={settle}
          style={sheet.picture}
          isClear
        >
          {!title && <DelayedSpinner />}
          <Shade style={{ paddingBottom: footerHeight + 24 }}>
            <FadeInUpView isReady={isReady} delay={150}>
              <Animated.Text accessibilityRole="header" style={sheet.title}>
                {title}
              </Animated.Text>
            </FadeInUpView>
            <FadeInUpView isReady={isReady} delay={400}>
              <Animated.Text style={sheet.summary}>{summary}</Animated.Text>
            </FadeInUpView>
            <FadeInUpView isReady={isReady && onStart !== undefined} delay={500}>
              <PrimaryButton
                label={t(isBegun ? 'lesson_go_on' : 'start')}
                enabled={onStart !== undefined}
                onPress={onStart}
                style={sheet.start}
              />
            </FadeInUpView>
          </Shade>
        </ImageOpti.Background>
      </Zoomable>
    </View>
  );
}
