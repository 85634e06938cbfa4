import { useEffect, useEffectEvent, useId, useState } from 'react';
import { Text, View } from 'react-native';
import { comboBoxStyles } from './ComboBox.styles';
import { useLocalize } from './connected';
import { ErrorField, errorProps } from './ErrorField';
import { Icon, type IconName, toIconName } from './Icon';
import { LateChoiceSheet } from './LateChoiceSheet';
import { Loader } from './Loader';
import { Touchable } from './Touchable';

/** What the field reads of an item that is a record. */
type Fields = { label?: string; value?: unknown; icon?: unknown; tagId?: unknown };

type Props<Item> = {
  label?: string;
  placeHolder?: string;
  /** The choices: records or plain texts. */
  data?: readonly Item[];
  icon?: IconName;
  onChange?: (item: Item) => void;
  labelExtractor?: (item: Item) => string;
  value?: Item | null;
  errorMessage?: string | null;
  /** Shows a spinner; the choices that are there can be made already. */
  isFetching?: boolean;
  /** Once something is chosen the list begins with the placeholder, which clears the choice. */
  usePlaceHolderAsNullValue?: boolean;
  onClear?: () => void;
  disabled?: boolean;
};

/** The place of the choice that clears the field. */
const NOTHING = -1;

const fieldsOf = (item: unknown): Fields => (typeof item === 'object' && item !== null ? item : {});
const labelOf = (item: unknown) => fieldsOf(item).label || String(fieldsOf(item).value || item);

/** A field whose value is chosen from a list. */
export function ComboBox<Item>({
  label = '',
  placeHolder = '',
  data = [],
  icon,
  onChange,
  labelExtractor = labelOf,
  value = null,
  errorMessage,
  isFetching = false,
  usePlaceHolderAsNullValue = false,
  onClear,
  disabled = false,
}: Props<Item>) {
  const { style } = comboBoxStyles;
  const t = useLocalize();
  const [isOpen, setOpen] = useState(false);
  const errorId = useId();
  useOnlyChoice(data, value, (item) => onChange?.(item));
  useEffect(() => void LateChoiceSheet.preload(), []);

  const text = value === null ? placeHolder : labelExtractor(value);
  const options = data.map((item, index) => ({ value: index, label: labelExtractor(item), icon: toIconName(fieldsOf(item).icon) }));
  const choices =
    usePlaceHolderAsNullValue && value !== null
      ? [{ value: NOTHING, label: placeHolder === label ? t('no_choice') : placeHolder, icon: 'close' as const }, ...options]
      : options;

  return (
    <View style={style.container}>
      <Text style={[style.label, disabled && style.labelDisabled, Boolean(errorMessage) && style.labelRefused]}>{label}</Text>
      <Touchable
        accessibilityRole="combobox"
        accessibilityLabel={[label, text].filter(Boolean).join(', ')}
        aria-expanded={isOpen}
        {...errorProps(errorId, errorMessage)}
        disabled={disabled || data.length === 0}
        onPress={() => setOpen(true)}
        style={[style.button, disabled && style.buttonDisabled, Boolean(errorMessage) && style.buttonRefused]}
      >
        <Text numberOfLines={1} style={disabled || text === placeHolder ? style.placeholder : style.value}>
          {text}
        </Text>
        {icon && !isFetching && data.length > 0 && <Icon icon={icon} style={style.icon} />}
        {isFetching && <Loader />}
      </Touchable>
      <ErrorField id={errorId} value={errorMessage} />
      {isOpen && (
        <LateChoiceSheet
          title={label || placeHolder}
          options={choices}
          value={choices.find((choice) => choice.label === text)?.value}
          onChoose={(index) => (index === NOTHING ? onClear?.() : onChange?.(data[index]!))}
          onClose={() => setOpen(false)}
        />
      )}
    </View>
  );
}

/**
 * Chooses the only tag there is by itself. Once for each tag and value: a caller that does not take the tag over must
 * not be asked again at every drawing.
 */
function useOnlyChoice<Item>(data: readonly Item[], value: Item | null, choose: (item: Item) => void) {
  const only = data.length === 1 ? fieldsOf(data[0]).tagId : undefined;
  const current = fieldsOf(value).tagId;
  const chooseIt = useEffectEvent(() => choose(data[0]!));
  useEffect(() => {
    if (only !== undefined && only !== current) chooseIt();
  }, [only, current]);
}
