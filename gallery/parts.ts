/// <reference types="expo/types/metro-require" />
/**
 * The gallery shows every shared part in each of its states. To add a part, put a file `Name.gallery.tsx` beside it that
 * exports `states`: a component for each state, under the name to show.
 *
 *   export const states = {
 *     Enabled: () => <PrimaryButton label="Continue" />,
 *     'Text that is typed': () => {
 *       const [value, setValue] = useState('');
 *       return <InputField name="mail" value={value} onChange={setValue} />;
 *     },
 *   };
 *
 * Texts on screen come from `backend/texts/` and `src/core/texts/`, as in the app. Browser tests open a part by its address: `/#PrimaryButton`.
 */
import type { ComponentType } from 'react';

export type States = Readonly<Record<string, ComponentType>>;

const places = [
  require.context('../common', true, /\.gallery\.tsx$/),
  require.context('../features', true, /\.gallery\.tsx$/),
  require.context('../platform', true, /\.gallery\.tsx$/),
  require.context('../src', true, /\.gallery\.tsx$/),
];

const nameOf = (file: string) => /([^/]+)\.gallery\.tsx$/.exec(file)![1]!;

export const parts: Readonly<Record<string, States>> = Object.fromEntries(
  places
    .flatMap((place) =>
      place.keys().map((file): [string, States] => [nameOf(file), place<{ states: States }>(file).states]),
    )
    .toSorted(([a], [b]) => a.localeCompare(b)),
);
