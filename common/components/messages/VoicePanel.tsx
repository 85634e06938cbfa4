import { Text, View } from 'react-native';
import { Icon } from '../icons/Icon';
import { Touchable } from '../buttons/Touchable';
import { minutesAndSeconds } from '@/src/core/dates';
import { useLocalize } from '@/src/state/storeHooks';
import { composerStyles } from './composer.styles';
import { MAX_RECORDING_MS } from './useVoice';

type Props = { milliseconds: number; onDiscard: () => void; onSend: () => void };

/** Replaces the message input while a voice message is being recorded. */
export function VoicePanel({ milliseconds, onDiscard, onSend }: Props) {
  const t = useLocalize();
  const sheet = composerStyles.style;
  return (
    <View style={sheet.voice}>
      <Touchable accessibilityLabel={t('voice_discard')} onPress={onDiscard} style={sheet.voiceDiscard}>
        <Icon icon="delete" size={20} style={sheet.voiceDiscardGlyph} />
      </Touchable>
      <View style={sheet.voiceBar}>
        <View style={sheet.voiceDot} />
        <Text accessibilityRole="timer" style={sheet.voiceTime}>
          {minutesAndSeconds(milliseconds)}
        </Text>
        {milliseconds < MAX_RECORDING_MS ? (
          <View style={sheet.voiceTrack}>
            <View style={[sheet.voiceFill, { width: `${(milliseconds * 100) / MAX_RECORDING_MS}%` }]} />
          </View>
        ) : (
          <Text accessibilityLiveRegion="polite" style={sheet.voiceNote}>
            {t('voice_full')}
          </Text>
        )}
        <Touchable accessibilityLabel={t('send')} onPress={onSend} style={sheet.voiceSend}>
          <Icon icon="send" size={16} style={sheet.voiceSendGlyph} />
        </Touchable>
      </View>
    </View>
  );
}
