import { getDocumentAsync } from 'expo-document-picker';
import {
  type ImagePickerAsset,
  type ImagePickerOptions,
  type ImagePickerResult,
  launchCameraAsync,
  launchImageLibraryAsync,
  VideoExportPreset,
} from 'expo-image-picker';
import type { PickedFile, Pickers, PickPictures } from './pickers.types';
import { limitPicked } from './pictures';

const MOST = 30;
const LONGEST_VIDEO = 1500;

const toOptions = ({ isMultiple, withVideos, quality }: PickPictures): ImagePickerOptions => ({
  mediaTypes: withVideos ? ['images', 'videos'] : ['images'],
  quality,
  allowsMultipleSelection: isMultiple,
  selectionLimit: MOST,
  orderedSelection: true,
  videoMaxDuration: LONGEST_VIDEO,
  videoExportPreset: isMultiple ? VideoExportPreset.Passthrough : VideoExportPreset.H264_640x480,
});

async function toPickedFile({ uri, fileName, fileSize, mimeType, type, width, height }: ImagePickerAsset, options: PickPictures): Promise<PickedFile> {
  const picked = { uri, name: fileName ?? undefined, size: fileSize, mime: mimeType, width, height };
  return type === 'video' ? picked : limitPicked(picked, options);
}

const readResult = async ({ assets }: ImagePickerResult, options: PickPictures) =>
  assets ? await Promise.all(assets.map((asset) => toPickedFile(asset, options))) : undefined;

export const pickers: Pickers = {
  library: async (options) => await readResult(await launchImageLibraryAsync(toOptions(options)), options),
  camera: async (options) => await readResult(await launchCameraAsync({ ...toOptions(options), allowsMultipleSelection: false }), options),
  document: async () => {
    const [asset] = (await getDocumentAsync({ base64: false })).assets ?? [];
    return asset && { uri: asset.uri, name: asset.name, size: asset.size, mime: asset.mimeType };
  },
};
