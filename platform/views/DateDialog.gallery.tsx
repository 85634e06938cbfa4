import { useState } from 'react';
import { Text, View } from 'react-native';
import { DateDialog } from './DateDialog';
import { Press } from '../samples/Press';

const START = new Date(2030, 4, 6, 7, 35);
const labels = { title: 'Day', confirm: 'Choose', cancel: 'Cancel' };

/** A date field that rejects dates before `START`, as a form's validation might. */
function Field({ mode, isDark = false }: { mode: 'date' | 'datetime'; isDark?: boolean }) {
  const [isOpen, setOpen] = useState(false);
  const [date, setDate] = useState(START);
  const confirm = (chosen: Date) => {
    if (chosen < START) return;
    setDate(chosen);
    setOpen(false);
  };
  return (
    <View>
      <Text testID="date">{date.toString()}</Text>
      <Press title="Change" onPress={() => setOpen(true)} />
      <DateDialog
        isOpen={isOpen}
        mode={mode}
        value={date}
        earliest={START}
        minuteStep={5}
        isDark={isDark}
        labels={labels}
        onConfirm={confirm}
        onCancel={() => setOpen(false)}
      />
    </View>
  );
}

export const states = {
  Day: () => <Field mode="date" />,
  'Day and time': () => <Field mode="datetime" />,
  Dark: () => <Field mode="datetime" isDark />,
};
