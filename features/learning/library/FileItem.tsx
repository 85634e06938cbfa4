import { View } from 'react-native';
import { useSelect } from '@/common/components/connected';
import { ImageOpti } from '@/common/components/ImageOpti';
import { Touchable } from '@/common/components/Touchable';
import { customFormattedDate } from '@/src/core/dates';
import * as i18nState from '@/src/state/i18nState';
import { type LibraryFile, selectors } from '../data/library';
import * as pdfSection from '../data/pdfSection';
import { libraryStyles } from './library.styles';
import { useOpenFile } from './libraryHooks';
import { ShortText } from '@/common/components/ShortText';

/** The brand that a file belongs to, if any, and when it was changed last. */
export const fileLine = ({ brand, date }: LibraryFile, lang: string) => [brand, customFormattedDate(date, 'll', lang)].filter(Boolean).join(' - ');

/** A file to open. */
function FileRow({ file }: { file?: LibraryFile }) {
  const lang = useSelect(i18nState.selectors.lang);
  const open = useOpenFile();
  const sheet = libraryStyles.style;
  if (!file) return null;
  return (
    <Touchable accessibilityRole="link" onPress={() => void open(file)} style={sheet.file}>
      <ImageOpti source={{ uri: file.cover }} format="smallThumb" disableProgressive style={sheet.cover} />
      <View style={sheet.fileTexts}>
        <ShortText style={sheet.fileTitle}>{file.title}</ShortText>
        <ShortText style={sheet.fileDate}>{fileLine(file, lang)}</ShortText>
        {file.description && (
          <ShortText lines={2} style={sheet.fileText}>
            {file.description}
          </ShortText>
        )}
      </View>
    </Touchable>
  );
}

/** A file of the library's folders. */
export const FileItem = ({ fileId }: { fileId: string }) => <FileRow file={useSelect(selectors.fileById, fileId)} />;

/** One that a search or a list of the whole library has found. */
export const PdfItem = ({ docId }: { docId: string }) => <FileRow file={useSelect(pdfSection.selectors.pdfById, docId)} />;
