import { LinearGradient } from 'expo-linear-gradient';
import { Text } from 'react-native';
import { useLocalize } from '@/common/components/connected';
import { ImageOpti } from '@/common/components/ImageOpti';
import type { PageTemplateProps } from '@/common/components/player/pageTemplate';
import { PrimaryButton } from '@/common/components/PrimaryButton';
import type { Lesson } from '../data/catalogue';
import { lessonIntroStyles } from './LessonIntroTemplate.styles';

/** A cover among a lesson's pages, with a button to begin. It shows the lesson and has no content of its own. */
export default function LessonIntroTemplate({ pageWidth, pageHeight, lesson, footerHeight, onNext }: PageTemplateProps<unknown, Lesson>) {
  const t = useLocalize();
  const sheet = lessonIntroStyles.style;
  return (
    <ImageOpti.Background source={{ uri: lesson?.picCover }} format="fullScreen" style={{ width: pageWidth, height: pageHeight }}>
      <LinearGradient
        colors={['transparent', 'rgba(20, 20, 20, 0.25)', 'rgba(20, 20, 20, 0.85)']}
        locations={[0, 0.4, 1]}
        style={[sheet.shade, { paddingBottom: Math.max(80, footerHeight + 24) }]}
      >
        <Text accessibilityRole="header" style={sheet.title}>
          {lesson?.title}
        </Text>
        <Text style={sheet.summary}>{lesson?.summary}</Text>
        <PrimaryButton label={t('start')} onPress={() => onNext()} style={sheet.button} />
      </LinearGradient>
    </ImageOpti.Background>
  );
}
