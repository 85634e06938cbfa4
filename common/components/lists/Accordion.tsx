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
  /** Nothing when there is nothing to open. */
  onToggle?: (isOpen: boolean) => void;
  /** In place of the usual look. */
  sheet?: { heading: StyleProp<ViewStyle>; title: StyleProp<TextStyle>; glyph: StyleProp<TextStyle> };
};

/** Of a section that opens and closes. The whole line reacts, not its small glyph alone. */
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

/** A section that its owner opens and closes. */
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
  /** As many need no opening. */
  minDisplayDefault?: number;
};

/** A box with a list that is closed at first, unless it is short. */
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
