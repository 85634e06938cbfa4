import { Text, View } from 'react-native';
import { TemplateSlot } from '@/common/components/templates';
import type { Translate } from '@/src/core/translate';
import type { BubbleProps } from './bubbleProps';
import { messageSuggestionsStyles } from './MessageSuggestions.styles';

type Item = { notion?: string; template?: string };
type Suggestion = { type?: string; values?: readonly Item[]; isAlone?: boolean };

function titleOf(t: Translate, { type = '', isAlone }: Suggestion, items: readonly Item[]): string {
  if (type === 'experts' && isAlone) return t('ask_empty_answer_expert');
  const notion = type === 'ocs' && items[0]?.notion ? `_${items[0].notion}` : '';
  const title = t(`suggestion_topic_${type}${items.length === 1 ? '_one' : ''}${notion}`);
  return type === 'experts' ? title.replace('${count}', () => String(items.length)) : title;
}

/** A reply of the question assistant (a chat bot): it suggests existing answers, documents or experts. */
export function MessageSuggestions({ message, t, isOwner, onSuggestionPress }: BubbleProps) {
  const suggestion = (message.data.suggestion ?? {}) as Suggestion;
  const values = Array.isArray(suggestion.values) ? (suggestion.values as readonly Item[]) : [];
  const name = (suggestion.type === 'ocs' ? (values[0]?.template ?? values[0]?.notion) : suggestion.type) ?? '';
  const props = { values, onPress: onSuggestionPress, type: suggestion.type };
  const sheet = messageSuggestionsStyles.style;
  return (
    <>
      <View style={[sheet.bubble, isOwner && sheet.own]}>
        <Text style={sheet.title}>{titleOf(t, suggestion, values)}</Text>
        <TemplateSlot category="ask" name={name} props={props} fallback={false} />
      </View>
      <TemplateSlot category="ask_outside" name={name} props={props} fallback={false} />
    </>
  );
}
