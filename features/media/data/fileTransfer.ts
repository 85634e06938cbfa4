import { createSelector } from 'reselect';
import { without } from '@/src/core/objects';
import { action, createReducer } from '@/src/core/slice';
import type { CaptureOptions } from './imagePickerOptions';
import {
  addressOf,
  type Attachment,
  changeMedia,
  progressKey,
  replaceMedia,
  type UploadedMedia,
  withoutPlace,
} from './uploadedMedia';

/** How a request to take one picture and upload it went, under the id that its caller chose. */
export type UploadStatus = {
  started: boolean;
  done: boolean;
  loading: boolean;
  succeeded: boolean;
  canceled: boolean;
  error: boolean;
  /** The stored picture's address; "" until it has one. */
  url: string;
  /** The picture on the device, while it uploads and after it has. */
  localUrl: string;
};

/** Files on their way to and from the back end, for the whole app. Nothing of it is stored. */
export type FileTransferState = {
  status: Readonly<Record<string, UploadStatus>>;
  /** Picked for the message being written, in order. */
  uploadedPictures: readonly UploadedMedia[];
  loadingPicture: boolean;
  uploadedFiles: readonly UploadedMedia[];
  loadingFile: boolean;
  /** How much of each running upload is sent, 0 to 100, by its progress key. */
  uploadingMedia: Readonly<Record<string, number>>;
  /** The banner after a download: the file's name, and the key of a text that takes it as `name`. */
  downloading: { value: string | null; wording: string | null };
  downloadingQueue: Readonly<Record<string, boolean>>;
  /** The camera is open over the whole app. */
  connectedCameraOpened: boolean;
  /** Which of the phone's cameras it begins with. */
  cameraSide: CaptureOptions['side'];
};

export const initialState: FileTransferState = {
  status: {},
  uploadedPictures: [],
  loadingPicture: false,
  uploadedFiles: [],
  loadingFile: false,
  uploadingMedia: {},
  downloading: { value: null, wording: null },
  downloadingQueue: {},
  connectedCameraOpened: false,
  cameraSide: 'back',
};

/** What the user chooses from, and how. */
export type PickerName = 'launchCamera' | 'launchImageLibrary';
export type PickOptions = {
  multiple?: boolean;
  withVideos?: boolean;
  /** Pixels of the longer side. */ maxSide?: number;
};

