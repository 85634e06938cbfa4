const path = require('node:path');
const { getDefaultConfig } = require('expo/metro-config');

const config = getDefaultConfig(__dirname);

// A module runs when it is first used, not when the app starts: that takes a fifth off the script's time to the first screen.
config.transformer.getTransformOptions = async () => ({ transform: { inlineRequires: true } });

/** Bundles another program in place of the app: the gallery or a page to measure. No other build contains anything of it. */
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
