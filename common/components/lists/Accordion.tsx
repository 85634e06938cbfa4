import { Fragment, type ReactNode, useState } from 'react';
import {
  ScrollView,
  type StyleProp,
  Text,
  type TextStyle,
  useWindowDimensions,
  View,
  type ViewStyle,
} from 'react-native';
import { accordionStyles } from './Accordion.styles';
import { Icon } from '../icons/Icon';
import { Touchable } from '../buttons/Touchable';

type HeadingProps = {
  title: string;
  isOpen: boolean;
  /** Called when the heading is pressed. Omit it for a section that cannot be expanded or collapsed. */
  onToggle?: (isOpen: boolean) => void;
  /** Replaces the heading's default styles. */
  sheet?: { heading: StyleProp<ViewStyle>; title: StyleProp<TextStyle>; glyph: StyleProp<TextStyle> };
};

/** The heading of a collapsible section. The whole row is pressable, not just the chevron. */
export function AccordionHeading({ title, isOpen, onToggle, sheet = accordionStyles.style }: HeadingProps) {
  const text = <Text style={sheet.title}>{title}</Text>;
  return (
    <View accessible={!onToggle} accessibilityRole="header" aria-level={2}>
      {onToggle ? (
        <Touchable
          aria-expanded={isOpen}
          accessibilityLabel={title}
          onPress={() => onToggle(isOpen)}
          style={sheet.heading}
        >
          {text}
          <Icon icon={isOpen ? 'up-open' : 'down-open'} size={18} style={sheet.glyph} />
        </Touchable>
      ) : (
        <View style={sheet.heading}>{text}</View>
      )}
    </View>
  );
}

/** A collapsible section, controlled by its parent. */
export const AccordionBasic = ({ children, ...heading }: HeadingProps & { children: ReactNode }) => (
  <View>
    <AccordionHeading {...heading} />
    {heading.isOpen && children}
  </View>
);

type Item = { ocId: string };
type Props<T extends Item> = {
  title: string;
  data: readonly T[];
  renderItem: (item: { data: T; index: number }) => ReactNode;
  /** A list with this many items or fewer is always open. */
  minDisplayDefault?: number;
};

/** A collapsible list in a box. It starts collapsed, but a list of up to `minDisplayDefault` items is always open. */
export function Accordion<T extends Item>({ title, data, renderItem, minDisplayDefault = 1 }: Props<T>) {
  const [isOpen, setOpen] = useState(false);
  const canClose = data.length > minDisplayDefault;
  const { fontScale } = useWindowDimensions();
  const sheet = accordionStyles.style;
  return (
    <View style={[sheet.box, fontScale > 1.3 && sheet.highBox]}>
      <AccordionHeading title={title} isOpen={isOpen} onToggle={canClose ? () => setOpen(!isOpen) : undefined} />
      {(isOpen || !canClose) && (
        <ScrollView bounces={false} nestedScrollEnabled>
          {data.map((item, index) => (
            <Fragment key={item.ocId}>
              {index > 0 && <View style={sheet.line} />}
              {renderItem({ data: item, index })}
            </Fragment>
          ))}
        </ScrollView>
      )}
    </View>
  );
}
