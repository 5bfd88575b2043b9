const { getConfig } = require('expo/config');
const { getDefaultConfig } = require('expo/metro-config');

const config = getDefaultConfig(__dirname);

// The settings are built into a module that the bundler caches without looking at them.
config.cacheVersion = JSON.stringify(getConfig(__dirname).exp.extra);

module.exports = config;
