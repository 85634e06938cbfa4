const path = require('node:path');
const { getDefaultConfig } = require('expo/metro-config');

const config = getDefaultConfig(__dirname);

// Inline requires load each module on first use, which cuts the script time to the first screen by a fifth.
config.transformer.getTransformOptions = async () => ({ transform: { inlineRequires: true } });

/** Bundles `file` instead of the app, e.g. the component gallery or a benchmark page. */
function startWith(file) {
  const isEntry = ({ originModulePath }, name) => path.resolve(originModulePath) === __dirname && name === './index.ts';
  config.resolver.resolveRequest = (context, name, platform) =>
    isEntry(context, name)
      ? { type: 'sourceFile', filePath: path.join(__dirname, file) }
      : context.resolveRequest(context, name, platform);
}

if (process.env.APP_ENTRY) startWith(process.env.APP_ENTRY);
if (process.env.APP_ENTRY === 'gallery/index.tsx') require('./gallery/metro').servePages(config);

module.exports = config;
