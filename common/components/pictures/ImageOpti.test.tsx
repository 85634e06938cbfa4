import { act, render } from '@testing-library/react-native';
import { createRecordingStore } from '@/src/app/testing/recordingStore';
import { AppConstants } from '@/src/core/constants';
import * as network from '@/src/state/network';
import { ImageOpti } from './ImageOpti';
import type { PictureProps } from './Picture';

/** The props of the last `Picture` render. */
let rendered: PictureProps;
let mounted = 0;
jest.mock('./Picture', () => ({
  Picture: (props: PictureProps) => {
    rendered = props;
    jest.requireActual<typeof import('react')>('react').useEffect(() => {
      mounted += 1;
    }, []);
    return null;
  },
}));
const address = () => (typeof rendered.source === 'object' ? rendered.source.uri : undefined);
const fail = () => act(async () => rendered.onError?.({ error: 'refused' }));

test('an image that fails on the CDN is loaded from the image-resizing service instead, and the next image tries the CDN again', async () => {
  const [store, cdn] = ['https://media.example.com/', 'https://cdn.example.com/'];
  Object.assign(AppConstants, {
    IMAGE_OPTI_USE_FOR: store,
    IMAGE_OPTI_URL: 'https://api.example.com/',
    IMAGE_CDN: cdn,
  });
  const onError = jest.fn();
  const view = (name: string) => (
    <ImageOpti source={{ uri: `${store}faces/${name}.jpg` }} format="profile" res="hd" onError={onError} />
  );
  const { rerender } = await render(view('ada'), { wrapper: createRecordingStore().wrapper });
  expect(address()).toBe(`${cdn}faces/hd_profile_ada.jpg`);

  await fail();
  const served = address();
  expect(served).toMatch(/^https:\/\/api.example.com\/company\?.*ada/);

  await fail();
  expect(address()).toBe(served);
  expect(onError).toHaveBeenCalledTimes(2);

  await rerender(view('ben'));
  expect(address()).toBe(`${cdn}faces/hd_profile_ben.jpg`);
});

test('when the network returns, an image that could not be loaded offline is loaded again', async () => {
  const { store, wrapper } = createRecordingStore();
  store.dispatch(network.actions.networkIsOffline());
  await render(<ImageOpti source={{ uri: 'https://else.example.com/a.jpg' }} format="profile" />, {
    wrapper,
  });
  await fail();
  const before = mounted;
  await act(async () => store.dispatch(network.actions.networkIsOnline()));
  expect(mounted).toBe(before + 1);
});
