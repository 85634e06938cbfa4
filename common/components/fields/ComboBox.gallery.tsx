/*
 * Shows the select field in its sample states. `Held` plays the parent's part: it stores the
 * chosen value and passes it back, so that choosing and clearing work in the samples.
 */
import { type ComponentProps, useState } from 'react';
import { ComboBox } from './ComboBox';

const LANGUAGES = ['English', 'Français', 'Deutsch'];
/**
 * Has 13 names, above the limit of 10 at which the list gets its long layout. The split is at
 * spaces, so a name of two words would become two options.
 */
const COUNTRIES =
  'Austria Belgium Canada Denmark Estonia Finland France Germany Hungary Iceland Ireland Italy Japan'.split(' ');

function Held(props: Omit<ComponentProps<typeof ComboBox<string>>, 'onChange' | 'onClear'>) {
  const [value, setValue] = useState(props.value);
  // The held `value` comes after the spread, otherwise the initial one would stay in place.
  return <ComboBox {...props} value={value} onChange={setValue} onClear={() => setValue(null)} />;
}

export const states = {
  'Nothing chosen': () => <Held label="Language" placeHolder="Choose a language" data={LANGUAGES} icon="down-open" />,
  Chosen: () => <Held label="Language" data={LANGUAGES} value="Français" icon="down-open" />,
  'More than 10 choices, one of which clears': () => (
    <Held label="Country" placeHolder="All countries" data={COUNTRIES} icon="down-open" usePlaceHolderAsNullValue />
  ),
  // Disabled text takes the placeholder style even though a value is chosen.
  Disabled: () => <Held label="Language" data={LANGUAGES} value="Français" icon="down-open" disabled />,
  Error: () => (
    <Held
      label="Language"
      placeHolder="Choose a language"
      data={LANGUAGES}
      icon="down-open"
      errorMessage="Please choose a language."
    />
  ),
  // Without `data` the field cannot be opened, and the spinner replaces the icon.
  Loading: () => <Held label="Language" placeHolder="Choose a language" icon="down-open" isFetching />,
  'Long text': () => (
    <Held
      label="Team"
      data={LANGUAGES}
      value="Skin care consultation, Paris flagship store and surroundings"
      icon="down-open"
    />
  ),
};
