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
import type { PickedFile, Pickers, PickPictures } from './pickers.types';
import { limitAll } from './pictures';

const MOST = 30;
const LONGEST_VIDEO = 1500;

/** The picker hands over files as they are: it would decode them all at once. */
const toOptions = ({ isMultiple, withVideos }: PickPictures): ImagePickerOptions => ({
  mediaTypes: withVideos ? ['images', 'videos'] : ['images'],
  quality: 1,
  preferredAssetRepresentationMode: UIImagePickerPreferredAssetRepresentationMode.Current,
  allowsMultipleSelection: isMultiple,
  selectionLimit: MOST,
  orderedSelection: true,
  videoMaxDuration: LONGEST_VIDEO,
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

const readResult = async ({ assets }: ImagePickerResult, options: PickPictures) =>
  assets ? limitAll(assets.map(toPickedFile), options) : undefined;

export const pickers: Pickers = {
  library: async (options) => await readResult(await launchImageLibraryAsync(toOptions(options)), options),
  camera: async (options) =>
    await readResult(await launchCameraAsync({ ...toOptions(options), allowsMultipleSelection: false }), options),
  document: async () => {
    const [asset] = (await getDocumentAsync({ base64: false })).assets ?? [];
    return asset && { uri: asset.uri, name: asset.name, size: asset.size, mime: asset.mimeType };
  },
};
