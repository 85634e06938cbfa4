import { View } from 'react-native';
import { ImageOpti } from '@/common/components/pictures/ImageOpti';
import { Touchable } from '@/common/components/buttons/Touchable';
import { customFormattedDate } from '@/src/core/dates';
import { useDateLocale } from '@/src/state/useLang';
import { type LibraryFile, selectors } from '../data/library';
import { libraryStyles } from './library.styles';
import { useOpenFile } from './libraryHooks';
import { ShortText } from '@/common/components/text/ShortText';
import { useSelect } from '@/src/state/storeHooks';

/** A file's subtitle: its brand, if any, and its modification date. */
export const fileLine = ({ brand, date }: LibraryFile, locale: string) =>
  [brand, customFormattedDate(date, 'L', locale)].filter(Boolean).join(' - ');

/** A library row that opens its file on press. */
export function FileItem({ fileId }: { fileId: string }) {
  const file = useSelect(selectors.fileById, fileId);
  const locale = useDateLocale();
  const open = useOpenFile();
  const sheet = libraryStyles.style;
  if (!file) return null;
  return (
    <Touchable accessibilityRole="link" onPress={() => void open(file)} style={sheet.file}>
      <ImageOpti
        source={{ uri: file.cover }}
        format="original"
        resizeMode="contain"
        disableProgressive
        style={sheet.cover}
      />
      <View style={sheet.fileTexts}>
        <ShortText style={sheet.fileTitle}>{file.title}</ShortText>
        <ShortText style={sheet.fileDate}>{fileLine(file, locale)}</ShortText>
        {file.description && (
          <ShortText lines={2} style={sheet.fileText}>
            {file.description}
          </ShortText>
        )}
      </View>
    </Touchable>
  );
}
