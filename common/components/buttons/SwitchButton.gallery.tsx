import { useState } from 'react';
import { SwitchButton } from './SwitchButton';

export const states = {
  Off: () => {
    const [value, setValue] = useState(false);
    return <SwitchButton label="Notifications" value={value} onValueChange={setValue} />;
  },
  On: () => {
    const [value, setValue] = useState(true);
    return <SwitchButton label="Notifications" value={value} onValueChange={setValue} />;
  },
  'Disabled, off': () => <SwitchButton label="Notifications" disabled />,
  'Disabled, on': () => <SwitchButton label="Notifications" value disabled />,
  'Long label': () => (
    <SwitchButton label="Tell me when one of my colleagues answers a question that I have asked an expert" value />
  ),
};
