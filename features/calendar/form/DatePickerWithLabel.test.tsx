import { NavigationContext } from '@react-navigation/native';
import { act, fireEvent, render, screen } from '@testing-library/react-native';
import type { ContextType } from 'react';
import { createRecordingStore } from '@/src/app/testing/recordingStore';
import { DatePickerWithLabel } from './DatePickerWithLabel';

test('the date picker closes when a link opens another screen', async () => {
  let isFocused = true;
  const listeners: (() => void)[] = [];
  const addListener = (_event: string, listener: () => void) => {
    listeners.push(listener);
    return () => {};
  };
  const navigation = { isFocused: () => isFocused, getParent() {}, addListener } as unknown as ContextType<
    typeof NavigationContext
  >;
  await render(
    <NavigationContext value={navigation}>
      <DatePickerWithLabel label="Start" date={0} isAllDay saveDate={() => {}} />
    </NavigationContext>,
    { wrapper: createRecordingStore().wrapper },
  );
  await fireEvent.press(screen.getByRole('button'));
  expect(screen.getByTestId('DateDialog')).toBeTruthy();
  isFocused = false;
  await act(async () => listeners.forEach((listener) => listener()));
  expect(screen.queryByTestId('DateDialog')).toBeNull();
});
