import http from 'node:http';
import type { Download, Downloads } from '../files/downloads.types';
import type { Files } from '../files/files.types';
import type { PhotoLibrary } from '../media/photoLibrary.types';
import type { KeptFiles } from '../storage/keptFiles.types';
import type { Permissions } from '../system/permissions.types';
import type { PickedFile, Pickers } from '../media/pickers.types';
import type { Upload, UploadRequest } from '../files/upload.types';

const CHUNKS = 10;

/** Uploads a file over real HTTP in chunks, to report progress as a phone does. */
function upload({ url, headers, field, file, onProgress }: UploadRequest, content?: Buffer | string): Upload {
  if (content === undefined) return { response: Promise.resolve(undefined), cancel: () => {} };
  const boundary = 'a boundary for tests';
  const head = `--${boundary}\r\nContent-Disposition: form-data; name="${field}"; filename="${file.name}"\r\nContent-Type: ${file.type}\r\n\r\n`;
  const body = Buffer.concat([Buffer.from(head), Buffer.from(content), Buffer.from(`\r\n--${boundary}--\r\n`)]);
  const request = http.request(url, {
    method: 'POST',
    headers: {
      ...headers,
      'Content-Type': `multipart/form-data; boundary="${boundary}"`,
      'Content-Length': body.length,
    },
  });
  const result = new Promise<{ status: number; body: string } | undefined>((done) => {
    request.on('error', () => done(undefined));
    request.on('response', async (response) => {
      let text = '';
      for await (const chunk of response) text += String(chunk);
      done({ status: response.statusCode!, body: text });
    });
  });
  for (let chunk = 1; chunk <= CHUNKS; chunk += 1) {
    const [from, to] = [chunk - 1, chunk].map((count) => Math.ceil((body.length * count) / CHUNKS));
    request.write(body.subarray(from, to), () => onProgress(to!, body.length));
  }
  request.end();
  return { response: result, cancel: () => void request.destroy() };
}

/** Mocks of the device's files, images and permissions. */
export function createTestMedia() {
  const media = {
    /** The contents of the device's files, by URI. */
    files: new Map<string, Buffer | string>(),
    /** The result of the next picker or camera call. Undefined means that the user cancels. */
    choice: undefined as PickedFile[] | undefined,
    isCameraRefused: false,
    /** The URIs of the files saved to the photo library. */
    photoLibrary: [] as string[],
    downloaded: [] as Download[],
  };
  let keptCount = 0;
  const pick = async () => media.choice;
  const modules = {
    '@/platform/files/upload': {
      upload: (request: UploadRequest) => upload(request, media.files.get(request.file.uri)),
    },
    '@/platform/files/files': {
      files: {
        write: async (name, base64) => {
          const uri = `file:///app/${name}`;
          media.files.set(uri, Buffer.from(base64, 'base64'));
          return uri;
        },
        read: async (uri) => Buffer.from(media.files.get(uri) ?? '').toString('base64'),
        remove: async (uri) => void media.files.delete(uri),
        size: async (uri) => media.files.get(uri)?.length,
        typeOf: async () => undefined,
      } satisfies Files,
    },
    '@/platform/storage/keptFiles': {
      keptFiles: {
        async keep(uri, name) {
          const kept = `file:///documents/unsent/${(keptCount += 1)} ${name}`;
          const content = media.files.get(uri);
          if (content === undefined) throw new Error(`there is no ${uri}`);
          media.files.set(kept, content);
          media.files.delete(uri);
          return kept;
        },
        toStored: (text) => text,
        fromStored: async (text) => text,
        async sweep(isNeeded) {
          for (const uri of media.files.keys()) if (uri.includes('/unsent/') && !isNeeded(uri)) media.files.delete(uri);
        },
        clear: async () => media.files.clear(),
      } satisfies KeptFiles,
    },
    '@/platform/media/photoLibrary': {
      photoLibrary: { save: async (uri) => void media.photoLibrary.push(uri) } satisfies PhotoLibrary,
    },
    '@/platform/media/images': {
      images: { sizeOf: async () => ({ width: 640, height: 480 }), limit: async (file: PickedFile) => file },
      shrinkPickedFile: async (file: PickedFile) => file,
    },
    '@/platform/media/pickers': {
      pickers: { library: pick, camera: pick, document: async () => media.choice?.[0] } satisfies Pickers,
    },
    '@/platform/system/permissions': {
      permissions: {
        hasCamera: async () => false,
        askForCamera: async () => !media.isCameraRefused,
        openSettings: async () => {},
        openNotificationSettings: async () => {},
      } satisfies Permissions,
    },
    '@/platform/files/downloads': {
      downloads: {
        save: async (download) => {
          media.downloaded.push(download);
          return false;
        },
      } satisfies Downloads,
    },
  };
  return { media, modules };
}
