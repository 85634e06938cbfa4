import { useState } from 'react';
import { CheckItem } from './CheckItem';
import { MenuItem } from './MenuItem';

const press = () => {};

export const states = {
  'Nothing chosen': () => <MenuItem label="Country" onPress={press} />,
  'Several chosen': () => (
    <MenuItem label="Point of sale" description="Lumacrest Saint-Germain-des-Prés" count="+3" onPress={press} />
  ),
  'Not to be opened': () => <MenuItem label="City" disabled onPress={press} />,
  'To tick': () => {
    const [isSelected, setSelected] = useState(true);
    return (
      <CheckItem title="Paris" description="France" isSelected={isSelected} onPress={() => setSelected(!isSelected)} />
    );
  },
};
