import type { Files } from '../files.types';
import type { Upload, UploadRequest } from '../upload.types';

/** The files of a phone for tests: texts by address. They are uploaded over the wire, as one part of a form. */
export function createTestFiles() {
  const contents = new Map<string, string>();
  const files: Files = {
    write: async (name, base64) => {
      contents.set(`file:///${name}`, base64);
      return `file:///${name}`;
    },
    remove: async (address) => void contents.delete(address),
    size: async (address) => contents.get(address)?.length,
  };

  function upload({ address, headers, field, file, onProgress }: UploadRequest): Upload {
    const controller = new AbortController();
    const send = async () => {
      const content = contents.get(file.uri);
      if (content === undefined) return undefined;
      const boundary = 'a-part-of-the-form';
      const head = `content-disposition: form-data; name="${field}"; filename="${file.name}"\r\ncontent-type: ${file.type}`;
      const body = `--${boundary}\r\n${head}\r\n\r\n${content}\r\n--${boundary}--\r\n`;
      onProgress(body.length, body.length);
      const response = await fetch(address, {
        method: 'POST',
        body,
        headers: { ...headers, 'content-type': `multipart/form-data; boundary=${boundary}` },
        signal: controller.signal,
      });
      return { status: response.status, body: await response.text() };
    };
    return { answer: send().catch(() => undefined), cancel: () => controller.abort() };
  }

  return { contents, modules: { files: { files }, upload: { upload } } };
}
