import { render, screen } from '@testing-library/react-native';
import { createRecordingStore } from '@/src/app/testing/recordingStore';
import { AppConstants } from '@/src/core/constants';
import { ArticleEditor } from './ArticleEditor';

test('without the URL of the hosted editor, a note opens in the plain editor at once', async () => {
  expect(AppConstants.ARTICLE_EDITOR_URL).toBe('');
  const content = [{ type: 'text', theme: 'regular', value: 'Cream comes last' }] as const;
  await render(<ArticleEditor content={content} onChange={() => {}} onClose={() => {}} />, {
    wrapper: createRecordingStore().wrapper,
  });
  expect(screen.getByDisplayValue('Cream comes last')).toBeTruthy();
});
