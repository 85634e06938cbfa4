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

test("a sender's file name cannot leave the downloads folder, and the URL's scheme is one that Android accepts", async () => {
  jest.spyOn(Platform, 'Version', 'get').mockReturnValue(34);
  await saveToDownloadsFolder({
    address: 'HTTPS://example.com/A.pdf',
    name: 'a%2F..%2Forder #12.pdf',
    isPicture: false,
  });
  expect(mockFetch).toHaveBeenCalledWith('https://example.com/A.pdf', 'a_2F.._2Forder _12.pdf');
});
