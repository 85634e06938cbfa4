import { useEffect, useState } from 'react';
import { usePreloaded } from '@/common/components/messages/usePreloaded';
import { useSelect } from '@/common/components/connected';
import { Camera } from '@/common/components/media/Camera';
import { startIn } from '@/platform/keyboard/dialogFocus';
import * as me from '@/features/people/data/me';
import type { ChatExtraOption } from '@/src/services/navigation/featureNavigation';
import { useAppConfig } from '@/src/state/useAppConfig';
import { getConversationByIdSelector } from '../../data/conversations';
import { EditNotice } from './EditNotice';
import { FileTray } from './FileTray';
import { MediaTray } from './MediaTray';
import { NobodyReads } from '../NobodyReads';
import { RichMessageBar } from './RichMessageBar';
import type { Composer } from './useComposer';
import { useTyping } from './useTyping';

type Props = {
  conversationId: string;
  composer: Composer;
  /** What other features offer to send. */
  extraOptions?: readonly ChatExtraOption[];
};

const findConversation = getConversationByIdSelector();
const NOBODY: readonly never[] = [];
const MOST = 30;

/** Where the user writes, below what goes along with the text. */
export function RoomComposer({ conversationId, composer, extraOptions }: Props) {
  const held = useSelect(findConversation, conversationId);
  const members = held?.users ?? NOBODY;
  const myId = useSelect(me.selectors.userId);
  const { allowVideos, chatMicroApps } = useAppConfig().config;
  const [isCameraOpen, setCameraOpen] = useState(false);
  usePreloaded([Camera]);
  const { editedId, repliedId, hasMedia, media, input, field } = composer;
  const typing = useTyping(conversationId, input);
  useEffect(() => startIn(field.current), [field]);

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
        refId={held?.reference?.refId}
        fieldRef={field}
        onFocus={typing.start}
        onBlur={typing.stop}
        onCameraUpload={openCamera}
        onPhotoUpload={media.pickPictures}
        onSendRecord={composer.postVoice}
        replyTo={repliedId ? { messageId: repliedId } : undefined}
        cancelReply={() => composer.replyTo(undefined)}
        attachements={
          <>
            <NobodyReads conversationId={conversationId} />
            {isEditing && <EditNotice messageId={editedId} onClose={composer.endSelection} />}
            {hasMedia && media.pictures.length > 0 && <MediaTray media={media} onAdd={openCamera} />}
            {hasMedia && media.files.length > 0 && <FileTray {...media} />}
          </>
        }
      />
      <Camera
        isOpen={isCameraOpen}
        multiple={media.pictures.length > 0}
        maxCountGallery={MOST}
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
