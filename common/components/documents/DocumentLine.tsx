import { View } from 'react-native';
import type { Thumb } from '@/features/content/data/types';
import { customFormattedDate } from '@/src/core/dates';
import { useDateLocale } from '@/src/state/useLang';
import { ImageOpti } from '../pictures/ImageOpti';
import { documentLineStyles } from './DocumentLine.styles';
import { ShortText } from '../text/ShortText';

type Props = {
  document: Pick<Thumb, 'title' | 'picCover' | 'picCard' | 'picThumb'> & Partial<Pick<Thumb, 'updateDate'>>;
  /** A line under the title, such as the document's type or status. */
  note?: string;
  /** Text shown instead of the date. */
  foot?: string;
  /** Shows the `note` line under the title in the accent colour. */
  isMarked?: boolean;
  hasPicture?: boolean;
  /** Puts the image before the text. */
  reverse?: boolean;
};

/** The content of a document's row in a list. The parent handles presses. */
export function DocumentLine({ document, note, foot, isMarked = false, hasPicture = true, reverse = false }: Props) {
  const locale = useDateLocale();
  const { title, updateDate, picCover, picCard, picThumb } = document;
  const picture = picCover || picCard || picThumb;
  const sheet = documentLineStyles.style;
  return (
    <View style={[sheet.line, reverse && sheet.reversed]}>
      <View style={sheet.texts}>
        <ShortText lines={2} style={sheet.title}>
          {title}
        </ShortText>
        {Boolean(note) && <ShortText style={[sheet.note, isMarked && sheet.accent]}>{note}</ShortText>}
        <ShortText style={sheet.date}>{foot ?? customFormattedDate(updateDate, 'L', locale)}</ShortText>
      </View>
      {hasPicture && Boolean(picture) && (
        <ImageOpti source={{ uri: picture! }} format="smallThumb" style={sheet.picture} />
      )}
    </View>
  );
}
