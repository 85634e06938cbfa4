/** Mocks the native camera library: a back and a front camera that take photos instantly. */
import { version } from 'react-native-nitro-modules/package.json';
import { later } from './clock.mjs';
import { link } from './reactNative.mjs';
import { onViewMounted } from './screen.mjs';

const { host } = globalThis;

/** Mocks one of the camera library's native objects. Methods that are not in `known` do nothing. */
const mockHybridObject = (known = {}) =>
  new Proxy(known, {
    get(target, key) {
      if (key in target || typeof key === 'symbol' || key === 'then' || key === 'toJSON') return target[key];
      target[key] = key.startsWith('add') ? () => ({ remove() {} }) : () => later();
      return target[key];
    },
  });

const cameras = ['back', 'front'].map((position) =>
  mockHybridObject({
    id: position,
    position,
    physicalDevices: [],
    minZoom: 0.6,
    maxZoom: 8,
    hasFlash: position === 'back',
    supportsFocusMetering: true,
  }),
);
/** The number of zoom changes so far. As on Android, a zoom change fails if a newer one has started. */
let zooms = 0;
const controller = mockHybridObject({
  async setZoom(zoom) {
    const turn = (zooms += 1);
    await later();
    if (turn !== zooms) throw new Error('There is a new zoomRatio being set');
    host.outputs.zoom = zoom;
  },
});
let taken = 0;
const photos = mockHybridObject({
  capturePhotoToFile() {
    taken += 1;
    const filePath = `/cache/photo${taken}.jpg`;
    host.files.set(`file://${filePath}`, 'a photo');
    return later({ filePath });
  },
});
const factory = mockHybridObject({
  createDeviceFactory: () =>
    later(
      mockHybridObject({
        cameraDevices: cameras,
        getDefaultCamera: (side) => cameras.find(({ position }) => position === side),
      }),
    ),
  createCameraSession: () =>
    later(
      mockHybridObject({
        configure: () => later([controller]),
        start: () => later(void (host.outputs.isCameraOn = true)),
        stop: () => later(void (host.outputs.isCameraOn = false)),
      }),
    ),
  createPhotoOutput: () => photos,
  createPreviewOutput: () => mockHybridObject(),
  createOrientationManager: () => mockHybridObject({ currentOrientation: 'up' }),
  cameraPermissionStatus: 'authorized',
});
onViewMounted('PreviewView', ({ props }) => void later(undefined, 100).then(() => props.onPreviewStarted?.f?.()));

link({
  NitroModules: {
    install: () =>
      void (globalThis.NitroModulesProxy = mockHybridObject({
        version,
        box: (object) => ({ unbox: () => object }),
        isHybridObject: () => false,
        createHybridObject: () => factory,
      })),
  },
});
