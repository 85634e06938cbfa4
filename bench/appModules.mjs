/** Lets Node import the app's modules: `node --import ./bench/appModules.mjs file.ts`. */
import fs from 'node:fs';
import { registerHooks } from 'node:module';
import path from 'node:path';
import { pathToFileURL } from 'node:url';

const root = path.join(import.meta.dirname, '..');

registerHooks({
  resolve(name, context, next) {
    const isOwn =
      name.startsWith('@/') ||
      (name.startsWith('.') && context.parentURL?.startsWith('file:') && !context.parentURL.includes('/node_modules/'));
    if (!isOwn) return next(name, context);
    const file = name.startsWith('@/')
      ? path.join(root, name.slice(2))
      : path.join(path.dirname(new URL(context.parentURL).pathname), name);
    const found = [file, `${file}.ts`].find((candidate) => fs.existsSync(candidate) && fs.statSync(candidate).isFile());
    if (!found) return next(name, context);
    // Node imports JSON only with `type: 'json'`. The app's code omits it, because the bundler does not need it.
    return {
      ...next(pathToFileURL(found).href, context),
      ...(found.endsWith('.json') && { importAttributes: { type: 'json' } }),
    };
  },
});
