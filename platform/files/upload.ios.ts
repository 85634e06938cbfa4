import { File, UploadType } from 'expo-file-system';
import { uniqueFile } from './files';
import { uploadsFolder } from './cacheFolders';
import type { Upload, UploadRequest } from './upload.types';

/** Uploads one file as multipart form data, from the disk: React Native would hold a whole video in memory twice. */
export function upload({ url, headers, field, file, onProgress }: UploadRequest): Upload {
  // The back end receives the name of this copy. It takes no space, because iOS lets both files share their data.
  const copy = uniqueFile(file.name, uploadsFolder());
  const task = copy.createUploadTask(url, {
    uploadType: UploadType.MULTIPART,
    // A background session would wait for a connection instead of failing without one.
    sessionType: 'foreground',
    headers: { ...headers },
    fieldName: field,
    mimeType: file.type,
    onProgress: ({ bytesSent, totalBytes }) => onProgress(bytesSent, totalBytes),
  });
  const send = async () => {
    try {
      await new File(file.uri).copy(copy);
      const { status, body } = await task.uploadAsync();
      return { status, body };
    } catch {
      return undefined;
    } finally {
      if (copy.exists) copy.delete();
    }
  };
  // The task is left to the garbage collector: cancelling a released one would throw, and callers always cancel.
  return { response: send(), cancel: () => task.cancel() };
}
