/*
 * Draws the rows it is given in a modal, over a dark backdrop. It keeps no state and does not
 * close itself after a choice: the row's `choose` must do that, while the close button, the
 * backdrop and the system's back action call `onClose`.
 */
import { FlatList, Pressable, StyleSheet, Text, View } from 'react-native';
import { LinearGradient } from '@/platform/views/LinearGradient';
import { Modal } from '@/platform/views/Modal';
import { useLocalize } from '@/src/state/storeHooks';
import { comboBoxStyles } from './ComboBox.styles';
import { Icon, toIconName } from '../icons/Icon';
import { Touchable } from '../buttons/Touchable';
import { useCloseOnBlur } from '../hooks/useCloseOnBlur';

/** One option: its text, its optional icon name, and the handler that selects it. */
export type ComboBoxRow = { text: string; icon?: unknown; choose: () => void };

/**
 * Ends in white with zero alpha, because `transparent` means transparent black and can tint a
 * gradient grey.
 */
const FADE = ['white', 'rgba(255, 255, 255, 0.8)', 'rgba(255, 255, 255, 0)'] as const;
/** Gradient stops for the white fade at the top of the list. It must end above the first option's text. */
const TOP_FADE_STOPS = [0, 0.4, 0.7] as const;

type Props = {
  rows: readonly ComboBoxRow[];
  /** The text of the selected option. */
  current: string;
  /**
   * Adds the padding and the two fades that hint at more options beyond the edges.
   */
  isLong: boolean;
  onClose: () => void;
};

/** The options of a `ComboBox`, in a modal. */
export function ComboBoxList({ rows, current, isLong, onClose }: Props) {
  const { style } = comboBoxStyles;
  const t = useLocalize();
  useCloseOnBlur(onClose);
  // The backdrop comes first so that the frame lies above it and receives its own presses.
  // `box-none` lets presses on the frame's empty parts through to the backdrop, which closes the
  // list. The fades ignore touches, so the options beneath them can still be pressed and scrolled.
  // The bottom fade reverses the colours to be solid at the lower edge.
  return (
    <Modal transparent animationType="fade" onRequestClose={onClose}>
      <View style={style.viewStyle}>
        <Pressable aria-hidden tabIndex={-1} onPress={onClose} style={StyleSheet.absoluteFill} />
        <View pointerEvents="box-none" style={style.frame}>
          <Touchable accessibilityLabel={t('close')} onPress={onClose} style={style.circle}>
            <Icon icon="close" size={12} style={style.closeIcon} />
          </Touchable>
          <View style={style.listContainer}>
            <FlatList
              data={rows}
              keyExtractor={(_, position) => String(position)}
              renderItem={({ item }) => <Row {...item} isCurrent={item.text === current} />}
              contentContainerStyle={isLong && style.longList}
            />
            {isLong && (
              <LinearGradient colors={FADE} locations={TOP_FADE_STOPS} pointerEvents="none" style={style.fadeTop} />
            )}
            {isLong && (
              <LinearGradient colors={[FADE[2], FADE[1], FADE[0]]} pointerEvents="none" style={style.fadeBottom} />
            )}
          </View>
        </View>
      </View>
    </Modal>
  );
}

function Row({ text, icon, choose, isCurrent }: ComboBoxRow & { isCurrent: boolean }) {
  const { style } = comboBoxStyles;
  // The icon comes from option data of unknown type, so it is converted first; without a usable
  // name the row shows text only.
  const glyph = toIconName(icon);
  return (
    <Touchable accessibilityRole="menuitem" aria-selected={isCurrent} onPress={choose} style={style.item}>
      <Text style={[style.textItem, isCurrent && style.textCurrent]}>{text}</Text>
      {glyph && <Icon icon={glyph} style={style.icon} />}
    </Touchable>
  );
}
