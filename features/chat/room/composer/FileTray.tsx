import { ScrollView, Text, View } from 'react-native';
import { Icon } from '@/common/components/icons/Icon';
import { IconButton } from '@/common/components/buttons/IconButton';
import { useLocalize } from '@/src/state/storeHooks';
import { fileSize } from '../../fileSize';
import { trayStyles } from './trays.styles';
import type { DraftMedia } from './useDraftMedia';

/** The files attached to the draft. */
export function FileTray({ files, removeFile }: DraftMedia) {
  const t = useLocalize();
  const sheet = trayStyles.style;
  return (
    <ScrollView style={sheet.files} contentContainerStyle={sheet.fileList} keyboardShouldPersistTaps="handled">
      {files.map((file) => {
        const name = file.fileName ?? file.name ?? '';
        return (
          <View key={file.uri} style={sheet.file}>
            <Icon icon="document" size={28} style={sheet.fileGlyph} />
            <View style={sheet.fileText}>
              <Text numberOfLines={1} style={sheet.fileName}>
                {name}
              </Text>
              <Text style={sheet.fileSize}>{fileSize(t, file.size ?? file.fileSize)}</Text>
            </View>
            <IconButton
              icon="close"
              size={16}
              accessibilityLabel={t('remove_file', { name })}
              iconStyle={sheet.fileRemove}
              onPress={() => removeFile(file)}
            />
          </View>
        );
      })}
    </ScrollView>
  );
}
