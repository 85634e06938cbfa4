import { toFormPart } from './formPart';
import type { Upload, UploadRequest } from './upload.types';

/** Uploads one file as multipart form data. Uses `XMLHttpRequest` because `fetch` reports no upload progress. */
export function upload({ url, headers, field, file, onProgress }: UploadRequest): Upload {
  const request = new XMLHttpRequest();
  let isCancelled = false;
  const send = async () => {
    const form = new FormData();
    form.append(field, await toFormPart(file));
    if (isCancelled) return undefined;
    return await new Promise<{ status: number; body: string } | undefined>((done) => {
      request.open('POST', url);
      for (const [name, value] of Object.entries(headers)) request.setRequestHeader(name, value);
      request.upload.onprogress = ({ loaded, total }) => onProgress(loaded, total);
      request.onload = () => done({ status: request.status, body: request.responseText });
      request.onerror = () => done(undefined);
      request.onabort = () => done(undefined);
      request.send(form);
    });
  };
  const cancel = () => {
    isCancelled = true;
    request.abort();
  };
  return { response: send(), cancel };
}
