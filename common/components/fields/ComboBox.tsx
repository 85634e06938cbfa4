/*
 * Shows the current choice as a button and mounts the option list while it is open. Options are
 * turned into rows of text, icon and handler, so the list needs to know nothing about their type.
 * The chosen value belongs to the parent: a choice goes out through `onChange` or `onClear` and
 * comes back as `value`. Only the open state is kept here.
 */
import { useEffect, useEffectEvent, useId, useState } from 'react';
import { Text, View } from 'react-native';
import { comboBoxStyles } from './ComboBox.styles';
import { ComboBoxList } from './ComboBoxList';
import { ErrorField, errorProps } from './ErrorField';
import { Icon, type IconName } from '../icons/Icon';
import { Loader } from '../page/Loader';
import { Touchable } from '../buttons/Touchable';

/** What `ComboBox` reads from an option that is an object, not a string. */
type Fields = { label?: string; value?: unknown; icon?: unknown; tagId?: unknown };

type Props<Item> = {
  label?: string;
  placeHolder?: string;
  /** The options: objects or plain strings. */
  data?: readonly Item[];
  /**
   * Hidden while options are being fetched or when there are none.
   */
  icon?: IconName;
  onChange?: (item: Item) => void;
  labelExtractor?: (item: Item) => string;
  /**
   * Null or a missing value means that nothing is chosen, and the placeholder is shown.
   */
  value?: Item | null;
  errorMessage?: string | null;
  /** Shows a spinner. Options that are already loaded can still be selected. */
  isFetching?: boolean;
  /** Adds the placeholder as the first option; selecting it clears the value. */
  usePlaceHolderAsNullValue?: boolean;
  /**
   * Called by the placeholder row in place of `onChange`.
   */
  onClear?: () => void;
  disabled?: boolean;
};

/**
 * Strings and null give an empty object, so the fields can be read without checking the option's
 * type first.
 */
const fieldsOf = (item: unknown): Fields => (typeof item === 'object' && item !== null ? item : {});
/**
 * An empty label falls through to `value`, and a plain string is its own label: `{ label: '',
 * value: 'fr' }` gives "fr".
 */
const labelOf = (item: unknown) => fieldsOf(item).label || String(fieldsOf(item).value || item);

/** A select field that opens its options in a modal. */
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
  const [isOpen, setOpen] = useState(false);
  // Shared by the button and the error text, so that `aria-describedby` points at the message.
  const errorId = useId();
  const close = () => setOpen(false);
  const choose = (item: Item) => {
    close();
    onChange?.(item);
  };
  useOnlyChoice(data, value, choose);

  // Also tells the list which row is current. Rows are compared by text, so options with equal
  // labels are all marked, and with no value the placeholder row is.
  const text = value === null ? placeHolder : labelExtractor(value);
  const clearing = { text: placeHolder, choose: () => (close(), onClear?.()) };
  const rows = data.map((item) => ({
    text: labelExtractor(item),
    icon: fieldsOf(item).icon,
    choose: () => choose(item),
  }));

  return (
    <View style={style.container}>
      <Text style={[style.label, disabled && style.labelDisabled, Boolean(errorMessage) && style.labelRefused]}>
        {label}
      </Text>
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
        <ComboBoxList
          rows={usePlaceHolderAsNullValue ? [clearing, ...rows] : rows}
          current={text}
          isLong={data.length > 10}
          onClose={close}
        />
      )}
    </View>
  );
}

/** Automatically selects the only option of a `ComboBox`, if that option is a tag. */
function useOnlyChoice<Item>(data: readonly Item[], value: Item | null, choose: (item: Item) => void) {
  // Undefined unless there is exactly one option and it has a `tagId`, so plain strings are not
  // chosen automatically.
  const only = data.length === 1 ? fieldsOf(data[0]).tagId : undefined;
  const current = fieldsOf(value).tagId;
  // An effect event sees the latest `data` and `choose` without being a dependency. `choose` is a
  // new function on every render and would otherwise run the effect each time.
  const chooseIt = useEffectEvent(() => choose(data[0]!));
  useEffect(() => {
    // With one option of `tagId` 5 and no value, 5 differs from undefined and the option is
    // chosen. Once the parent passes it back both are 5, and the effect does nothing.
    if (only !== undefined && only !== current) chooseIt();
  }, [only, current]);
}
