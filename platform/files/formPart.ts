import type { DeviceFile } from './upload.types';

/** The phone's network layer reads the file itself when the form is sent. */
export const toFormPart = async (file: DeviceFile): Promise<Blob> => file as unknown as Blob;
