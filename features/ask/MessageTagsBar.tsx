import { useEffect, useRef, useState } from 'react';
import { Animated, ScrollView, type ScrollViewInstance, Text, TextInput, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { Icon } from '@/common/components/icons/Icon';
import { ImageOpti } from '@/common/components/pictures/ImageOpti';
import { Touchable } from '@/common/components/buttons/Touchable';
import { MUTED_TEXT_COLOR } from '@/common/components/theme/mutedTextColor';
import { useAnimatedValue } from '@/common/components/hooks/useAnimatedValue';
import { useNativeDriver } from '@/platform/views/animation';
import { keepFocus } from '@/platform/keyboard/keepFocus';
import { AppConstants } from '@/src/core/constants';
import { useAppDispatch, useLocalize, useSelect } from '@/src/state/storeHooks';
import { actions, selectors } from './data/autocomplete';
import type { ChosenTag } from './data/suggestions';
import { messageTagsBarStyles } from './MessageTagsBar.styles';
import { suggestedTags, withTag } from './tagChoice';

type Props = {
  selection: readonly ChosenTag[];
  onChange: (selection: readonly ChosenTag[]) => void;
  /** Translation key of the hint shown below the input. */
  hint: string;
  autoFocus?: boolean;
  /** Called when the user presses send. Text still in the input is added as one more tag. */
  onSend?: (selection: readonly ChosenTag[]) => void;
  /** Hides the suggested tags and the hint, e.g. while the user types in another input. */
  isCollapsed?: boolean;
  /** An optional text button next to the hint. */
  action?: { label: string; onPress: () => void };
};

/** The tag input for a question or an answer. The user picks autocomplete results or creates new tags. */
export function MessageTagsBar({ selection, onChange, hint, autoFocus, onSend, isCollapsed = false, action }: Props) {
  const t = useLocalize();
  const dispatch = useAppDispatch();
  const { bottom } = useSafeAreaInsets();
  const [input, setInput] = useState('');
  const found = useSelect(selectors.autocomplete);
  const chips = useRef<ScrollViewInstance>(null);
  const load = (text: string) => dispatch(actions.requestLoadAutocomplete(text));
  useEffect(() => {
    dispatch(actions.requestLoadAutocomplete(''));
    return () => dispatch(actions.clearAutocomplete());
  }, [dispatch]);

  function type(text: string) {
    setInput(text);
    load(text);
  }
  function add(tag: ChosenTag) {
    onChange(withTag(selection, tag, found));
    type('');
  }
  const offered = suggestedTags(input, found, selection);
  const sheet = messageTagsBarStyles.style;
  return (
    <View style={[sheet.bar, { paddingBottom: bottom }]}>
      {!isCollapsed && offered.length > 0 && (
        <ScrollView
          key={input}
          horizontal
          keyboardShouldPersistTaps="always"
          showsHorizontalScrollIndicator={false}
          style={sheet.offers}
          contentContainerStyle={sheet.offersContent}
        >
          {offered.map((tag) => (
            <Touchable
              key={tag.title}
              {...keepFocus}
              accessibilityLabel={t('ask_add_subject', { title: tag.title })}
              onPress={() => add(tag)}
              style={sheet.offer}
            >
              <Text numberOfLines={1} ellipsizeMode="middle" style={sheet.offerText}>
                {tag.title}
              </Text>
              <Icon icon="plus" size={9} style={sheet.offerGlyph} />
            </Touchable>
          ))}
        </ScrollView>
      )}
      <View style={sheet.row}>
        <ScrollView
          ref={chips}
          keyboardShouldPersistTaps="always"
          onContentSizeChange={() => chips.current?.scrollToEnd({ animated: false })}
          style={sheet.chosen}
          contentContainerStyle={sheet.chosenContent}
        >
          {selection.map((tag, index) => (
            <Touchable
              key={tag.title}
              {...keepFocus}
              accessibilityLabel={t('ask_remove_subject', { title: tag.title })}
              onPress={() => onChange(selection.filter((_tag, place) => place !== index))}
              style={sheet.chip}
            >
              <Text numberOfLines={1} style={sheet.chipText}>
                {tag.title}
              </Text>
              <Icon icon="close" size={9} style={sheet.chipGlyph} />
            </Touchable>
          ))}
          <TextInput
            autoFocus={autoFocus}
            value={input}
            onChangeText={type}
            onFocus={() => load(input)}
            submitBehavior="submit"
            onSubmitEditing={() => input.trim() !== '' && add({ title: input.trim() })}
            accessibilityLabel={t('ask_type_your_tags')}
            placeholder={t('ask_type_your_tags')}
            placeholderTextColor={MUTED_TEXT_COLOR}
            style={sheet.input}
          />
        </ScrollView>
        {onSend && selection.length > 0 && (
          <Touchable
            {...keepFocus}
            accessibilityLabel={t('send')}
            onPress={() => onSend(withTag(selection, { title: input.trim() }, found))}
            style={sheet.send}
          >
            <Icon icon="send" size={18} style={sheet.sendGlyph} />
          </Touchable>
        )}
      </View>
      {!isCollapsed && (
        <Hint text={t(input.trim() !== '' && found.length === 0 ? 'ask_create_tag' : hint)} action={action} />
      )}
    </View>
  );
}

/** The hint below the tag input. Slides in whenever its text changes. */
function Hint({ text, action }: { text: string; action: Props['action'] }) {
  const place = useAnimatedValue(1);
  useEffect(() => {
    place.setValue(1);
    const slide = Animated.timing(place, { toValue: 0, duration: 250, useNativeDriver });
    slide.start();
    return () => slide.stop();
  }, [place, text]);
  const sheet = messageTagsBarStyles.style;
  return (
    <View style={sheet.hint}>
      <ImageOpti source={{ uri: AppConstants.BOT_AVATAR }} format="smallThumb" style={sheet.face} />
      <Animated.Text
        aria-live="polite"
        style={[
          sheet.hintText,
          { opacity: place.interpolate({ inputRange: [0, 1], outputRange: [1, 0] }) },
          { transform: [{ translateY: place.interpolate({ inputRange: [0, 1], outputRange: [0, 12] }) }] },
        ]}
      >
        {text}
      </Animated.Text>
      {action && (
        <Touchable onPress={action.onPress} style={sheet.action}>
          <Text style={sheet.actionText}>{action.label}</Text>
        </Touchable>
      )}
    </View>
  );
}