export const actions = {
  setUploadMedia: action('set Upload Media', (id: string, value: number) => ({ id, value })),
  uploadMediaCompleted: action('uploadMediaCompleted', (uri: string, oldUri: string | null = null) => ({
    uri,
    oldUri,
  })),
  uploadMediaFailed: action('uploadMediaFailed', (oldUri: string | null = null) => ({ oldUri })),
  openCamera: action('openCamera', (side: CaptureOptions['side'] = 'back') => ({ side })),
  closeCamera: action('closeCamera'),
  /** The camera's answer: the picture that was taken. */
  requestUploadCamera: action('uploadCamera', (uri: string) => ({ uri })),
  requestTakePictureAndUpload: action(
    'request take picture and upload',
    (options: CaptureOptions = {}, statusId: string = 'noId') => ({ options, statusId }),
  ),
  takePictureAndUploadStart: action('take and upload start', (statusId: string, localUrl: string) => ({
    statusId,
    localUrl,
  })),
  takePictureAndUploadSuccess: action(
    'take and upload success',
    (statusId: string, mediaId: number, localUrl: string, url: string) => ({
      statusId,
      mediaId,
      localUrl,
      url,
    }),
  ),
  takePictureAndUploadFail: action('take and upload fail', (statusId: string) => ({ statusId })),
  checkPermissionsFailed: action('checkPermissionsFailed'),
  /** Picks pictures. With `noUpload` they stay on the device until the message is sent. */
  takePicture: action(
    'take picture',
    (fn: PickerName = 'launchImageLibrary', options: PickOptions = {}, noUpload: boolean = false) => ({
      fn,
      options,
      noUpload,
    }),
  ),
  setCameraPicture: action(
    'set picture took with camera',
    (item: { uri: string; mime?: string }, noUpload: boolean = false) => ({ item, noUpload }),
  ),
  uploadPicture: action('upload picture', (picture: UploadedMedia) => ({ picture })),
  /** Adds a picture to the tray; without one it empties the tray. */
  setPicture: action('set picture', (picture?: UploadedMedia) => ({ picture })),
  setPictures: action('pictures', (pictures?: readonly UploadedMedia[]) => ({ pictures })),
  /** Replaces the picture with that address; without a new one it removes it. */
  updatePicture: action('update picture', (oldUri: string, picture?: UploadedMedia | null) => ({ oldUri, picture })),
  deletePicture: action('delete picture', (pictureIndex: number) => ({ pictureIndex })),
  setPictureLoading: action('set picture loading', (value: boolean) => ({ value })),
  takeFile: action('take file', (noUpload: boolean = false) => ({ noUpload })),
  uploadFile: action('upload file', (file: UploadedMedia) => ({ file })),
  setFile: action('set file', (file?: UploadedMedia) => ({ file })),
  setFiles: action('files', (files?: readonly UploadedMedia[]) => ({ files })),
  updateFile: action('update file', (oldUri: string, file?: UploadedMedia | null) => ({ oldUri, file })),
  deleteFile: action('delete file', (fileIndex: number) => ({ fileIndex })),
  setFileLoading: action('set file loading', (value: boolean) => ({ value })),
  deleteMedia: action('delete an uploaded media', (mediaId?: number) => ({ mediaId })),
  /** Changes one entry, found by its media id or, with `isUrl`, by its address. */
  updateMediaSuccess: action(
    'update media url success',
    (
      mediaId: number | string,
      newMedia: Partial<UploadedMedia>,
      type: 'image' | 'file' | (string & {}),
      isUrl: boolean = false,
    ) => ({
      mediaId,
      newMedia,
      type,
      isUrl,
    }),
  ),
  downloadMedia: action('download file', (attachement: Attachment, id?: string) => ({ attachement, id })),
  setDownloadedMedia: action(
    'downloading',
    (value: string | null = null, wording: string | null = null, id?: string) => ({ value, wording, id }),
  ),
};

const NEVER_STARTED: UploadStatus = {
  started: false,
  done: false,
  loading: false,
  succeeded: false,
  canceled: false,
  error: false,
  url: '',
  localUrl: '',
};

const setStatus = (state: FileTransferState, statusId: string, status: Partial<UploadStatus>): FileTransferState => ({
  ...state,
  status: { ...state.status, [statusId]: { ...NEVER_STARTED, started: true, ...status } },
});

const endProgress = (state: FileTransferState, key: string | null): FileTransferState =>
  key === null ? state : { ...state, uploadingMedia: without(state.uploadingMedia, key) };

