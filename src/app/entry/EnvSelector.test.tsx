import { fireEvent, render, screen } from '@testing-library/react-native';
import { keyValue } from '@/platform/storage/keyValue';
import { restartApp } from '@/platform/system/restart';
import type { EnvConfig } from '@/src/core/environment';
import { EnvSelector } from './EnvSelector';

jest.mock('@/platform/system/restart', () => ({ restartApp: jest.fn(async () => {}) }));
jest.mock('@/platform/storage/storage', () => {
  const { memoryStorage } = jest.requireActual<typeof import('@/platform/storage/memoryStorage')>(
    '@/platform/storage/memoryStorage',
  );
  const places: Record<string, ReturnType<typeof memoryStorage>> = {};
  return { openStorage: (name: string) => (places[name] ??= memoryStorage()) };
});

const envs = { dev: { ENV: 'dev' } as EnvConfig, prod: { ENV: 'prod' } as EnvConfig };

test("a developer who has chosen a back end can choose another back end only after clearing the device's storage", async () => {
  const onSelectEnv = jest.fn();
  const open = () => render(<EnvSelector envs={envs} onSelectEnv={onSelectEnv} />);

  const first = await open();
  expect(screen.getAllByRole('button')).toHaveLength(2);
  await fireEvent.press(screen.getByText('prod'));
  expect(onSelectEnv).toHaveBeenLastCalledWith(envs.prod);
  await first.unmount();
  // A logout clears `keyValue`.
  await keyValue.clear();

  const second = await open();
  await fireEvent.press(await screen.findByText('Continue to prod env'));
  expect(onSelectEnv).toHaveBeenCalledTimes(2);
  expect(screen.queryByText('dev')).toBeNull();
  await fireEvent.press(screen.getByText('Reset cache'));
  await second.unmount();

  await open();
  expect(await screen.findByText('dev')).toBeTruthy();
  expect(restartApp).toHaveBeenCalledTimes(1);
});
