import type { ComponentProps } from 'react';
import { Text, View } from 'react-native';
import { Header } from '../headers/Header';
import { Page } from './Page';

const nothing = () => {};

const Frame = (props: ComponentProps<typeof Page>) => (
  <View style={{ height: 360, marginHorizontal: -20 }}>
    <Page title="Make-up for the summer" onBack={nothing} onRetry={nothing} {...props}>
      <Text style={{ padding: 20 }}>What there is to see</Text>
    </Page>
  </View>
);

export const states = {
  There: () => <Frame />,
  'With a long title, and a button': () => (
    <Frame
      title="How to find the shade that suits everybody in a minute"
      right={<Header.IconButton icon="search" label="Search" isLast />}
    />
  ),
  'On its way': () => <Frame state="loading" />,
  'Could not be had': () => <Frame state="failed" />,
};
