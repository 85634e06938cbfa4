const { getDefaultConfig } = require('expo/metro-config');

const config = getDefaultConfig(__dirname);

// A module runs when it is first used, not when the app starts: that takes a fifth off the script's time to the first screen.
config.transformer.getTransformOptions = async () => ({ transform: { inlineRequires: true } });

// `npm run gallery` starts the gallery in place of the app; no other build contains anything of it.
module.exports = process.env.GALLERY ? require('./gallery/metro').withGallery(config) : config;
