import { useState } from 'react';
import { View } from 'react-native';
import { Icon, ICON_NAMES } from '@/common/components/icons/Icon';
import { ImageOpti } from '@/common/components/pictures/ImageOpti';
import { FullScreenModal } from '@/common/components/media/FullScreenModal';
import { ImageFullScreen } from '@/common/components/media/ImageFullScreen';
import { ProgressPictureUpload } from '@/common/components/pictures/ProgressPictureUpload';
import { Touchable } from '@/common/components/buttons/Touchable';
import { pendingPhoto } from '@/features/media/data/photoChange';
import * as meProfile from '@/features/people/data/meProfile';
import { profilePicture } from '@/features/people/data/meProfileChanges';
import type { ProfileSectionProps } from '@/features/profile/sections/sectionProps';
import { AppConstants } from '@/src/core/constants';
import { getFullName } from '@/src/core/getFullName';
import { Tracker } from '@/src/services/telemetry/Tracker';
import { useAppDispatch, useLocalize, useSelect } from '@/src/state/storeHooks';
import { headStyles } from './head.styles';

const track = () => Tracker.profile.click('profile picture');

/** The profile photo. A press shows it full screen, and users can replace their own. */
export default function PictureHeaderProfileTemplate({ template, profile }: ProfileSectionProps) {
  const t = useLocalize();
  const dispatch = useAppDispatch();
  const [isOpen, setOpen] = useState(false);
  const canChange = !template.disabled && template.editable === true;
  const newPhoto = useSelect(pendingPhoto, profilePicture, 'pic');
  const source = { uri: (canChange && newPhoto) || profile.pic || AppConstants.DEFAULT_PROFILE };
  const sheet = headStyles.style;

  function toggle() {
    track();
    setOpen(!isOpen);
  }
  function takePicture() {
    track();
    dispatch(meProfile.actions.requestUploadPicture());
  }
  return (
    <View style={sheet.picturePlace}>
      <Touchable accessibilityLabel={getFullName({ profile })} activeOpacity={0.8} onPress={toggle} style={sheet.frame}>
        <ImageOpti source={source} format="card" disableProgressive style={sheet.picture} />
        {canChange && <ProgressPictureUpload change={profilePicture} target="pic" />}
      </Touchable>
      {canChange && (
        <Touchable
          accessibilityLabel={t('take_profile_picture')}
          onPress={takePicture}
          style={[sheet.change, Boolean(profile.picBackground) && sheet.changeOnCover]}
        >
          <Icon icon={ICON_NAMES.ADD_PHOTO} size={24} style={sheet.changeGlyph} />
        </Touchable>
      )}
      {isOpen && (
        <FullScreenModal onClose={toggle}>
          <ImageFullScreen source={source} onClose={toggle} />
        </FullScreenModal>
      )}
    </View>
  );
}
