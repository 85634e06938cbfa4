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
  withoutIndex,
} from './uploadedMedia';

/** The app's uploads and downloads. Not persisted. */
export type FileTransferState = {
  /** The picked images, in order. */
  uploadedPictures: readonly UploadedMedia[];
  loadingPicture: boolean;
  uploadedFiles: readonly UploadedMedia[];
  loadingFile: boolean;
  /** Progress of each running upload, 0 to 100, keyed by `progressKey`. */
  uploadingMedia: Readonly<Record<string, number>>;
  /** The banner after a download: a translation key (`wording`) and the file name to insert (`value`). */
  downloading: { value: string | null; wording: string | null };
  downloadingQueue: Readonly<Record<string, boolean>>;
  /** Whether the app-wide camera modal is open. */
  connectedCameraOpened: boolean;
  cameraSide: CaptureOptions['side'];
};

export const initialState: FileTransferState = {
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

/** Whether the picker opens the camera or the photo library. */
export type PickerName = 'launchCamera' | 'launchImageLibrary';
export type PickOptions = {
  multiple?: boolean;
  withVideos?: boolean;
  /** The image is scaled down until its longer side has at most this many pixels. Null leaves it as it is. */
  maxSide?: number | null;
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
  /** Dispatched by the camera with the URI of the photo that was taken. */
  requestUploadCamera: action('uploadCamera', (uri: string) => ({ uri })),
  checkPermissionsFailed: action('checkPermissionsFailed'),
  /** Unused. Opens the image picker. With `noUpload`, the picked images are not uploaded. */
  takePicture: action(
    'take picture',
    (fn: PickerName = 'launchImageLibrary', options: PickOptions = {}, noUpload: boolean = false) => ({
      fn,
      options,
      noUpload,
    }),
  ),
  /** Unused. */
  setCameraPicture: action(
    'set picture took with camera',
    (item: { uri: string; mime?: string }, noUpload: boolean = false) => ({ item, noUpload }),
  ),
  uploadPicture: action('upload picture', (picture: UploadedMedia) => ({ picture })),
  /** Appends an image to `uploadedPictures`. Without an argument, clears the list. */
  setPicture: action('set picture', (picture?: UploadedMedia) => ({ picture })),
  setPictures: action('pictures', (pictures?: readonly UploadedMedia[]) => ({ pictures })),
  /** Replaces the image at `oldUri`. Without `picture`, removes it. */
  updatePicture: action('update picture', (oldUri: string, picture?: UploadedMedia | null) => ({ oldUri, picture })),
  /** Unused. */
  deletePicture: action('delete picture', (pictureIndex: number) => ({ pictureIndex })),
  setPictureLoading: action('set picture loading', (value: boolean) => ({ value })),
  /** Unused. */
  takeFile: action('take file', (noUpload: boolean = false) => ({ noUpload })),
  uploadFile: action('upload file', (file: UploadedMedia) => ({ file })),
  setFile: action('set file', (file?: UploadedMedia) => ({ file })),
  /** Unused. */
  setFiles: action('files', (files?: readonly UploadedMedia[]) => ({ files })),
  updateFile: action('update file', (oldUri: string, file?: UploadedMedia | null) => ({ oldUri, file })),
  /** Unused. */
  deleteFile: action('delete file', (fileIndex: number) => ({ fileIndex })),
  setFileLoading: action('set file loading', (value: boolean) => ({ value })),
  /** Unused. */
  deleteMedia: action('delete an uploaded media', (mediaId?: number) => ({ mediaId })),
  /** Unused. Changes some fields of a picked file. If `isUrl` is true, pass the file's URL as `mediaId`. */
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
    uploadedPictures: withoutIndex(state.uploadedPictures, pictureIndex),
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
    uploadedFiles: withoutIndex(state.uploadedFiles, fileIndex),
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

const progressOf = (state: Root, fileUri: string): number | undefined =>
  state.fileTransfer.uploadingMedia[progressKey(fileUri)];

export const selectors = {
  connectedCameraOpened: (state: Root) => state.fileTransfer.connectedCameraOpened,
  cameraSide: (state: Root) => state.fileTransfer.cameraSide,
  uploadedPictures: (state: Root) => state.fileTransfer.uploadedPictures,
  loadingPicture: (state: Root) => state.fileTransfer.loadingPicture,
  uploadedFiles: (state: Root) => state.fileTransfer.uploadedFiles,
  loadingFile: (state: Root) => state.fileTransfer.loadingFile,
  downloading: (state: Root) => state.fileTransfer.downloading,
  /** The upload progress of the file at this URI; undefined when it is not being uploaded. */
  uploadingMedia: progressOf,
};

export const createUploadProgressSelector = () => (state: Root, fileUri?: string) =>
  fileUri ? progressOf(state, fileUri) : undefined;

const NO_ATTACHMENTS: readonly Attachment[] = [];
const NO_PROGRESS: Readonly<Record<string, number | undefined>> = {};
/** Selects the upload progress of a message's images. The keys are `progressKey(uri)`. */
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
