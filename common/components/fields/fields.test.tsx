import { render, screen, userEvent } from '@testing-library/react-native';
import { type ReactElement, useState } from 'react';
import { Text } from 'react-native';
import { createRecordingStore } from '@/src/app/testing/recordingStore';
import { ComboBox } from './ComboBox';
import { InputField } from './InputField';
import { PrimaryButton } from '../buttons/PrimaryButton';
import { SelectionList } from '../lists/SelectionList';
import { buildTheme } from '../theme/theme';

beforeAll(buildTheme);

const renderWithStore = (element: ReactElement) => render(element, { wrapper: createRecordingStore().wrapper });

test('InputField keeps its text and does not remount when it shows an error or reveals a password', async () => {
  function Password() {
    const [value, setValue] = useState('');
    return (
      <InputField
        name="password"
        label="Password"
        secureTextEntry
        value={value}
        onChange={setValue}
        errorMessage={value === 'short' ? 'Too short' : null}
      />
    );
  }
  await renderWithStore(<Password />);
  const input = screen.getByLabelText('Password');
  const user = userEvent.setup();
  await user.type(input, 'short');
  expect(screen.getByText('Too short')).toBeOnTheScreen();
  await user.press(screen.getByRole('button', { name: 'show_text' }));
  expect(screen.getByLabelText('Password')).toBe(input);
  expect(input).toHaveProp('secureTextEntry', false);
  await user.type(input, ' no more');
  expect(input).toHaveDisplayValue('short no more');
  expect(screen.queryByText('Too short')).toBeNull();
});

test.each([{ enabled: false }, { loading: true }])(
  'a disabled or loading button ignores presses: %o',
  async (state) => {
    const onPress = jest.fn();
    await renderWithStore(<PrimaryButton label="Save" onPress={onPress} {...state} />);
    await userEvent.press(screen.getByRole('button', { name: 'Save' }));
    expect(onPress).not.toHaveBeenCalled();
  },
);

test('ComboBox lists its options, and choosing the placeholder clears the value', async () => {
  const [onChange, onClear] = [jest.fn(), jest.fn()];
  await renderWithStore(
    <ComboBox
      label="Language"
      placeHolder="Any"
      data={['English', 'Français']}
      value="English"
      usePlaceHolderAsNullValue
      {...{ onChange, onClear }}
    />,
  );
  const user = userEvent.setup();
  await user.press(screen.getByRole('combobox'));
  await user.press(screen.getByText('Français'));
  expect(onChange).toHaveBeenCalledWith('Français');
  expect(screen.queryByText('Français')).toBeNull();
  await user.press(screen.getByRole('combobox'));
  await user.press(screen.getByText('Any'));
  expect(onClear).toHaveBeenCalledTimes(1);
});

test('ComboBox selects a tag automatically if it is the only option, and calls onChange once, not on every render', async () => {
  const onChange = jest.fn();
  const field = (value: { tagId: string } | null) => (
    <ComboBox data={[{ tagId: '7', label: 'Paris' }]} value={value} onChange={onChange} />
  );
  const { rerender } = await renderWithStore(field(null));
  await rerender(field(null));
  expect(onChange.mock.calls).toEqual([[{ tagId: '7', label: 'Paris' }]]);
  await rerender(field({ tagId: '8' }));
  expect(onChange).toHaveBeenCalledTimes(2);
});

describe('SelectionList', () => {
  const people = (...names: string[]) => names.map((key) => ({ key }));
  const Person = ({ item }: { item: { key: string } }) => <Text>{item.key}</Text>;

  async function start(props: Partial<Parameters<typeof SelectionList<{ key: string }>>[0]>) {
    const reported: string[][] = [];
    const list = (data: { key: string }[]) => (
      <SelectionList
        {...props}
        data={data}
        renderItem={Person}
        onDataChanged={(change) => reported.push(change.data.map(({ key }) => key))}
      />
    );
    const { rerender } = await renderWithStore(list(people('Ada', 'Ben', 'Cleo')));
    const press = (name: string) => userEvent.press(screen.getByText(name));
    return { reported, press, reload: () => rerender(list(people('Ada', 'Ben', 'Cleo'))) };
  }

  test('reports the selected items in the order of selection, and accepts no more than its limit', async () => {
    const { reported, press } = await start({ limit: 2 });
    for (const name of ['Ben', 'Ada', 'Cleo', 'Ben', 'Cleo']) await press(name);
    expect(reported).toEqual([['Ben'], ['Ben', 'Ada'], ['Ada'], ['Ada', 'Cleo']]);
  });

  test.each([
    ['reset', [['Ada'], ['Ben']]],
    ['keep', [['Ada'], ['Ada', 'Ben']]],
  ] as const)(
    'when the data changes, the selection is cleared with the policy "reset" and kept with the policy "keep": %s',
    async (selectionPolicy, expected) => {
      const { reported, press, reload } = await start({ selectionPolicy });
      await press('Ada');
      await reload();
      await press('Ben');
      expect(reported).toEqual(expected);
    },
  );
});
