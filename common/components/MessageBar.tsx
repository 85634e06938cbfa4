import type { ComponentProps, ReactNode } from 'react';
import { Text, TextInput, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { keepFocus } from '@/platform/keepFocus';
import { isSendKey } from '@/platform/sendKey';
import { useLocalize } from './connected';
import { Icon, type IconName } from './Icon';
import { messageBarStyles } from './MessageBar.styles';
import { Touchable } from './Touchable';
import { QUIET } from './theme/quiet';
import { useHasLasted } from './useHasLasted';
import { DOUBLE_TAP } from './useSettled';

/** Something that the question assistant proposes, and how many answers, experts or documents it is about. */
export type BarSuggestion = { messageId: string; data: Readonly<Record<string, unknown>> };

type Props = {
  /** The caller owns the text. */
  value: string;
  onChange: (text: string) => void;
  /** Gets the text without the blanks around it. */
  onSendPress: (text: string) => void;
  /** There is something to send. */
  showSend: boolean;
  /** A translation key. */
  placeholder?: string;
  autoFocus?: boolean;
  /** Further properties of the text field. */
  inputProps?: ComponentProps<typeof TextInput>;
  /** Further ways to say something, before the field. */
  tile?: ReactNode;
  /** Records a voice message; its button stands in the place of "send" while there is nothing to send. */
  onRecord?: () => void;
  /** Stands in the place of the field, such as a running recording. */
  panel?: ReactNode | false;
  suggestions?: readonly BarSuggestion[];
  onSuggestionPress?: (suggestion: BarSuggestion) => void;
  /** Above the field: what is answered or changed, and what goes along. */
  children?: ReactNode;
  /** Below the field. */
  tray?: ReactNode;
};

/** Beside its buttons a small phone has room for a word of this size. */
const LARGEST = 1.8;

/** The composer at the foot of a conversation. It grows with the text, up to a third of a small screen. */
export function MessageBar(props: Props) {
  const { value, onChange, onSendPress, showSend, placeholder = 'type_your_text', autoFocus, inputProps, tile, onRecord, panel, children, tray } = props;
  const t = useLocalize();
  const { bottom } = useSafeAreaInsets();
  const canRecord = onRecord !== undefined && !showSend && value === '';
  /** A hurried finger that sends twice must not begin a recording. */
  const isRecordMeant = useHasLasted(canRecord, DOUBLE_TAP);
  const sheet = messageBarStyles.style;
  const submit = () => onSendPress(value.trim());
  return (
    <View style={[sheet.bar, { paddingBottom: bottom }]}>
      <Suggestions suggestions={props.suggestions} onPress={props.onSuggestionPress} />
      {children}
      {panel || (
        <View style={sheet.row}>
          {tile}
          <View style={sheet.field}>
            {/* Gives the field its height: browsers let no field grow by itself. With large letters its hint takes more than one line. */}
            <Text aria-hidden maxFontSizeMultiplier={LARGEST} style={[sheet.text, sheet.measure]}>
              {value ? `${value}\u200B` : t(placeholder)}
            </Text>
            <TextInput
              multiline
              maxFontSizeMultiplier={LARGEST}
              autoFocus={autoFocus}
              accessibilityLabel={t(placeholder)}
              placeholder={t(placeholder)}
              placeholderTextColor={QUIET}
              value={value}
              onChangeText={onChange}
              onKeyPress={(event) => {
                if (!isSendKey(event)) return;
                event.preventDefault();
                if (showSend) submit();
              }}
              {...inputProps}
              style={[sheet.text, sheet.input]}
            />
          </View>
          {canRecord ? (
            <Touchable {...keepFocus} accessibilityLabel={t('voice_record')} disabled={!isRecordMeant} onPress={onRecord} style={sheet.send}>
              <Icon icon="microphone" size={20} style={sheet.glyph} />
            </Touchable>
          ) : (
            <Touchable {...keepFocus} accessibilityLabel={t('send')} disabled={!showSend} onPress={submit} style={[sheet.send, !showSend && sheet.disabled]}>
              <Icon icon="send" size={18} style={sheet.glyph} />
            </Touchable>
          )}
        </View>
      )}
      {tray}
    </View>
  );
}

const SUGGESTION_ICONS: Readonly<Record<string, IconName>> = { answerProposal: 'comment', experts: 'star', pendingQuestionsProposal: 'time', thumbs: 'file' };

function Suggestions({ suggestions = [], onPress }: { suggestions?: readonly BarSuggestion[]; onPress?: (suggestion: BarSuggestion) => void }) {
  const t = useLocalize();
  const sheet = messageBarStyles.style;
  return suggestions.map((suggestion) => {
    const { type = '', values = [] } = (suggestion.data.suggestion ?? {}) as { type?: string; values?: readonly unknown[] };
    const label = t(`suggestion_${type}`);
    const icon = Object.hasOwn(SUGGESTION_ICONS, type) ? SUGGESTION_ICONS[type] : undefined;
    return (
      <Touchable key={type} accessibilityLabel={`${label}, ${values.length}`} onPress={() => onPress?.(suggestion)} style={sheet.suggestion}>
        {icon && <Icon icon={icon} size={16} style={sheet.suggestionGlyph} />}
        <Text style={sheet.badge}>{values.length}</Text>
        <Text numberOfLines={1} style={sheet.suggestionText}>
          {label}
        </Text>
      </Touchable>
    );
  });
}
