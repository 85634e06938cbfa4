import { useState } from 'react';
import { type Choice, ChoiceSheet } from './ChoiceSheet';
import { PrimaryButton } from '../buttons/PrimaryButton';

const choice = (title: string, options: readonly Choice<number>[]) =>
  function Opener() {
    const [isOpen, setOpen] = useState(false);
    const [value, setValue] = useState(1);
    return (
      <>
        <PrimaryButton label={options[value]!.label} onPress={() => setOpen(true)} />
        {isOpen && (
          <ChoiceSheet
            title={title}
            options={options}
            value={value}
            onChoose={setValue}
            onClose={() => setOpen(false)}
          />
        )}
      </>
    );
  };

const few = [
  'Every day',
  'Once a week',
  'Never, unless somebody writes to me and I have not looked at the app for a day',
].map((label, value) => ({
  label,
  value,
}));
const many = Array.from({ length: 40 }, (_, value) => ({ label: `Shop ${value + 1}`, value }));

export const states = {
  'Among three': choice('How often do you want to hear from us?', few),
  'With glyphs': choice('Sort by', [
    { value: 0, label: 'Newest', icon: 'replay' },
    { value: 1, label: 'Most liked', icon: 'heart' },
  ]),
  'Among many': choice('Your shop', many),
};
