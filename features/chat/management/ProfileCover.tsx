import { useState } from 'react';
import { Text, View } from 'react-native';
import { Icon } from '@/common/components/icons/Icon';
import { ImageOpti } from '@/common/components/pictures/ImageOpti';
import { FullScreenModal } from '@/common/components/media/FullScreenModal';
import { ImageFullScreen } from '@/common/components/media/ImageFullScreen';
import { ProfilePicture } from '@/common/components/people/ProfilePicture';
import { ProgressPictureUpload } from '@/common/components/pictures/ProgressPictureUpload';
import { Touchable } from '@/common/components/buttons/Touchable';
import { pendingPhoto } from '@/features/media/data/photoChange';
import { Tracker } from '@/src/services/telemetry/Tracker';
import { useAppDispatch, useLocalize, useSelect } from '@/src/state/storeHooks';
import * as conversation from '../data/conversation';
import { conversationPicture } from '../data/conversationChanges';
import type { ChatConversation } from '../data/types';
import { useConversationDisplay } from '../useConversationDisplay';
import { profileStyles } from './profile.styles';

/** The conversation's cover image. Without one: an upload button, or the members' avatars if the user cannot edit. */
export function ProfileCover({
  conversation: shown,
  canManage,
}: {
  conversation: ChatConversation;
  canManage: boolean;
}) {
  const t = useLocalize();
  const dispatch = useAppDispatch();
  const { pictures } = useConversationDisplay(shown);
  const [isOpen, setOpen] = useState(false);
  const { conversationId } = shown;
  const pic = useSelect(pendingPhoto, conversationPicture, conversationId) ?? (shown.pic || undefined);
  const change = () => {
    Tracker.chat.click('edit cover');
    dispatch(conversation.actions.requestUploadPicture(conversationId));
  };
  const close = () => setOpen(false);
  const sheet = profileStyles.style;
  return (
    <View style={sheet.cover}>
      {pic && (
        <Touchable
          accessibilityRole="imagebutton"
          accessibilityLabel={t('see_cover')}
          activeOpacity={0.9}
          onPress={() => setOpen(true)}
          style={sheet.fill}
        >
          <ImageOpti source={{ uri: pic }} format="card" useLoader style={sheet.fill} />
        </Touchable>
      )}
      {!pic && canManage && (
        <Touchable onPress={change} style={[sheet.fill, sheet.addCover]}>
          <View style={sheet.addDisc}>
            <Icon icon="add-photo" size={40} style={sheet.coverGlyph} />
          </View>
          <Text style={sheet.coverText}>{t('add_a_cover')}</Text>
        </Touchable>
      )}
      {!pic && !canManage && (
        <ProfilePicture pictures={pictures} borderColor="rgb(245,245,245)" containerStyle={sheet.faces} />
      )}
      <ProgressPictureUpload change={conversationPicture} target={conversationId} />
      {pic && canManage && (
        <Touchable accessibilityLabel={t('add_a_cover')} hitSlop={10} onPress={change} style={sheet.changeCover}>
          <Icon icon="edit" size={18} style={sheet.coverGlyph} />
        </Touchable>
      )}
      {isOpen && pic && (
        <FullScreenModal onClose={close}>
          <ImageFullScreen source={{ uri: pic }} allowRotation onClose={close} />
        </FullScreenModal>
      )}
    </View>
  );
}
