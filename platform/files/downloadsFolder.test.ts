import { Platform } from 'react-native';
import { saveToDownloadsFolder } from './downloadsFolder';

const mockFetch = jest.fn();
jest.mock('./files', () => jest.requireActual('./files'));
jest.mock('expo-file-system', () => ({}));
jest.mock('react-native-blob-util', () => ({
  config: ({ addAndroidDownloads }: { addAndroidDownloads: { title: string } }) => ({
    fetch: (_method: string, url: string) => mockFetch(url, addAndroidDownloads.title),
  }),
}));

test('an Android download accepts special characters in the file name and an uppercase "HTTPS:" in the URL', async () => {
  jest.spyOn(Platform, 'Version', 'get').mockReturnValue(34);
  await saveToDownloadsFolder({
    url: 'HTTPS://example.com/A.pdf',
    name: 'a%2F..%2Forder #12.pdf',
    isMedia: false,
  });
  expect(mockFetch).toHaveBeenCalledWith('https://example.com/A.pdf', 'a_2F.._2Forder _12.pdf');
});
