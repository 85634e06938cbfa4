import { useEffect, useSyncExternalStore } from 'react';
import { Text, View } from 'react-native';
import { useSelect, useSend } from '@/common/components/connected';
import { Icon } from '@/common/components/Icon';
import { Touchable } from '@/common/components/Touchable';
import * as mediaPlayer from '@/features/media/data/mediaPlayer';
import { minutesAndSeconds } from '@/src/core/dates';
import * as app from '@/src/state/app';
import { pauseVoice, playVoice, stopVoice, voicePlayer } from '../data/voicePlayer';
import type { BubbleProps } from './bubbleProps';
import { mediaStyles } from './media.styles';
import { MessageBubble } from './MessageBubble';
import { useMediaSide } from './useMediaSide';
import { useMessageMenu } from './useMessageMenu';

/** What stands beside the words of the bubble. */
const PADDING = 18;

/** A voice message. One plays at a time in the whole app, and none beside a film; it ends when its message scrolls away. */
export function MessageAudio(props: BubbleProps) {
  const { message, t, isOwner, attachement } = props;
  const send = useSend();
  const menu = useMessageMenu('audio', props);
  const width = useMediaSide() - PADDING;
  const owner = message.backEndId ?? message.messageId;
  const playback = useSyncExternalStore(voicePlayer.subscribe, () => voicePlayer.playbackOf(owner));
  const isPlaying = playback !== undefined && !playback.isPaused;
  const isFilmPlaying = useSelect(mediaPlayer.selectors.playerId) !== null;
  useEffect(() => () => stopVoice(owner), [owner]);
  useEffect(() => {
    if (isFilmPlaying) pauseVoice(owner);
  }, [isFilmPlaying, owner]);

  function toggle() {
    const address = attachement?.url ?? attachement?.uri;
    if (isPlaying) pauseVoice(owner);
    else if (address) {
      send(mediaPlayer.actions.setPlayerId(null));
      playVoice(owner, address, () => send(app.actions.requestSetBannerConfig({ type: 'error', text: 'voice_gone' })));
    }
  }
  const length = playback?.duration ?? (Number(attachement?.size) || 0);
  const part = playback && length > 0 ? Math.min(playback.position / length, 1) : 0;
  const sheet = mediaStyles.style;
  return (
    <MessageBubble {...props} menu={menu}>
      <View style={[sheet.audio, { width }]}>
        <Touchable accessibilityLabel={t(isPlaying ? 'film_pause' : 'film_play')} onPress={toggle} style={[sheet.play, isOwner && sheet.ownPlay]}>
          <Icon icon={isPlaying ? 'pause' : 'play'} size={20} style={[sheet.playGlyph, isOwner && sheet.ownPlayGlyph]} />
        </Touchable>
        <View style={[sheet.track, isOwner && sheet.ownTrack]}>
          <View style={[sheet.trackFill, isOwner && sheet.ownTrackFill, { width: `${part * 100}%` }]} />
        </View>
        <Text style={[sheet.time, isOwner && sheet.own]}>{minutesAndSeconds(playback ? playback.position : length)}</Text>
      </View>
    </MessageBubble>
  );
}
