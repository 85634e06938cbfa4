/*
 * Shows two example states: a list that accepts at most three selected rows and prints their keys,
 * and the mark in both its looks.
 */
import { useState } from 'react';
import { Text, View } from 'react-native';
import { SelectionList } from './SelectionList';
import { SelectionMark } from './SelectionMark';

/**
 * Created once, outside the component: a new array on each render would clear the selection under
 * the default "reset" policy as soon as `setChosen` re-renders.
 */
const PEOPLE = ['Amélie', 'Bruno', 'Chiara', 'Dilan', 'Emma'].map((key) => ({ key }));

export const states = {
  'At most three of five': () => {
    const [chosen, setChosen] = useState('nobody');
    return (
      <>
        <SelectionList
          data={PEOPLE}
          limit={3}
          scrollEnabled={false}
          renderItem={({ item }) => (
            <Text style={{ paddingVertical: 12, fontFamily: 'Roboto-Regular', fontSize: 18 }}>{item.key}</Text>
          )}
          onDataChanged={({ data }) => setChosen(data.map(({ key }) => key).join(', ') || 'nobody')}
        />
        <Text>{chosen}</Text>
      </>
    );
  },
  'The mark alone': () => (
    <View style={{ flexDirection: 'row', gap: 12 }}>
      <SelectionMark />
      <SelectionMark disabled={false} />
    </View>
  ),
};
