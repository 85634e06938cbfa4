import { ScrollView, Text, View } from 'react-native';
import { ImageOpti } from '@/common/components/pictures/ImageOpti';
import { PrimaryButton } from '@/common/components/buttons/PrimaryButton';
import { AppConstants } from '@/src/core/constants';
import { useLocalize } from '@/src/state/storeHooks';
import { useDateLocale } from '@/src/state/useLang';
import type { LibraryFile } from '../data/library';
import { fileLine } from './FileItem';
import { libraryStyles } from './library.styles';
import { useOpenFile } from './libraryHooks';

/** The details of one file, with a button that opens it. */
export function FileCard({ file }: { file: LibraryFile }) {
  const t = useLocalize();
  const locale = useDateLocale();
  const open = useOpenFile();
  const sheet = libraryStyles.style;
  return (
    <ScrollView contentContainerStyle={sheet.card}>
      <ImageOpti
        source={{ uri: file.cover ?? AppConstants.DEFAULT_IMAGE }}
        format="smallThumb"
        disableProgressive
        style={sheet.cardCover}
      />
      <Text accessibilityRole="header" style={sheet.cardTitle}>
        {file.title}
      </Text>
      <Text style={sheet.fileDate}>{fileLine(file, locale)}</Text>
      <Text style={sheet.cardText}>{file.description}</Text>
      <View style={sheet.cardSpace} />
      <PrimaryButton label={t('review')} enabled={Boolean(file.url)} onPress={() => void open(file)} />
    </ScrollView>
  );
}
