import { getDocumentAsync } from 'expo-document-picker';
import {
  type ImagePickerAsset,
  type ImagePickerOptions,
  type ImagePickerResult,
  launchCameraAsync,
  launchImageLibraryAsync,
  UIImagePickerPreferredAssetRepresentationMode,
  VideoExportPreset,
} from 'expo-image-picker';
import type { PickedFile, Pickers, PickImagesOptions } from './pickers.types';
import { openSystemWindow } from '../views/systemWindow';
import { shrinkPickedFiles } from './images';

const MAX_SELECTION = 30;
const MAX_VIDEO_SECONDS = 1500;

/** The picker leaves images uncompressed. `shrinkPickedFiles` shrinks them later, one at a time, to save memory. */
const toOptions = ({ isMultiple, withVideos }: PickImagesOptions): ImagePickerOptions => ({
  mediaTypes: withVideos ? ['images', 'videos'] : ['images'],
  quality: 1,
  preferredAssetRepresentationMode: UIImagePickerPreferredAssetRepresentationMode.Current,
  allowsMultipleSelection: isMultiple,
  selectionLimit: MAX_SELECTION,
  orderedSelection: true,
  videoMaxDuration: MAX_VIDEO_SECONDS,
  videoExportPreset: isMultiple ? VideoExportPreset.Passthrough : VideoExportPreset.H264_640x480,
});

const toPickedFile = ({ uri, assetId, fileName, fileSize, mimeType, width, height }: ImagePickerAsset): PickedFile => ({
  uri,
  name: fileName ?? undefined,
  size: fileSize,
  mime: mimeType,
  width,
  height,
  source: assetId ?? (fileName && fileSize ? `${fileName} ${fileSize}` : undefined),
});

const readResult = async ({ assets }: ImagePickerResult, options: PickImagesOptions) =>
  assets ? shrinkPickedFiles(assets.map(toPickedFile), options.limit) : undefined;

export const pickers: Pickers = {
  library: async (options) =>
    await readResult(await openSystemWindow(() => launchImageLibraryAsync(toOptions(options))), options),
  camera: async (options) => {
    const cameraOptions = { ...toOptions(options), allowsMultipleSelection: false };
    return await readResult(await openSystemWindow(() => launchCameraAsync(cameraOptions)), options);
  },
  document: async () => {
    const [asset] = (await openSystemWindow(() => getDocumentAsync({ base64: false }))).assets ?? [];
    return asset && { uri: asset.uri, name: asset.name, size: asset.size, mime: asset.mimeType };
  },
};
