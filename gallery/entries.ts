/// <reference types="expo/types/metro-require" />
/**
 * The component gallery shows every shared component in all its states. To add a component, create `Name.gallery.tsx`:
 *
 *   export const states = {
 *     Enabled: () => <PrimaryButton label="Continue" />,
 *     'With typed text': () => {
 *       const [value, setValue] = useState('');
 *       return <InputField name="mail" value={value} onChange={setValue} />;
 *     },
 *   };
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
