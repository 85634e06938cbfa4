import { useEffect, useState } from 'react';
import { usePreloaded } from '@/common/components/messages/usePreloaded';
import { Camera } from '@/common/components/media/Camera';
import { focusForKeyboardUser } from '@/platform/keyboard/dialogFocus';
import * as me from '@/features/people/data/me';
import type { ChatExtraOption } from '@/src/services/navigation/featureNavigation';
import { useSelect } from '@/src/state/storeHooks';
import { useAppConfig } from '@/src/state/useAppConfig';
import { findConversation } from '../../data/conversations';
import { EditNotice } from './EditNotice';
import { FileTray } from './FileTray';
import { MediaTray } from './MediaTray';
import { NoMembersNotice } from '../NoMembersNotice';
import { RichMessageBar } from './RichMessageBar';
import type { Composer } from './useComposer';
import { useTyping } from './useTyping';

type Props = {
  conversationId: string;
  composer: Composer;
  /** Extra buttons for the composer, supplied by other features. */
  extraOptions?: readonly ChatExtraOption[];
};

const NOBODY: readonly never[] = [];
const MAX_PICKED_MEDIA = 30;

/** The room's message input, with the draft's attachments and notices above it. */
export function RoomComposer({ conversationId, composer, extraOptions }: Props) {
  const stored = useSelect(findConversation, conversationId);
  const members = stored?.users ?? NOBODY;
  const myId = useSelect(me.selectors.userId);
  const { allowVideos, chatMicroApps } = useAppConfig().config;
  const [isCameraOpen, setCameraOpen] = useState(false);
  usePreloaded([Camera]);
  const { editedId, repliedId, hasMedia, media, input, field } = composer;
  const typing = useTyping(conversationId, input);
  useEffect(() => focusForKeyboardUser(field.current), [field]);

  const isEditing = editedId !== undefined;
  const openCamera = () => setCameraOpen(true);
  return (
    <>
      <RichMessageBar
        {...{ conversationId, chatMicroApps, extraOptions }}
        value={input}
        onChange={(text) => {
          composer.setInput(text);
          if (text) typing.start();
        }}
        onSendPress={(text) => {
          composer.post(text);
          typing.stop();
        }}
        showSend={composer.canSend}
        disabled={media.isAdding && !isEditing}
        showOptions={conversationId !== ''}
        selectionMode={isEditing}
        items={members.filter(({ userId }) => userId !== myId)}
        userIds={members.map(({ userId }) => userId)}
        refId={stored?.reference?.refId}
        fieldRef={field}
        onFocus={typing.start}
        onBlur={typing.stop}
        onCameraUpload={openCamera}
        onPhotoUpload={media.pickPictures}
        onSendRecord={composer.postVoice}
        keptRecording={composer.keptRecording}
        replyTo={repliedId ? { messageId: repliedId } : undefined}
        cancelReply={() => composer.replyTo(undefined)}
        attachements={
          <>
            <NoMembersNotice conversationId={conversationId} />
            {isEditing && <EditNotice messageId={editedId} onClose={composer.endSelection} />}
            {!isEditing && (media.pictures.length > 0 || media.isAddingPictures) && (
              <MediaTray media={media} onAdd={openCamera} />
            )}
            {hasMedia && media.files.length > 0 && <FileTray {...media} />}
          </>
        }
      />
      <Camera
        isOpen={isCameraOpen}
        multiple={media.pictures.length > 0}
        maxCountGallery={MAX_PICKED_MEDIA}
        withVideos={allowVideos}
        pictures={media.pictures}
        onDelete={media.removePicture}
        onComplete={(taken) => {
          setCameraOpen(false);
          media.addPictures(taken);
        }}
        onClose={() => setCameraOpen(false)}
      />
    </>
  );
}