export const reducer = createReducer(initialState, (on) => {
  on(actions.setUploadMedia, (state, { id, value }) => ({
    ...state,
    uploadingMedia: { ...state.uploadingMedia, [id]: value },
  }));
  on(actions.uploadMediaCompleted, (state, { oldUri }) => endProgress(state, oldUri));
  on(actions.uploadMediaFailed, (state, { oldUri }) => endProgress(state, oldUri));
  on(actions.openCamera, (state, { side }) => ({ ...state, connectedCameraOpened: true, cameraSide: side }));
  on(actions.closeCamera, (state) => ({ ...state, connectedCameraOpened: false }));

  on(actions.takePictureAndUploadStart, (state, { statusId, localUrl }) =>
    setStatus(state, statusId, { loading: true, localUrl }),
  );
  on(actions.takePictureAndUploadSuccess, (state, { statusId, url, localUrl }) =>
    setStatus(state, statusId, { done: true, succeeded: true, url, localUrl }),
  );
  on(actions.takePictureAndUploadFail, (state, { statusId }) =>
    setStatus(state, statusId, { done: true, error: true }),
  );

  on(actions.setPicture, (state, { picture }) =>
    picture
      ? { ...state, uploadedPictures: [...state.uploadedPictures, picture] }
      : { ...state, uploadedPictures: [], loadingPicture: false },
  );
  on(actions.setPictures, (state, { pictures = [] }) => ({
    ...state,
    uploadedPictures: [...state.uploadedPictures, ...pictures],
  }));
  on(actions.updatePicture, (state, { oldUri, picture }) => ({
    ...state,
    uploadedPictures: replaceMedia(state.uploadedPictures, oldUri, picture),
  }));
  on(actions.deletePicture, (state, { pictureIndex }) => ({
    ...state,
    uploadedPictures: withoutPlace(state.uploadedPictures, pictureIndex),
  }));
  on(actions.setPictureLoading, (state, { value }) => ({ ...state, loadingPicture: value }));

  on(actions.setFile, (state, { file }) =>
    file
      ? { ...state, uploadedFiles: [...state.uploadedFiles, file] }
      : { ...state, uploadedFiles: [], loadingFile: false },
  );
  on(actions.setFiles, (state, { files = [] }) => ({ ...state, uploadedFiles: [...state.uploadedFiles, ...files] }));
  on(actions.updateFile, (state, { oldUri, file }) => ({
    ...state,
    uploadedFiles: replaceMedia(state.uploadedFiles, oldUri, file),
  }));
  on(actions.deleteFile, (state, { fileIndex }) => ({
    ...state,
    uploadedFiles: withoutPlace(state.uploadedFiles, fileIndex),
  }));
  on(actions.setFileLoading, (state, { value }) => ({ ...state, loadingFile: value }));

  on(actions.updateMediaSuccess, (state, { mediaId, newMedia, type, isUrl }) => {
    if (type === 'image')
      return { ...state, uploadedPictures: changeMedia(state.uploadedPictures, mediaId, isUrl, newMedia) };
    if (type === 'file') return { ...state, uploadedFiles: changeMedia(state.uploadedFiles, mediaId, isUrl, newMedia) };
    return state;
  });
  on(actions.downloadMedia, (state, { id }) =>
    id ? { ...state, downloadingQueue: { ...state.downloadingQueue, [id]: true } } : state,
  );
  on(actions.setDownloadedMedia, (state, { value, wording, id }) => ({
    ...state,
    downloading: { value, wording },
    downloadingQueue: id ? { ...state.downloadingQueue, [id]: false } : state.downloadingQueue,
  }));
});

type Root = { fileTransfer: FileTransferState };

const progressOf = (state: Root, address: string): number | undefined =>
  state.fileTransfer.uploadingMedia[progressKey(address)];

export const selectors = {
  connectedCameraOpened: (state: Root) => state.fileTransfer.connectedCameraOpened,
  cameraSide: (state: Root) => state.fileTransfer.cameraSide,
  status: (state: Root, statusId: string) => state.fileTransfer.status[statusId] ?? NEVER_STARTED,
  uploadedPictures: (state: Root) => state.fileTransfer.uploadedPictures,
  loadingPicture: (state: Root) => state.fileTransfer.loadingPicture,
  uploadedFiles: (state: Root) => state.fileTransfer.uploadedFiles,
  loadingFile: (state: Root) => state.fileTransfer.loadingFile,
  downloading: (state: Root) => state.fileTransfer.downloading,
  /** How much of the file at this address is sent; nothing when none of it is on its way. */
  uploadingMedia: progressOf,
};

export const createUploadProgressSelector = () => (state: Root, address?: string) =>
  address ? progressOf(state, address) : undefined;

const NO_ATTACHMENTS: readonly Attachment[] = [];
const NO_PROGRESS: Readonly<Record<string, number | undefined>> = {};
/** The progress of every picture of a gallery, by progress key. */
export const createUploadProgressMultiSelector = () =>
  createSelector(
    [
      (state: Root) => state.fileTransfer.uploadingMedia,
      (_state: Root, props: { attachements?: readonly Attachment[] | null }) => props.attachements ?? NO_ATTACHMENTS,
    ],
    (uploadingMedia, attachements) => {
      if (attachements.length === 0) return NO_PROGRESS;
      const keys = attachements.flatMap((attachement) => addressOf(attachement) ?? []).map(progressKey);
      return Object.fromEntries(keys.map((key) => [key, uploadingMedia[key]]));
    },
  );

export const createIsDownloadingSelector = () => (state: Root, id: string) => state.fileTransfer.downloadingQueue[id];
