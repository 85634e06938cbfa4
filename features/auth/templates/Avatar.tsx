import { Pressable, View } from 'react-native';
import { ImageOpti } from '@/common/components/pictures/ImageOpti';
import { ProgressPictureUpload } from '@/common/components/pictures/ProgressPictureUpload';
import { Icon, ICON_NAMES } from '@/common/components/icons/Icon';
import * as meProfile from '@/features/people/data/meProfile';
import { profilePicture } from '@/features/people/data/meProfileChanges';
import { AppConstants } from '@/src/core/constants';
import { Tracker } from '@/src/services/telemetry/Tracker';
import { useAppDispatch, useLocalize, useSelect } from '@/src/state/storeHooks';
import { styles } from './Avatar.styles';

/** The user's profile picture. A press opens the camera, and the new photo is uploaded at once. */
export function Avatar({ placeholder }: { placeholder?: string }) {
  const t = useLocalize();
  const dispatch = useAppDispatch();
  const { pic } = useSelect(meProfile.selectors.profile);

  function takePicture() {
    Tracker.onboarding.click('profile picture');
    dispatch(meProfile.actions.requestUploadPicture());
  }
  return (
    <Pressable
      accessibilityRole="button"
      accessibilityLabel={t('take_profile_picture')}
      onPress={takePicture}
      style={styles.style.avatar}
    >
      <ImageOpti
        source={{ uri: pic || placeholder || AppConstants.DEFAULT_PROFILE }}
        format="smallThumb"
        resizeMode="cover"
        style={styles.style.picture}
      />
      {pic ? null : (
        <View style={styles.style.invitation}>
          <Icon icon={ICON_NAMES.CAMERA} size={30} style={styles.style.camera} />
        </View>
      )}
      <ProgressPictureUpload change={profilePicture} target="pic" />
    </Pressable>
  );
}
