import { useState } from 'react';
import { Text } from 'react-native';
import { Accordion, AccordionBasic } from './Accordion';

const lessons = ['Cleanse kindly', 'Water that stays', 'Retinol, slowly'].map((title, index) => ({
  ocId: String(index),
  title,
}));
const renderItem = ({ data }: { data: (typeof lessons)[number] }) => (
  <Text style={{ paddingVertical: 14 }}>{data.title}</Text>
);

function Section() {
  const [isOpen, setOpen] = useState(true);
  return (
    <AccordionBasic title="Products" isOpen={isOpen} onToggle={() => setOpen(!isOpen)}>
      <Text>What stands in the section</Text>
    </AccordionBasic>
  );
}

export const states = {
  'A section': () => <Section />,
  'A list to open': () => <Accordion title="Reading and caring for skin" data={lessons} renderItem={renderItem} />,
  'A list of one': () => (
    <Accordion title="Reading and caring for skin" data={lessons.slice(0, 1)} renderItem={renderItem} />
  ),
};
