import { View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import type { UploadedMedia } from '@/features/media/data/uploadedMedia';
import { useLocalize } from '../connected';
import { ImageOpti } from '../ImageOpti';
import { PrimaryButton } from '../PrimaryButton';
import { cameraStyles } from './Camera.styles';

type Props = { picture: UploadedMedia; onAgain: () => void; onUse: () => void };

/** The picture as it will be used, while there is still a way back. */
export function CameraReview({ picture, onAgain, onUse }: Props) {
  const t = useLocalize();
  const { bottom } = useSafeAreaInsets();
  const sheet = cameraStyles.style;
  return (
    <View style={[sheet.fill, sheet.screen]}>
      <ImageOpti source={picture} format="fullScreen" resizeMode="contain" disableProgressive style={sheet.fill} />
      <View style={[sheet.choice, { paddingBottom: bottom + 24 }]}>
        <PrimaryButton level="secondary" label={t('camera_again')} onPress={onAgain} style={sheet.choiceButton} />
        <PrimaryButton label={t('camera_use')} onPress={onUse} style={sheet.choiceButton} />
      </View>
    </View>
  );
}
