import type { DeviceFile } from './upload.types';

/** React Native's `FormData` accepts `{ uri, name, type }` and reads the file natively when the request is sent. */
export const toFormPart = async (file: DeviceFile): Promise<Blob> => file as unknown as Blob;
