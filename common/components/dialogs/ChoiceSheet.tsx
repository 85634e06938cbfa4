import { ScrollView, Text, useWindowDimensions, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { choiceSheetStyles, ROW_HEIGHT, TITLE_HEIGHT } from './ChoiceSheet.styles';
import { GestureBottomSheet } from './GestureBottomSheet';
import { Icon, type IconName } from '../icons/Icon';
import { Touchable } from '../buttons/Touchable';

export type Choice<Value> = { value: Value; label: string; icon?: IconName };

type Props<Value> = {
  /** The sheet's heading, which names what the user is choosing. */
  title: string;
  options: readonly Choice<Value>[];
  /** The currently selected value. */
  value?: Value;
  onChoose: (value: Value) => void;
  /** Called once the sheet has closed, with or without a choice. The parent should then unmount it. */
  onClose: () => void;
};

/** The sheet's maximum height, as a fraction of the window height. */
const MAX_HEIGHT_RATIO = 0.75;

/** A bottom sheet with a list of options. Pressing an option selects it and closes the sheet. */
export function ChoiceSheet<Value>({ title, options, value, onChoose, onClose }: Props<Value>) {
  const { height, fontScale } = useWindowDimensions();
  const { bottom } = useSafeAreaInsets();
  const wanted = (TITLE_HEIGHT + ROW_HEIGHT * options.length) * Math.max(fontScale, 1) + Math.max(bottom, 16);
  const sheet = choiceSheetStyles.style;
  return (
    <GestureBottomSheet
      snapPoints={[Math.round(Math.min(wanted, height * MAX_HEIGHT_RATIO)), 0]}
      onCloseEnd={onClose}
      renderHeader={() => (
        <View style={sheet.head}>
          <View style={sheet.bar} />
          <Text accessibilityRole="header" aria-level={2} numberOfLines={2} style={sheet.title}>
            {title}
          </Text>
        </View>
      )}
      renderContent={(close) => (
        <ScrollView
          accessibilityRole="radiogroup"
          accessibilityLabel={title}
          style={sheet.rows}
          contentContainerStyle={{ paddingBottom: bottom }}
        >
          {options.map((option) => {
            const isChosen = option.value === value;
            return (
              <Touchable
                key={String(option.value)}
                accessibilityRole="radio"
                accessibilityLabel={option.label}
                aria-checked={isChosen}
                onPress={() => {
                  onChoose(option.value);
                  close();
                }}
                style={sheet.row}
              >
                {option.icon && <Icon icon={option.icon} size={22} style={sheet.glyph} />}
                <Text style={[sheet.label, isChosen && sheet.chosen]}>{option.label}</Text>
                {isChosen && <Icon icon="ok" size={18} style={sheet.tick} />}
              </Touchable>
            );
          })}
        </ScrollView>
      )}
    />
  );
}
