import { act, render, screen } from '@testing-library/react-native';
import * as preview from '@/features/content/data/preview';
import { createRecordingStore } from '@/src/app/testing/recordingStore';
import { NavigationService } from '@/src/core/NavigationService';
import BattleMessageTemplate from './BattleMessageTemplate';

test('a shared quiz stays readable without the battle feature, but has no button', async () => {
  const { store, wrapper } = createRecordingStore();
  store.dispatch(preview.actions.setDocument('5', { docId: '5', type: 'battle', title: 'Brush up' } as never));
  for (const routes of [[], ['battleIntro']]) {
    NavigationService.setPaths(new Map(routes.map((name) => [name, []])));
    const { unmount } = await render(<BattleMessageTemplate refId="5" />, { wrapper });
    expect(screen.getByText('Brush up')).toBeTruthy();
    expect(screen.queryAllByText('battle_card_button')).toHaveLength(routes.length);
    await act(() => unmount());
  }
});
