/*
 * Fills the page with the lesson's cover picture and puts a shaded block with the title, summary
 * and start button at its bottom. It keeps no state: the size and the lesson come in as props, and
 * a press on the button calls `onNext` without arguments. The block's bottom padding is the
 * footer's height plus 24, but at least 80: a footer of 40 gives 80, and one of 70 gives 94.
 */
import { Text } from 'react-native';
import { ImageOpti } from '@/common/components/pictures/ImageOpti';
import type { PageTemplateProps } from '@/common/components/player/pageTemplate';
import { PrimaryButton } from '@/common/components/buttons/PrimaryButton';
import { useLocalize } from '@/src/state/storeHooks';
import type { Lesson } from '../data/catalogue';
import { Shade } from '../player/Shade';
import { lessonIntroStyles } from './LessonIntroTemplate.styles';

/** An intro page with the lesson's image, title and summary, and a start button. */
export default function LessonIntroTemplate({
  pageWidth,
  pageHeight,
  lesson,
  footerHeight,
  onNext,
}: PageTemplateProps<unknown, Lesson>) {
  const t = useLocalize();
  const sheet = lessonIntroStyles.style;
  return (
    <ImageOpti.Background
      source={{ uri: lesson?.picCover }}
      format="fullScreen"
      style={[sheet.page, { width: pageWidth, height: pageHeight }]}
    >
      <Shade style={{ paddingBottom: Math.max(80, footerHeight + 24) }}>
        <Text accessibilityRole="header" style={sheet.title}>
          {lesson?.title}
        </Text>
        <Text style={sheet.summary}>{lesson?.summary}</Text>
        <PrimaryButton label={t('start')} onPress={() => onNext()} style={sheet.button} />
      </Shade>
    </ImageOpti.Background>
  );
}
