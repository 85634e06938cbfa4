import fs from 'node:fs';
import path from 'node:path';
import { gzipSync } from 'node:zlib';
import type { Route } from './backend.ts';

const TYPES: Record<string, string> = {
  '.html': 'text/html; charset=utf-8',
  '.js': 'text/javascript; charset=utf-8',
  '.json': 'application/json',
  '.css': 'text/css; charset=utf-8',
  '.svg': 'image/svg+xml',
  '.png': 'image/png',
  '.jpg': 'image/jpeg',
  '.ttf': 'font/ttf',
  '.wasm': 'application/wasm',
};

/** Serves the web build from a folder. Unknown paths fall back to `index.html`, for client-side routing. */
export function serveBuiltApp(folder: string): Route {
  const gzipped = new Map<string, Buffer<ArrayBuffer>>();
  return (request, name) => {
    const wanted = path.join(folder, path.normalize(`/${name}`));
    const file = fs.statSync(wanted, { throwIfNoEntry: false })?.isFile() ? wanted : path.join(folder, 'index.html');
    const headers = {
      'content-type': TYPES[path.extname(file)] ?? 'application/octet-stream',
      'cache-control': name.startsWith('_expo/') ? 'max-age=31536000, immutable' : 'no-cache',
    };
    if (!request.headers.get('accept-encoding')?.includes('gzip'))
      return new Response(fs.readFileSync(file), { headers });
    if (!gzipped.has(file)) gzipped.set(file, gzipSync(fs.readFileSync(file)));
    return new Response(gzipped.get(file), { headers: { ...headers, 'content-encoding': 'gzip' } });
  };
}
