import { useEffect, useSyncExternalStore } from 'react';
import { type Insets, Pressable, Text, View } from 'react-native';
import { audioMessageBubbleStyles } from '@/common/components/messages/audioMessageBubble.styles';
import { Icon } from '@/common/components/icons/Icon';
import { MessageMenu } from '@/common/components/popover/messageMenu';
import { Touchable } from '@/common/components/buttons/Touchable';
import * as mediaPlayer from '@/features/media/data/mediaPlayer';
import { minutesAndSeconds } from '@/src/core/dates';
import * as app from '@/src/state/app';
import { useAppDispatch, useSelect } from '@/src/state/storeHooks';
import { pauseVoice, playVoice, stopPlayer, voicePlayer } from '../data/voicePlayer';
import { AttachementComponent } from './AttachementComponent';
import type { BubbleProps } from './bubbleProps';
import { messageBubbleStyles } from './MessageBubble.styles';
import { isForwarded } from './messageKind';
import { useMessageMenu } from './useMessageMenu';

/** A voice message. Pauses when a video plays, and stops when the row unmounts. */
export function MessageAudio(props: BubbleProps) {
  const { message, t, isOwner, label, attachement } = props;
  const dispatch = useAppDispatch();
  const owner = message.backEndId ?? message.messageId;
  const playback = useSyncExternalStore(voicePlayer.subscribe, () => voicePlayer.playbackOf(owner));
  const isPlaying = playback !== undefined && !playback.isPaused;
  const isVideoPlaying = useSelect(mediaPlayer.selectors.playerId) !== null;
  useEffect(() => () => stopPlayer(owner), [owner]);
  useEffect(() => {
    if (isVideoPlaying) pauseVoice(owner);
  }, [isVideoPlaying, owner]);

  function toggle() {
    const address = attachement?.url ?? attachement?.uri;
    if (isPlaying) pauseVoice(owner);
    else if (address) {
      dispatch(mediaPlayer.actions.setPlayerId(null));
      playVoice(owner, address, () =>
        dispatch(app.actions.requestSetBannerConfig({ type: 'error', text: 'voice_gone' })),
      );
    }
  }
  const buttonLabel = t(isPlaying ? 'film_pause' : 'film_play');
  const menu = useMessageMenu('audio', props, [{ label: buttonLabel, press: toggle }]);
  const length = playback?.duration ?? (Number(attachement?.size) || 0);
  const part = playback && length > 0 ? Math.min(playback.position / length, 1) : 0;
  const sheet = audioMessageBubbleStyles.style;
  const side = isOwner ? 'Owner' : '';
  const bubble = (
    <View style={[sheet[`audioContainer${side}`], message.isSending && messageBubbleStyles.style.sending]}>
      {message.messageParent && (
        <View style={sheet.replyBox}>
          <AttachementComponent message={message.messageParent} messageStyle isOwner={isOwner} />
        </View>
      )}
      <View style={sheet.container}>
        {isForwarded(message) && <View style={sheet.transferedMessage} />}
        <Touchable accessibilityLabel={buttonLabel} hitSlop={sheet.hitSlop as Insets} onPress={toggle}>
          <View style={sheet[`iconBox${side}`]}>
            <Icon icon={isPlaying ? 'pause' : 'play'} size={22} style={sheet[`iconStyle${side}`]} />
          </View>
        </Touchable>
        <View style={sheet.progressBox}>
          <View style={sheet[`progressBarContainer${side}`]}>
            <View style={[sheet[`progressBar${side}`], { width: `${part * 100}%` }]} />
          </View>
          <Text style={sheet[`timerText${side}`]}>{minutesAndSeconds(playback ? playback.position : length)}</Text>
        </View>
      </View>
    </View>
  );
  return (
    <View style={isOwner ? sheet.messageBoxRight : sheet.messageBoxLeft}>
      <Pressable {...menu.target} role="article" aria-label={label} delayLongPress={500} style={sheet.content}>
        <MessageMenu value={menu}>{bubble}</MessageMenu>
      </Pressable>
      {menu.renderPopover(bubble)}
    </View>
  );
}
