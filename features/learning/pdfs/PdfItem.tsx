import { View } from 'react-native';
import { ImageOpti } from '@/common/components/pictures/ImageOpti';
import { ShortText } from '@/common/components/text/ShortText';
import { Touchable } from '@/common/components/buttons/Touchable';
import { AppConstants } from '@/src/core/constants';
import { useSelect } from '@/src/state/storeHooks';
import { useDateLocale } from '@/src/state/useLang';
import { selectors } from '../data/pdfSection';
import { fileLine } from '../library/FileItem';
import { libraryStyles } from '../library/library.styles';
import { useOpenFile } from '../library/libraryHooks';

/** The path of the back end's placeholder cover. Unlike real covers, it is cropped to fill its frame. */
const PLACEHOLDER = '/media/Placeholder_Degree.jpg';

/** A row of the PDF list. */
export function PdfItem({ docId }: { docId: string }) {
  const pdf = useSelect(selectors.pdfById, docId);
  const locale = useDateLocale();
  const open = useOpenFile();
  const sheet = libraryStyles.style;
  if (!pdf) return null;
  const uri = pdf.cover ?? AppConstants.DEFAULT_IMAGE;
  return (
    <Touchable accessibilityRole="link" onPress={() => void open(pdf)} style={sheet.file}>
      <ImageOpti
        source={{ uri }}
        format="smallThumb"
        res="hd"
        resizeMode={uri.includes(PLACEHOLDER) ? 'cover' : 'contain'}
        disableProgressive
        style={sheet.cover}
      />
      <View style={sheet.fileTexts}>
        <ShortText ellipsizeMode="middle" style={[sheet.fileTitle, sheet.capitalized]}>
          {pdf.title}
        </ShortText>
        <ShortText style={[sheet.fileDate, sheet.capitalized]}>{fileLine(pdf, locale)}</ShortText>
      </View>
    </Touchable>
  );
}
