import { ScrollView, View } from 'react-native';
import { useLocalize } from '@/common/components/connected';
import { Icon } from '@/common/components/Icon';
import { ImageOpti } from '@/common/components/ImageOpti';
import { Touchable } from '@/common/components/Touchable';
import type { UploadedMedia } from '@/features/media/data/uploadedMedia';
import { keepFocus } from '@/platform/keepFocus';
import { pictureTrayStyles } from './PictureTray.styles';

type Props = { pictures: readonly UploadedMedia[]; onRemove: (picture: UploadedMedia) => void };

/** The pictures that go with the next message. One that the device no longer has leaves by itself. */
export function PictureTray({ pictures, onRemove }: Props) {
  const t = useLocalize();
  const sheet = pictureTrayStyles.style;
  return (
    <ScrollView horizontal showsHorizontalScrollIndicator={false} keyboardShouldPersistTaps="handled" contentContainerStyle={sheet.tray}>
      {pictures.map((picture) => (
        <View key={picture.uri}>
          <ImageOpti source={picture} format="thumb" disableProgressive onError={() => onRemove(picture)} style={sheet.picture} />
          <Touchable {...keepFocus} accessibilityLabel={t('remove_picture')} onPress={() => onRemove(picture)} style={sheet.remove}>
            <Icon icon="close" size={10} style={sheet.glyph} />
          </Touchable>
        </View>
      ))}
    </ScrollView>
  );
}
