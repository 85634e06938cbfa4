import { useState } from 'react';
import Animated from 'react-native-reanimated';
import { View } from 'react-native';
import { useLocalize } from '@/common/components/connected';
import { ImageOpti } from '@/common/components/pictures/ImageOpti';
import { Zoomable } from '@/common/components/player/Zoomable';
import { PrimaryButton } from '@/common/components/buttons/PrimaryButton';
import { useDelayedFlag } from '@/common/components/hooks/useDelayedFlag';
import { DelayedSpinner } from '@/common/components/page/DelayedSpinner';
import { Rising } from '../Rising';
import { lessonCoverStyles } from './LessonCover.styles';
import { Shade } from './Shade';

/** What is known of a lesson before it is loaded. */
export type LessonFace = { title?: string; summary?: string; picCover?: string };

type Props = LessonFace & {
  /** Some of it has been read: it goes on there. */
  isBegun?: boolean;
  isOnShow: boolean;
  footerHeight: number;
  /** Keeps the pages still while the picture is zoomed. */
  onHold: (isHeld: boolean) => void;
  /** Once the pages are there. */
  onStart?: () => void;
};

/** Milliseconds after which the words come without their picture. */
const PATIENCE = 3000;

/** Where every lesson opens: its picture, and what it is about. */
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
  const isLate = useDelayedFlag(!hasPicture, PATIENCE);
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
            <Rising isReady={isReady} delay={150}>
              <Animated.Text accessibilityRole="header" style={sheet.title}>
                {title}
              </Animated.Text>
            </Rising>
            <Rising isReady={isReady} delay={400}>
              <Animated.Text style={sheet.summary}>{summary}</Animated.Text>
            </Rising>
            <Rising isReady={isReady && onStart !== undefined} delay={500}>
              <PrimaryButton
                label={t(isBegun ? 'lesson_go_on' : 'start')}
                enabled={onStart !== undefined}
                onPress={onStart}
                style={sheet.start}
              />
            </Rising>
          </Shade>
        </ImageOpti.Background>
      </Zoomable>
    </View>
  );
}
