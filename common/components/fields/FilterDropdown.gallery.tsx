/*
 * Demonstrates the option list opened from a dropdown button. The open flag and the chosen index
 * live in the sample's state, because the list keeps neither itself.
 */
import { useState } from 'react';
import { Text } from 'react-native';
import { Dropdown } from './Dropdown';
import { FilterDropdown } from './FilterDropdown';

/**
 * The hidden entry still counts: pressing "Deutschland" reports index 2, so the button's text
 * stays right.
 */
const values = [
  { title: 'France' },
  { title: 'Hidden', display: false },
  { title: 'Deutschland' },
  { title: 'United States of America' },
];

export const states = {
  'A market': () => {
    const [isOpen, setOpen] = useState(false);
    const [chosen, setChosen] = useState(0);
    return (
      <>
        <Dropdown editable data={null} handlePress={() => setOpen(true)}>
          <Text>{values[chosen]?.title}</Text>
        </Dropdown>
        <FilterDropdown
          values={values}
          selectedIndex={chosen}
          visible={isOpen}
          onClose={() => setOpen(false)}
          onPress={(index) => {
            setChosen(index);
            setOpen(false);
          }}
        />
      </>
    );
  },
};
