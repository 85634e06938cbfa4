/*
 * Shows the checkbox in sample states that can be operated. The checkbox keeps no value itself, so
 * each sample holds one with `useState` and passes the setter as `onChange`.
 */
import { useState } from 'react';
import { Checkbox } from './Checkbox';

const LINKS = [
  { hyperText: 'Terms of use', hyperLink: 'https://example.com/terms' },
  { hyperText: 'Privacy notice', hyperLink: 'https://example.com/privacy' },
];

/**
 * These functions call hooks, so they have to be rendered as React components.
 */
export const states = {
  Unchecked: () => {
    const [value, setValue] = useState(false);
    return <Checkbox label="Keep me signed in" value={value} onChange={setValue} />;
  },
  Checked: () => {
    const [value, setValue] = useState(true);
    return <Checkbox label="Keep me signed in" value={value} onChange={setValue} />;
  },
  'Long label with links': () => {
    const [value, setValue] = useState(true);
    return (
      <Checkbox
        label="I have read the terms of use and agree that my answers are kept for a year"
        value={value}
        onChange={setValue}
        hyperLinks={LINKS}
      />
    );
  },
};
