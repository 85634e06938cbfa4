/*
 * Renders a modal with a scrolling column of options and, laid over its bottom, a gradient that
 * holds the close button. It keeps no state of its own: the parent passes `visible` and
 * `selectedIndex` down, and gets presses back through `onPress` and `onClose`. Pressing an option
 * does not close the list, so the parent has to do that in its `onPress`.
 */
import type { ComponentProps } from 'react';
import { ScrollView, type StyleProp, Text, type TextStyle, View, type ViewStyle } from 'react-native';
import { LinearGradient } from '@/platform/views/LinearGradient';
import { Modal } from '@/platform/views/Modal';
import { useLocalize } from '@/src/state/storeHooks';
import { filterDropdownStyles } from './FilterDropdown.styles';
import { Icon } from '../icons/Icon';
import { Touchable } from '../buttons/Touchable';
import { useCloseOnBlur } from '../hooks/useCloseOnBlur';

type Props = {
  /** The options. An option with `display: false` is hidden but keeps its index. */
  values?: readonly { title?: string | null; display?: boolean }[];
  selectedIndex?: number;
  /**
   * Receives the option's position in `values`, with hidden options counted.
   */
  onPress?: (index: number) => void;
  onClose?: () => void;
  visible?: boolean;
  containerStyle?: StyleProp<ViewStyle>;
  /** Colours of the gradient over the bottom of the list. */
  linearColors?: ComponentProps<typeof LinearGradient>['colors'];
  buttonStyle?: StyleProp<ViewStyle>;
  selectedStyle?: StyleProp<TextStyle>;
  textStyle?: StyleProp<TextStyle>;
  /** Styles the close button's icon. */
  buttonColor?: StyleProp<TextStyle>;
};

/**
 * Runs from transparent to black, so the options fade out towards the bottom edge behind the close
 * button.
 */
const DARK = ['transparent', 'rgba(0, 0, 0, 0.7)', 'rgba(0, 0, 0, 0.8)', 'black'] as const;
const noop = () => {};

/** A full-screen list of options in a modal. The parent controls it through `visible`. */
export function FilterDropdown(props: Props) {
  const {
    values = [],
    selectedIndex = 0,
    onPress = noop,
    onClose = noop,
    visible = false,
    containerStyle,
    linearColors = DARK,
  } = props;
  // These need no defaults, because React Native ignores undefined entries in a style array.
  const { buttonStyle, selectedStyle, textStyle, buttonColor } = props;
  const t = useLocalize();
  const sheet = filterDropdownStyles.style;
  useCloseOnBlur(onClose);
  return (
    <Modal
      transparent
      visible={visible}
      animationType="fade"
      statusBarTranslucent
      navigationBarTranslucent
      onRequestClose={onClose}
    >
      <View style={[sheet.container, containerStyle]}>
        <ScrollView contentContainerStyle={sheet.list}>
          {values.map(({ title, display }, index) => {
            // An index outside the list, such as -1, marks no option. Neither does the index of a
            // hidden option.
            const isSelected = index === selectedIndex;
            // Skipping inside `map` keeps the original positions: if the second of four options is
            // hidden, the others report 0, 2 and 3. Filtering beforehand would shift them to 0, 1
            // and 2.
            if (display === false) return null;
            return (
              <Touchable
                key={index}
                accessibilityRole="radio"
                aria-checked={isSelected}
                onPress={() => onPress(index)}
                style={sheet.item}
              >
                <Text style={[sheet.text, isSelected ? [sheet.selected, selectedStyle] : textStyle]}>{title}</Text>
              </Touchable>
            );
          })}
          <View style={sheet.end} />
        </ScrollView>
        <LinearGradient colors={linearColors} pointerEvents="box-none" style={sheet.foot}>
          <Touchable accessibilityLabel={t('close')} onPress={onClose} style={[sheet.close, buttonStyle]}>
            <Icon icon="close" size={16} style={buttonColor} />
          </Touchable>
        </LinearGradient>
      </View>
    </Modal>
  );
}
