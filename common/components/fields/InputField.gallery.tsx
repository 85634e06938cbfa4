/*
 * Demonstrates the labelled text field in its different looks, from empty and focused to secret
 * and multiline. A small stateful wrapper feeds typed text back into the controlled field, so the
 * samples can be edited.
 */
import { type ComponentProps, useState } from 'react';
import { InputField } from './InputField';

type Props = Omit<ComponentProps<typeof InputField>, 'name' | 'onChange'>;

/**
 * `value` seeds the state and is then replaced by it. The spread stands before `value` and
 * `onChange`, so a sample's props cannot disconnect the field from the state.
 */
function Held({ value: first, ...rest }: Props) {
  const [value, setValue] = useState(first);
  return <InputField name="field" {...rest} value={value} onChange={setValue} />;
}

/**
 * Long enough to show wrapping in the multiline sample and overflow in the single-line one.
 */
const LONG =
  'Our new serum has been in the shops since Monday. Please tell me which of your customers have asked for it, and what they said about its scent.';

export const states = {
  Empty: () => <Held label="First name" placeHolder="As on your badge" />,
  Filled: () => <Held label="First name" value="Amélie" />,
  Focused: () => <Held label="First name" value="Amélie" autoFocus />,
  Disabled: () => <Held label="First name" value="Amélie" enabled={false} />,
  Error: () => <Held label="E-mail" value="amelie@" errorMessage="This is not an e-mail address." />,
  Secret: () => <Held label="Password" value="Lumacrest1!" secureTextEntry />,
  'Secret, disabled': () => <Held label="Password" value="Lumacrest1!" secureTextEntry enabled={false} />,
  'With a legend': () => <Held label="Password" secureTextEntry legend="At least 8 characters" />,
  'Several lines': () => <Held label="Your question" value={LONG} multiline />,
  'Long label and text': () => (
    <Held label="The name under which your colleagues find you in the directory" value={LONG} />
  ),
};
