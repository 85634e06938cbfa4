/*
 * Demonstrates the radio group with boolean and text values, and with an error.
 */
import { useState } from 'react';
import { RadioGroup } from './RadioGroup';

const ANSWERS = [
  { label: 'Yes', value: true },
  { label: 'No', value: false },
];
const AREAS = ['Skin care', 'Make-up', 'Fragrance', 'Hair colour and styling'].map((label) => ({
  label,
  value: label,
}));

export const states = {
  'Nothing chosen': () => {
    // `null` stands for no answer. Starting with `false` would select "No".
    const [value, setValue] = useState<boolean | null>(null);
    return <RadioGroup options={ANSWERS} value={value} onChange={setValue} />;
  },
  'Long texts': () => {
    const [value, setValue] = useState('Make-up');
    return <RadioGroup options={AREAS} value={value} onChange={setValue} />;
  },
  // Without `value` and `onChange`, presses change nothing here.
  Error: () => <RadioGroup options={ANSWERS} errorMessage="Please choose an answer." />,
};
