import http from 'node:http';
import type { Download, Downloads } from '../files/downloads.types';
import type { Files } from '../files/files.types';
import type { Gallery } from '../media/gallery.types';
import type { KeptFiles } from '../storage/keptFiles.types';
import type { Permissions } from '../system/permissions.types';
import type { PickedFile, Pickers } from '../media/pickers.types';
import type { Upload, UploadRequest } from '../files/upload.types';

const PIECES = 10;

/** Sends a file over the wire in pieces, as a phone does. */
function upload({ address, headers, field, file, onProgress }: UploadRequest, content?: Buffer | string): Upload {
  if (content === undefined) return { answer: Promise.resolve(undefined), cancel: () => {} };
  const boundary = 'a boundary for tests';
  const head = `--${boundary}\r\nContent-Disposition: form-data; name="${field}"; filename="${file.name}"\r\nContent-Type: ${file.type}\r\n\r\n`;
  const body = Buffer.concat([Buffer.from(head), Buffer.from(content), Buffer.from(`\r\n--${boundary}--\r\n`)]);
  const request = http.request(address, {
    method: 'POST',
    headers: {
      ...headers,
      'Content-Type': `multipart/form-data; boundary="${boundary}"`,
      'Content-Length': body.length,
    },
  });
  const answer = new Promise<{ status: number; body: string } | undefined>((done) => {
    request.on('error', () => done(undefined));
    request.on('response', async (response) => {
      let text = '';
      for await (const piece of response) text += String(piece);
      done({ status: response.statusCode!, body: text });
    });
  });
  for (let piece = 1; piece <= PIECES; piece += 1) {
    const [from, to] = [piece - 1, piece].map((count) => Math.ceil((body.length * count) / PIECES));
    request.write(body.subarray(from, to), () => onProgress(to!, body.length));
  }
  request.end();
  return { answer, cancel: () => void request.destroy() };
}

/** The files, pictures and permissions of a phone for tests. */
export function createTestMedia() {
  const media = {
    /** What lies on the phone, by address. */
    files: new Map<string, Buffer | string>(),
    /** What the user picks or takes next; nothing when they change their mind. */
    choice: undefined as PickedFile[] | undefined,
    isCameraRefused: false,
    /** Addresses of what was put into the gallery. */
    gallery: [] as string[],
    downloaded: [] as Download[],
  };
  const pick = async () => media.choice;
  const modules = {
    '@/platform/files/upload': {
      upload: (request: UploadRequest) => upload(request, media.files.get(request.file.uri)),
    },
    '@/platform/files/files': {
      files: {
        write: async (name, base64) => {
          const address = `file:///app/${name}`;
          media.files.set(address, Buffer.from(base64, 'base64'));
          return address;
        },
        read: async (address) => Buffer.from(media.files.get(address) ?? '').toString('base64'),
        remove: async (address) => void media.files.delete(address),
        size: async (address) => media.files.get(address)?.length,
      } satisfies Files,
    },
    '@/platform/storage/keptFiles': {
      keptFiles: {
        async keep(address, name) {
          const kept = `file:///documents/unsent/${media.files.size} ${name}`;
          const content = media.files.get(address);
          if (content === undefined) throw new Error(`there is no ${address}`);
          media.files.set(kept, content);
          media.files.delete(address);
          return kept;
        },
        toStored: (text) => text,
        fromStored: async (text) => text,
        async sweep(isNeeded) {
          for (const address of media.files.keys())
            if (address.includes('/unsent/') && !isNeeded(address)) media.files.delete(address);
        },
        clear: async () => media.files.clear(),
      } satisfies KeptFiles,
    },
    '@/platform/media/gallery': {
      gallery: { save: async (address) => void media.gallery.push(address) } satisfies Gallery,
    },
    '@/platform/media/pictures': {
      pictures: { sizeOf: async () => ({ width: 640, height: 480 }), limit: async (address: string) => address },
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
