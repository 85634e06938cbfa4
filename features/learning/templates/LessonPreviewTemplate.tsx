/*
 * Shows one lesson as a row, with its picture beside a status chip and the title. `lessonStatus`
 * works out the status from the progress fields and `showTryAgain`. That one value then serves
 * twice, as the translation key of the chip's label and as the key into `STATUS_COLORS`.
 */
import { View } from 'react-native';
import { Chip } from '@/common/components/buttons/Chip';
import { ImageOpti } from '@/common/components/pictures/ImageOpti';
import { ShortText } from '@/common/components/text/ShortText';
import { useLocalize } from '@/src/state/storeHooks';
import type { LearningProgress } from '../data/catalogue';
import { lessonStatus } from '../data/lessonStatus';
import { STATUS_COLORS } from '../statusColors';
import { lessonPreviewStyles } from './LessonPreviewTemplate.styles';

type Props = {
  /** The lesson and the user's progress in it. */
  lesson: { lessonId: string; title?: string; picCover?: string } & Pick<
    Partial<LearningProgress>,
    'statusId' | 'rawPoints'
  >;
  /** Whether a lesson completed without points is labelled "try again". */
  showTryAgain?: boolean;
};

/** A row in a list of lessons. The parent handles presses. */
export default function LessonPreviewTemplate({ lesson, showTryAgain = true }: Props) {
  const t = useLocalize();
  // An empty status leaves out the chip, so that the title stands alone. Any other value needs an
  // entry in `STATUS_COLORS`, because its colours are read without a check: `lesson_completed`
  // gives dark green text on light green.
  const status = lessonStatus(lesson, showTryAgain);
  const sheet = lessonPreviewStyles.style;
  return (
    <View style={sheet.row}>
      <ImageOpti source={{ uri: lesson.picCover }} format="smallThumb" disableProgressive style={sheet.picture} />
      <View style={sheet.texts}>
        {status && (
          <Chip
            tags={[{ title: t(status), key: lesson.lessonId }]}
            style={sheet.chips}
            background={{ backgroundColor: STATUS_COLORS[status].backgroundColor }}
            styleLabel={{ color: STATUS_COLORS[status].color }}
          />
        )}
        <ShortText lines={4} style={sheet.title}>
          {lesson.title}
        </ShortText>
      </View>
    </View>
  );
}
