/** Mocks of the native modules for images, video, audio, pickers, sensors and push notifications. */
import { later, now } from './clock.mjs';
import { install, SharedObject, SharedRef } from './expo.mjs';
import { link } from './reactNative.mjs';
import { openSystemModal } from './screen.mjs';

const { host } = globalThis;

/** Counts decoded images, so that the smoke test can check how many are in memory at once. */
const memory = host.images;
class MockImage extends SharedRef {
  async saveAsync() {
    await later();
    memory.saved += 1;
    const uri = `file:///cache/small${memory.saved}.jpg`;
    host.files.set(uri, 'a small picture');
    return { uri, width: 2048, height: 1536 };
  }
  release() {
    memory.decoded -= 1;
  }
}
class ManipulatorContext extends SharedObject {
  async renderAsync() {
    memory.decoded += 1;
    memory.peak = Math.max(memory.peak, memory.decoded);
    await later();
    return new MockImage();
  }
}
install('ExpoImageManipulator', {
  Context: ManipulatorContext,
  Image: MockImage,
  manipulate: () => new ManipulatorContext(),
});

const takePicture = (name) => {
  const uri = `file:///cache/ImagePicker/${name}.jpg`;
  host.files.set(uri, 'a picture');
  return { uri, fileName: `${name}.jpg`, type: 'image', mimeType: 'image/jpeg', width: 5712, height: 4284 };
};
const allowed = () => later({ granted: true });
let isPickerOpen = false;
/** Android answers a call while a picker is open as if the user had cancelled. */
async function pickImages(assets) {
  if (isPickerOpen && host.system === 'android') return { canceled: true, assets: null };
  isPickerOpen = true;
  const answer = await openSystemModal({ canceled: false, assets });
  isPickerOpen = false;
  return answer;
}
install('ExponentImagePicker', {
  launchImageLibraryAsync: () =>
    pickImages(Array.from({ length: host.picked }, (_, index) => takePicture(`chosen${index}`))),
  launchCameraAsync: () => pickImages([takePicture('taken')]),
  getCameraPermissionsAsync: allowed,
  getMediaLibraryPermissionsAsync: allowed,
  requestCameraPermissionsAsync: allowed,
  requestMediaLibraryPermissionsAsync: allowed,
});
/** The photo in the mock camera roll. It has a photo library URI on iOS and a file URI on Android. */
const rollPhoto =
  host.system === 'ios'
    ? { uri: 'ph://1/L0/001', filename: 'IMG_1.HEIC' }
    : { uri: 'file:///storage/DCIM/small.jpg', filename: 'small.jpg' };
host.files.set(rollPhoto.uri, 'an original');
const mediaLibrary = {
  MediaType: { photo: 'photo', video: 'video', audio: 'audio', unknown: 'unknown' },
  SortBy: { default: 'default', creationTime: 'creationTime' },
  requestPermissionsAsync: allowed,
  getAssetsAsync: () => later({ assets: [rollPhoto], endCursor: '1', hasNextPage: false }),
};
for (const name of ['ExpoMediaLibrary', 'ExpoMediaLibraryNext']) install(name, mediaLibrary);

install('ExpoDocumentPicker', {
  getDocumentAsync() {
    const uri = 'file:///cache/DocumentPicker/prices.pdf';
    host.files.set(uri, 'a document');
    return openSystemModal({
      canceled: false,
      assets: [{ uri, name: 'prices.pdf', size: 10, mimeType: 'application/pdf' }],
    });
  },
});

const MAX_VIDEO_PLAYERS = 16;
let videoPlayers = 0;
class VideoThumbnail extends SharedRef {}
/** A mock video player; every video lasts six seconds. Like phones, it fails if there are too many at once. */
class VideoPlayer extends SharedObject {
  currentTime = 0;
  constructor(source) {
    super();
    videoPlayers += 1;
    if (videoPlayers > MAX_VIDEO_PLAYERS) host.fail(`${videoPlayers} video players exist at once`);
    host.record('loads video', source?.uri ?? source);
    void later(undefined, 50).then(() => {
      this.emit('sourceLoad', { duration: 6 });
      this.emit('statusChange', { status: 'readyToPlay' });
    });
  }
  play() {
    this.timer = setInterval(() => {
      this.currentTime += 0.25;
      this.emit('timeUpdate', { currentTime: this.currentTime });
      if (this.currentTime < 6) return;
      this.pause();
      this.emit('playToEnd');
    }, 250);
  }
  pause() {
    clearInterval(this.timer);
  }
  replaceAsync() {
    return later();
  }
  generateThumbnailsAsync() {
    return later([new VideoThumbnail()]);
  }
  release() {
    this.pause();
    videoPlayers -= 1;
  }
}
install('ExpoVideo', { VideoPlayer, VideoThumbnail, ViewPrototypes: {} });

