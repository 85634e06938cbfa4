import type { DeviceFile } from './upload.types';

export async function toFormPart({ uri, name, type }: DeviceFile): Promise<File> {
  const response = await fetch(uri);
  return new File([await response.blob()], name, { type });
}
