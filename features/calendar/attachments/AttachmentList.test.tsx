import { fireEvent, render, screen } from '@testing-library/react-native';
import { buildTheme } from '@/common/components/theme/theme';
import { actions } from '@/features/media/data/fileTransfer';
import { createRecordingStore } from '@/src/app/testing/recordingStore';
import { AttachmentList } from './AttachmentList';

test("attachment rows can be separated by lines, and each row's save button downloads its own file", async () => {
  buildTheme();
  const { payloadsOf, wrapper } = createRecordingStore();
  const attachments = ['plan', 'map'].map((name) => ({
    uploadId: name,
    name: `${name}.pdf`,
    link: `https://example.com/${name}.pdf`,
  }));
  await render(<AttachmentList attachments={attachments} isDocumentBox={false} isSeparatorBox />, { wrapper });
  const row = screen.getByText('plan.pdf').parent?.parent;
  expect(row).toHaveStyle({ borderBottomWidth: 1 });
  expect(row).not.toHaveStyle({ borderWidth: 1 });

  for (const { name } of attachments) await fireEvent.press(screen.getByRole('button', { name: `save, ${name}` }));
  expect(payloadsOf(actions.downloadMedia).map(({ id }) => id)).toEqual(['plan', 'map']);
});
