/*
 * Shows choices in a transparent modal, with a row for each entry of `rows`. The close button, a
 * press beside the list and the system's back request all call `onClose`. Choosing a row calls
 * only its own `choose`, so the caller has to close the list there too. Rows are keyed by
 * position, which allows two with the same text.
 */
import { LinearGradient } from 'expo-linear-gradient';
import { FlatList, Modal, Pressable, StyleSheet, Text, View } from 'react-native';
import { comboBoxStyles } from './ComboBox.styles';
import { useLocalize } from './connected';
import { Icon, toIconName } from './Icon';
import { Touchable } from './Touchable';

/** One row: its text, its glyph if the item names one, and what choosing it does. */
export type ComboBoxRow = { text: string; icon?: unknown; choose: () => void };

/**
 * Runs from opaque to clear white for the top edge of a long list; the bottom edge uses the same
 * colours in reverse, so rows fade out towards both ends.
 */
const FADE = ['white', 'rgba(255, 255, 255, 0.8)', 'rgba(255, 255, 255, 0)'] as const;

/** The choices of a select field, over the whole screen. */
export function ComboBoxList({ rows, isLong, onClose }: { rows: readonly ComboBoxRow[]; isLong: boolean; onClose: () => void }) {
  const { style } = comboBoxStyles;
  const t = useLocalize();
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
              renderItem={({ item }) => <Row {...item} />}
              contentContainerStyle={isLong && style.longList}
            />
            {isLong && <LinearGradient colors={FADE} pointerEvents="none" style={style.fadeTop} />}
            {isLong && <LinearGradient colors={[FADE[2], FADE[1], FADE[0]]} pointerEvents="none" style={style.fadeBottom} />}
          </View>
        </View>
      </View>
    </Modal>
  );
}

function Row({ text, icon, choose }: ComboBoxRow) {
  const { style } = comboBoxStyles;
  // The icon arrives untyped from the item; without a usable name the row shows its text alone.
  const glyph = toIconName(icon);
  return (
    <Touchable accessibilityRole="menuitem" onPress={choose} style={style.item}>
      <Text style={style.textItem}>{text}</Text>
      {glyph && <Icon icon={glyph} style={style.icon} />}
    </Touchable>
  );
}
