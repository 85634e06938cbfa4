import { Children, type ReactNode, useState } from 'react';
import { type LayoutChangeEvent, View } from 'react-native';
import { sectionStyles } from './sections.styles';

const NONE: readonly number[] = [];

/** A group of profile sections with lines between them. Ignores sections that render nothing. */
export function SectionBox({ isBox, onShow, children }: { isBox: boolean; onShow: () => void; children: ReactNode }) {
  /** The indexes of the sections that are not empty. The group stays invisible until they are known. */
  const [filled, setFilled] = useState<readonly number[]>();
  const sheet = sectionStyles.style;
  const measure =
    (index: number) =>
    ({ nativeEvent }: LayoutChangeEvent) => {
      const hasHeight = nativeEvent.layout.height > 0;
      if (hasHeight) onShow();
      setFilled((before = NONE) => {
        if (hasHeight === before.includes(index)) return before;
        return hasHeight ? [...before, index] : before.filter((other) => other !== index);
      });
    };
  const isFilled = (index: number) => !filled || filled.includes(index);
  return (
    <View style={[filled?.length !== 0 && (isBox ? sheet.box : sheet.free), !filled?.length && sheet.unknown]}>
      {Children.map(children, (child, index) => (
        <>
          {index > 0 && isFilled(index) && (!filled || filled.some((other) => other < index)) && (
            <View style={sheet.separator} />
          )}
          <View onLayout={measure(index)}>{child}</View>
        </>
      ))}
    </View>
  );
}
