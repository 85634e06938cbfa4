import { Animated, StyleSheet, Text, View } from 'react-native';
import { TemplateFooter } from './TemplateFooter';
import { TemplateHeader } from './TemplateHeader';
import { TemplateLayout } from './TemplateLayout';

const noop = () => {};
const at = (value: number) => new Animated.Value(value);

export const states = {
  'Header, fixed': () => <TemplateHeader hasBack onBackPress={noop} onClosePress={noop} />,
  'Header over the page': () => <TemplateHeader mode="float" hasBack onClosePress={noop} />,
  'Header, on its way to white': () => <TemplateHeader mode="float" hasBack bnValue={at(0.75)} bnnValue={at(0.75)} />,
  Footer: () => <TemplateFooter hasNext onNextPress={noop} />,
  'Footer of the last page': () => <TemplateFooter />,
  'A page that scrolls under its header': () => (
    <View style={styles.phone}>
      <TemplateLayout.ScrollableAnimated
        renderHeader={(scrolled) => <TemplateHeader mode="float" hasBack {...scrolled} />}
        renderFooter={<TemplateFooter hasNext />}
      >
        <View style={styles.picture} />
        <Text style={styles.text}>{'Cleanse, tone, moisturise. '.repeat(60)}</Text>
      </TemplateLayout.ScrollableAnimated>
    </View>
  ),
};

const styles = StyleSheet.create({
  phone: { height: 400 },
  picture: { height: 200, backgroundColor: '#d94e63' },
  text: { padding: 20, fontSize: 16, lineHeight: 24 },
});
