const path = require('node:path');
const { getDefaultConfig } = require('expo/metro-config');

const config = getDefaultConfig(__dirname);

// `npm run gallery` starts with the gallery in place of the app; no other build contains anything of it.
if (process.env.GALLERY) {
  const gallery = path.join(__dirname, 'gallery', 'index.tsx');
  const isEntry = ({ originModulePath }, name) => path.resolve(originModulePath) === __dirname && name === './index.ts';
  config.resolver.resolveRequest = (context, name, platform) =>
    isEntry(context, name) ? { type: 'sourceFile', filePath: gallery } : context.resolveRequest(context, name, platform);
}

module.exports = config;
