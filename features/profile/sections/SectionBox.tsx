import { Children, type ReactNode, useState } from 'react';
import { type LayoutChangeEvent, View } from 'react-native';
import { sectionStyles } from './sections.styles';

/**
 * Sections that belong together: in a white box with lines between them, or free on the page. One that draws nothing takes no
 * room and brings no line, and a box of nothing does not show.
 */
export function SectionBox({ isBox, children }: { isBox: boolean; children: ReactNode }) {
  const [filled, setFilled] = useState<readonly number[]>([]);
  const sheet = sectionStyles.style;
  const measure =
    (index: number) =>
    ({ nativeEvent }: LayoutChangeEvent) => {
      const isFilled = nativeEvent.layout.height > 0;
      if (isFilled !== filled.includes(index)) setFilled((before) => (isFilled ? [...before, index] : before.filter((other) => other !== index)));
    };
  return (
    <View style={filled.length > 0 && (isBox ? sheet.box : sheet.free)}>
      {Children.map(children, (child, index) => (
        <>
          {filled.includes(index) && filled.some((other) => other < index) && <View style={sheet.separator} />}
          <View onLayout={measure(index)}>{child}</View>
        </>
      ))}
    </View>
  );
}
