const { resolve } = require('node:path');
const { getConfig } = require('expo/config');
const { getDefaultConfig } = require('expo/metro-config');

const config = getDefaultConfig(__dirname);

// The settings are built into a module that the bundler caches without looking at them.
config.cacheVersion = JSON.stringify(getConfig(__dirname).exp.extra);

const WINDOW_SIZE = /react-native-web\/dist\/(exports|cjs\/exports)\/Dimensions\/index\.js$/;

config.resolver.resolveRequest = (context, name, platform) => {
  const found = context.resolveRequest(context, name, platform);
  if (found.type !== 'sourceFile' || !WINDOW_SIZE.test(found.filePath)) return found;
  return { type: 'sourceFile', filePath: resolve(__dirname, 'src/platform/dimensions.web.ts') };
};

module.exports = config;
