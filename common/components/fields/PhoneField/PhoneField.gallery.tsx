/*
 * Demonstrates the phone field in several states and with different countries. The wrapper
 * supplies the required props and holds the number, which it stores without the calling code.
 */
import { type ComponentProps, useState } from 'react';
import { PhoneField } from './PhoneField';

type Props = Partial<ComponentProps<typeof PhoneField>>;

function Held({ value: first, ...rest }: Props) {
  const [value, setValue] = useState(first);
  return (
    <PhoneField
      name="phone"
      label="Phone"
      regionField="region"
      defaultRegion="FR"
      headerLabel="Country code"
      {...rest}
      value={value}
      onChange={setValue}
    />
  );
}

export const states = {
  Empty: () => <Held />,
  Filled: () => <Held value="612345678" />,
  Focused: () => <Held value="612345678" autoFocus />,
  // Needs a value, because a disabled phone field without one renders nothing.
  Disabled: () => <Held value="612345678" enabled={false} />,
  Error: () => <Held value="6123" errorMessage="This number is too short." />,
  'A long calling code': () => <Held defaultRegion="UZ" />,
  'Written for abroad': () => <Held defaultRegion="GB" numberFormat="international" />,
};
