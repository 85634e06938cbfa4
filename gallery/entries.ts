/// <reference types="expo/types/metro-require" />
/**
 * The gallery shows every shared component in each of its states. To add a component, create `Name.gallery.tsx` next
 * to it and export `states`, which maps each state's title to a component:
 *
 *   export const states = {
 *     Enabled: () => <PrimaryButton label="Continue" />,
 *     'With typed text': () => {
 *       const [value, setValue] = useState('');
 *       return <InputField name="mail" value={value} onChange={setValue} />;
 *     },
 *   };
 *
 * Translations come from `backend/texts/` and `src/core/texts/`, as in the app.
 * Browser tests open a component by its URL, e.g. `/#PrimaryButton`.
 */
import type { ComponentType } from 'react';

export type States = Readonly<Record<string, ComponentType>>;

const contexts = [
  require.context('../common', true, /\.gallery\.tsx$/),
  require.context('../features', true, /\.gallery\.tsx$/),
  require.context('../platform', true, /\.gallery\.tsx$/),
  require.context('../src', true, /\.gallery\.tsx$/),
];

const nameOf = (file: string) => /([^/]+)\.gallery\.tsx$/.exec(file)![1]!;

export const entries: Readonly<Record<string, States>> = Object.fromEntries(
  contexts
    .flatMap((context) =>
      context.keys().map((file): [string, States] => [nameOf(file), context<{ states: States }>(file).states]),
    )
    .toSorted(([a], [b]) => a.localeCompare(b)),
);
