import { AppConstants } from '@/src/core/constants';

/** The text after the last "/" of a URL. */
export const lastSegment = (uri: string) => uri.slice(uri.lastIndexOf('/') + 1);

/** The URL of a file in the media store. A message may contain only the file's name, as its sender posted it. */
export const storedUrl = (name: string) => `${AppConstants.IMAGE_OPTI_USE_FOR.replace(/\/$/, '')}/${name}`;

/** A timestamp with random digits, to make file names unique. */
export const uniqueStamp = () => `${Date.now()}${Math.floor(Math.random() * 1000)}`;

const MAX_NAME_LENGTH = 120;

/** Sanitizes an untrusted file name: removes directories, control characters, lone surrogates and leading dots. */
export function safeFileName(name: string): string {
  const [last = ''] = name.split(/[/\\]/).slice(-1);
  const plain = last
    .slice(-MAX_NAME_LENGTH)
    .replace(/[\p{Cc}\p{Cf}\p{Cs}:*?"<>|]/gu, '')
    .replace(/^[.\s]+|[.\s]+$/g, '');
  return plain || 'file';
}

/** Adds an extension for the MIME type to a name without one. The photo library and file viewers need it. */
export const withExtension = (name: string, mime: string | null = '') =>
  /\.[a-z\d]{2,5}$/i.test(name) || !mime?.includes('/')
    ? name
    : `${name}.${mime === 'video/quicktime' ? 'mov' : mime.replace(/^.*\/|\W.*$/g, '')}`;