/** The mock iPhone has its silent switch on, so audio is muted until the app enables playback in silent mode. */
let playsInSilentMode = host.system !== 'ios';
/** A mock audio player. Each sound lasts 1.5 seconds. As on real phones, `remove()` does not stop it. */
class AudioPlayer extends SharedObject {
  position = 0;
  constructor(source, interval) {
    super();
    this.interval = interval;
  }
  report(more) {
    this.emit('playbackStatusUpdate', {
      currentTime: this.position,
      duration: 1.5,
      playing: true,
      didJustFinish: false,
      ...more,
    });
  }
  play() {
    host.outputs.players.add(this);
    this.timer = setInterval(() => {
      if (!playsInSilentMode) host.fail('audio is playing but muted by the silent switch');
      this.position += this.interval / 1000;
      if (this.position < 1.5) return this.report();
      this.stop();
      return this.report({ playing: false, didJustFinish: true });
    }, this.interval);
  }
  stop() {
    clearInterval(this.timer);
    host.outputs.players.delete(this);
  }
  pause() {
    this.stop();
    this.report({ playing: false });
  }
  release() {
    this.stop();
  }
  remove() {}
}
class AudioRecorder extends SharedObject {
  prepareToRecordAsync() {
    return later(undefined, 50);
  }
  record() {
    Object.assign(this, { isRecording: true, beginning: now() });
  }
  getStatus() {
    return { durationMillis: now() - this.beginning, metering: -20 };
  }
  /** Android resolves to a status, and reports no URL if it had no time to record any sound. */
  stop() {
    const isEmpty = now() - this.beginning < 300;
    Object.assign(this, { isRecording: false, uri: 'file:///documents/Audio/recording.m4a' });
    host.files.set(this.uri, 'a voice');
    return later(host.system === 'android' ? { url: isEmpty ? undefined : this.uri } : undefined);
  }
}
install('ExpoAudio', {
  AudioPlayer,
  AudioRecorder,
  AudioPlaylist: class extends SharedObject {},
  AudioStream: class extends SharedObject {},
  setAudioModeAsync: (mode) => later(void (playsInSilentMode = mode.playsInSilentMode ?? false)),
  requestRecordingPermissionsAsync: allowed,
  getRecordingPermissionsAsync: allowed,
});

// Mocks for sensors that the app does not use: expo-sensors loads the native modules of all sensors.
const others = [
  'Pedometer',
  'Gyroscope',
  'Magnetometer',
  'MagnetometerUncalibrated',
  'DeviceMotion',
  'Accelerometer',
].map((name) => `Exponent${name}`);
for (const name of ['ExpoBarometer', 'ExpoLightSensor', ...others]) install(name);

/** Mocks a date or time picker in which the user confirms the initial value. */
const choose = (action) => ({
  open: ({ value }) => later({ action, timestamp: value, utcOffset: 0 }),
  dismiss: () => later(true),
});

const pushListeners = {};
let isPushInitialized = false;
const storeListener = (name) => (listener) => {
  pushListeners[name] = listener;
  return { remove() {} };
};
/** Throws if a listener is added before the push SDK is initialized. On Android, this would crash the app. */
const assertPushInitialized = () => {
  if (!isPushInitialized) throw new Error('the push service has not been started');
};

link({
  OneSignal: {
    initialize: () => void (isPushInitialized = true),
    addNotificationForegroundLifecycleListener: assertPushInitialized,
    addNotificationClickListener: assertPushInitialized,
    requestNotificationPermission: () => later(true),
    hasNotificationPermission: () => later(true),
    getOptedIn: () => later(true),
    onNotificationClicked: storeListener('click'),
    onNotificationWillDisplay: storeListener('display'),
  },
  ReactNativeBlobUtil: {
    getConstants: () => ({}),
    fetchBlob({ addAndroidDownloads: { title, storeInDownloads } }, _task, _method, url, _headers, _body, done) {
      const path = `/storage/${storeInDownloads ? 'Download' : 'hidden'}/${title}`;
      host.files.set(`file://${path}`, url);
      void later().then(() => done(null, 'path', path));
    },
  },
  RNCDatePicker: choose('dateSetAction'),
  RNCTimePicker: choose('timeSetAction'),
});

/** Simulates a tap on a push notification. */
export const openPush = (additionalData) =>
  pushListeners.click({ result: {}, notification: { notificationId: '1', body: '', rawPayload: {}, additionalData } });
