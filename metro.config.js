const { getDefaultConfig } = require('expo/metro-config');

const config = getDefaultConfig(__dirname);

// `npm run gallery` starts the gallery in place of the app; no other build contains anything of it.
module.exports = process.env.GALLERY ? require('./gallery/metro').withGallery(config) : config;
