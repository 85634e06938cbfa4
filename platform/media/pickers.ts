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
import { openSystemModal } from '../views/systemModal';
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

/** Shrinks the images before the answer counts as given. Otherwise, a push notification could close the camera first. */
const pickImages = (launch: () => Promise<ImagePickerResult>, { limit }: PickImagesOptions) =>
  openSystemModal(async () => {
    const { assets } = await launch();
    return assets ? shrinkPickedFiles(assets.map(toPickedFile), limit) : undefined;
  });

/** After a double tap, Android rejects the second call. */
function ignoreDoubleTap(error: { code?: string }): undefined {
  if (error.code !== 'ERR_PICKING_IN_PROGRESS') throw error;
}

export const pickers: Pickers = {
  library: (options) => pickImages(() => launchImageLibraryAsync(toOptions(options)), options),
  camera: (options) =>
    pickImages(() => launchCameraAsync({ ...toOptions(options), allowsMultipleSelection: false }), options),
  document: async () => {
    const result = await openSystemModal(() => getDocumentAsync({ base64: false })).catch(ignoreDoubleTap);
    const asset = result?.assets?.[0];
    return asset && { uri: asset.uri, name: asset.name, size: asset.size, mime: asset.mimeType };
  },
};
