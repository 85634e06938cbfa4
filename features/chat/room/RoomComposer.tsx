import { useEffect, useEffectEvent, useState } from 'react';
import { Keyboard, View } from 'react-native';
import { useSelect } from '@/common/components/connected';
import { Camera } from '@/common/components/media/Camera';
import { startIn } from '@/platform/dialogFocus';
import * as me from '@/features/people/data/me';
import type { ChatExtraOption } from '@/src/services/navigation/featureNavigation';
import { useAppConfig } from '@/src/state/useAppConfig';
import { getConversationByIdSelector } from '../data/conversations';
import { AttachementComponent } from '../messages/AttachementComponent';
import { ComposerOptions } from './ComposerOptions';
import { EditNotice } from './EditNotice';
import { FileTray } from './FileTray';
import { MediaTray } from './MediaTray';
import { getMiniApps } from './miniApps';
import { MiniAppTray } from './MiniAppTray';
import { NobodyReads } from './NobodyReads';
import { RichMessageBar } from './RichMessageBar';
import { roomStyles } from './Room.styles';
import type { Composer } from './useComposer';
import { useVoice } from './useVoice';
import { VoicePanel } from './VoicePanel';

type Props = {
  conversationId: string;
  composer: Composer;
  /** What other features offer to send. */
  extraOptions?: readonly ChatExtraOption[];
};

const findConversation = getConversationByIdSelector();
const NOBODY: readonly never[] = [];
const MOST = 30;
/** Milliseconds until the room has drawn itself. */
const SETTLED = 1000;

/** What can be sent is there at the first press, also after the network has gone. */
function usePreloaded(parts: readonly { preload?(): Promise<void> }[]) {
  const preload = useEffectEvent(() => parts.forEach((part) => void part.preload?.()));
  useEffect(() => {
    const timer = setTimeout(() => preload(), SETTLED);
    return () => clearTimeout(timer);
  }, []);
}

/** Where the user writes, below what goes along with the text. */
export function RoomComposer({ conversationId, composer, extraOptions = NOBODY }: Props) {
  const held = useSelect(findConversation, conversationId);
  const members = held?.users ?? NOBODY;
  const myId = useSelect(me.selectors.userId);
  const { allowVideos, chatMicroApps } = useAppConfig().config;
  const [isTrayOpen, setTrayOpen] = useState(false);
  const [isCameraOpen, setCameraOpen] = useState(false);
  const voice = useVoice(composer.postVoice);
  const slots = getMiniApps(extraOptions, chatMicroApps, Boolean(held?.reference));
  usePreloaded([...slots, Camera]);
  const { editedId, repliedId, canAttach, hasMedia, media, input, field } = composer;
  useEffect(() => startIn(field.current), [field]);

  function toggleTray() {
    // The tray takes the keyboard's place, and gives it back.
    if (!isTrayOpen) Keyboard.dismiss();
    setTrayOpen(!isTrayOpen);
  }
  const tray = canAttach && isTrayOpen && (
    <MiniAppTray
      slots={slots}
      onClose={() => setTrayOpen(false)}
      conversationId={conversationId}
      userIds={members.map(({ userId }) => userId)}
      refId={held?.reference?.refId}
    />
  );
  return (
    <>
      <RichMessageBar
        value={input}
        onChange={composer.write}
        onSendPress={composer.post}
        showSend={composer.canSend}
        items={members.filter(({ userId }) => userId !== myId)}
        onFocus={() => setTrayOpen(false)}
        onBlur={composer.stopTyping}
        fieldRef={composer.field}
        onRecord={canAttach && !media.isAdding ? voice.begin : undefined}
        panel={voice.length !== undefined && <VoicePanel milliseconds={voice.length} onDiscard={voice.discard} onSend={voice.finish} />}
        tile={
          canAttach && (
            <ComposerOptions
              text={input}
              isTrayOpen={isTrayOpen}
              onToggleTray={toggleTray}
              onCamera={() => setCameraOpen(true)}
              onPictures={media.pickPictures}
            />
          )
        }
        tray={tray}
      >
        <NobodyReads conversationId={conversationId} />
        {editedId && <EditNotice messageId={editedId} onClose={composer.endSelection} />}
        {repliedId && (
          <View style={roomStyles.style.reply}>
            <AttachementComponent messageId={repliedId} onCancel={() => composer.replyTo(undefined)} />
          </View>
        )}
        {hasMedia && media.pictures.length > 0 && <MediaTray media={media} onAdd={() => setCameraOpen(true)} />}
        {hasMedia && media.files.length > 0 && <FileTray {...media} />}
      </RichMessageBar>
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
