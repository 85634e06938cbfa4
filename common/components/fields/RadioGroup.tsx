/*
 * Renders a row of radio options with an error message below. The parent owns the choice: a press
 * reports the option's value, and the mark moves once the parent passes that value back.
 */
import { Text, View } from 'react-native';
import { ErrorField } from './ErrorField';
import { radioGroupStyles } from './RadioGroup.styles';
import { Touchable } from '../buttons/Touchable';

type Props<Value> = {
  options?: readonly { label: string; value: Value }[];
  value?: Value | null;
  /**
   * Also called when the option that is already selected is pressed.
   */
  onChange?: (value: Value) => void;
  errorMessage?: string | null;
};

export function RadioGroup<Value>({ options = [], value = null, onChange, errorMessage }: Props<Value>) {
  const { style } = radioGroupStyles;
  return (
    <View accessibilityRole="radiogroup">
      <View style={style.options}>
        {options.map((option, position) => {
          // Compares by identity, so object values must be the same instances as in `options`.
          // With `value` left out, an option whose value is `null` would appear selected.
          const isSelected = option.value === value;
          return (
            <Touchable
              key={position}
              accessibilityRole="radio"
              accessibilityLabel={option.label}
              aria-checked={isSelected}
              onPress={() => onChange?.(option.value)}
              style={style.option}
            >
              <View style={[style.circle, isSelected && style.circleSelected]}>
                {isSelected && <View style={style.dot} />}
              </View>
              <Text style={style.label}>{option.label}</Text>
            </Touchable>
          );
        })}
      </View>
      <ErrorField value={errorMessage} />
    </View>
  );
}
