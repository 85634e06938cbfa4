import type { ComponentProps, ReactNode } from 'react';
import { Text, type TextInput, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { keepFocus } from '@/platform/keyboard/keepFocus';
import { isSendKey } from '@/platform/keyboard/sendKey';
import type { ChatExtraOption } from '@/src/services/navigation/featureNavigation';
import { useLocalize } from '@/src/state/storeHooks';
import { ComposerOptions } from './ComposerOptions';
import { getChatMiniApps, type MiniAppProps } from './miniApps';
import { MiniAppTray } from './MiniAppTray';
import { type OptionsRowProps, useOptionsRow } from './useOptionsRow';
import { usePreloaded } from './usePreloaded';
import { type KeptRecording, useVoice } from './useVoice';
import { VoicePanel } from './VoicePanel';
import { GrowingInput } from '../fields/GrowingInput';
import { Icon, type IconName } from '../icons/Icon';
import { messageBarStyles } from './MessageBar.styles';
import { Touchable } from '../buttons/Touchable';
import { useDelayedFlag } from '../hooks/useDelayedFlag';
import { DOUBLE_TAP_MS } from '../hooks/useSettled';

/** A suggestion from the question assistant (a chat bot), such as answers, experts or documents. */
export type BarSuggestion = { messageId: string; data: Readonly<Record<string, unknown>> };

type Props = OptionsRowProps &
  Partial<Pick<MiniAppProps, 'conversationId' | 'userIds' | 'refId'>> & {
    /** The input's text, controlled by the parent. */
    value: string;
    onChange: (text: string) => void;
    /** Called with the trimmed text. */
    onSendPress: (text: string) => void;
    /** True when there is something to send. */
    showSend: boolean;
    /** Disables the send and the microphone button. */
    disabled?: boolean;
    /** Translation key of the input's placeholder. */
    placeholder?: string;
    autoFocus?: boolean;
    inputProps?: ComponentProps<typeof TextInput>;
    onFocus?: () => void;
    onBlur?: () => void;
    onSendRecord?: (path: string, name: string, milliseconds: number) => void;
    keptRecording?: KeptRecording;
    /** The tiles below the composer, such as polls, that the app configuration enables. */
    chatMicroApps?: readonly string[];
    extraOptions?: readonly ChatExtraOption[];
    suggestions?: readonly BarSuggestion[];
    onSuggestionPress?: (suggestion: BarSuggestion) => void;
    /** Rendered above the input row: picked media, a reply preview, notices. */
    attachements?: ReactNode;
    /** Rendered in the input row, before the input. */
    children?: ReactNode;
  };

/** The input's maximum font scale: at this size a word still fits between the buttons on a small phone. */
const MAX_FONT_SCALE = 1.8;

/** The message composer at the bottom of a conversation. It grows with the text, up to a third of a small screen. */
export function MessageBar(props: Props) {
  const {
    value,
    onChange,
    onSendPress,
    showSend,
    disabled = false,
    placeholder = 'type_your_text',
    showOptions = false,
    selectionMode = false,
    onSendRecord,
  } = props;
  const { conversationId = '', userIds, refId } = props;
  const t = useLocalize();
  const { bottom } = useSafeAreaInsets();
  const voice = useVoice(
    ({ path, name, milliseconds }) => onSendRecord?.(path, name, milliseconds),
    props.keptRecording,
    selectionMode,
  );
  const { length } = voice;
  const hasInput = length === undefined || selectionMode;
  const row = useOptionsRow(props, hasInput);
  const miniApps = getChatMiniApps(props.chatMicroApps, props.extraOptions, refId !== undefined);
  usePreloaded(showOptions ? miniApps : []);

  const hasMicrophone = showOptions && !(showSend || row.isFocused || selectionMode || value !== '');
  /** False just after the microphone replaces the send button, so that a double tap does not start a recording. */
  const isRecordMeant = useDelayedFlag(hasMicrophone, DOUBLE_TAP_MS);
  const canSend = showSend && !disabled;
  const sheet = messageBarStyles.style;
  const submit = () => onSendPress(value.trim());
  return (
    <View style={[sheet.bar, { paddingBottom: bottom }]}>
      <Suggestions suggestions={props.suggestions} onPress={props.onSuggestionPress} />
      {props.attachements}
      {hasInput ? (
        <View style={sheet.row}>
          {showOptions && <ComposerOptions options={row.options} />}
          {props.children}
          <GrowingInput
            maxFontSizeMultiplier={MAX_FONT_SCALE}
            autoFocus={props.autoFocus}
            accessibilityLabel={t(placeholder)}
            placeholder={t(placeholder)}
            value={value}
            onChangeText={(text) => {
              if (value !== '') row.collapse();
              onChange(text);
            }}
            onFocus={() => {
              row.handleFocus();
              props.onFocus?.();
            }}
            onBlur={() => {
              row.handleBlur();
              props.onBlur?.();
            }}
            onKeyPress={(event) => {
              if (!isSendKey(event)) return;
              event.preventDefault();
              if (canSend) submit();
            }}
            {...props.inputProps}
            style={sheet.text}
            boxStyle={sheet.field}
          />
          {hasMicrophone ? (
            <Touchable
              accessibilityLabel={t('voice_record')}
              disabled={disabled || !isRecordMeant}
              onPress={voice.begin}
              style={[sheet.send, disabled && sheet.disabled]}
            >
              <Icon icon="microphone" size={20} style={sheet.glyph} />
            </Touchable>
          ) : (
            <Touchable
              {...keepFocus}
              accessibilityLabel={t('send')}
              disabled={!canSend}
              onPress={submit}
              style={[sheet.send, !canSend && sheet.disabled]}
            >
              <Icon icon="send" size={18} style={sheet.glyph} />
            </Touchable>
          )}
        </View>
      ) : (
        <VoicePanel milliseconds={length} onDiscard={voice.discard} onSend={voice.finish} />
      )}
      {row.isTrayOpen && (
        <MiniAppTray slots={miniApps} onClose={row.closeTray} {...{ conversationId, userIds, refId }} />
      )}
    </View>
  );
}

const SUGGESTION_ICONS: Readonly<Record<string, IconName>> = {
  answerProposal: 'comment',
  experts: 'star',
  pendingQuestionsProposal: 'time',
  thumbs: 'file',
};

function Suggestions({
  suggestions = [],
  onPress,
}: {
  suggestions?: readonly BarSuggestion[];
  onPress?: (suggestion: BarSuggestion) => void;
}) {
  const t = useLocalize();
  const sheet = messageBarStyles.style;
  return suggestions.map((suggestion) => {
    const { type = '', values = [] } = (suggestion.data.suggestion ?? {}) as {
      type?: string;
      values?: readonly unknown[];
    };
    const label = t(`suggestion_${type}`);
    const icon = Object.hasOwn(SUGGESTION_ICONS, type) ? SUGGESTION_ICONS[type] : undefined;
    return (
      <Touchable
        key={type}
        accessibilityLabel={`${label}, ${values.length}`}
        onPress={() => onPress?.(suggestion)}
        style={sheet.suggestion}
      >
        {icon && <Icon icon={icon} size={16} style={sheet.suggestionGlyph} />}
        <Text style={sheet.badge}>{values.length}</Text>
        <Text numberOfLines={1} style={sheet.suggestionText}>
          {label}
        </Text>
      </Touchable>
    );
  });
}
