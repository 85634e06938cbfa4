import { Children, type ReactNode, useState } from 'react';
import { type LayoutChangeEvent, View } from 'react-native';
import { sectionStyles } from './sections.styles';

const NONE: readonly number[] = [];

/**
 * Sections that belong together: in a white box with lines between them, or free on the page. One that draws nothing takes no
 * room and brings no line, and a box of nothing does not show.
 */
export function SectionBox({ isBox, onShow, children }: { isBox: boolean; onShow: () => void; children: ReactNode }) {
  /** Unknown until all are laid out. Nothing shows before, so that nothing moves before the reader’s eyes. */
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
