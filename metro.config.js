const { mkdirSync, readFileSync, realpathSync, writeFileSync } = require('node:fs');
const { dirname, resolve } = require('node:path');
const { getConfig } = require('expo/config');
const { getDefaultConfig } = require('expo/metro-config');

const config = getDefaultConfig(__dirname);

// The bundle contains the app's version and settings, but the bundler's cache doesn't notice when they change.
const { version, extra } = getConfig(__dirname).exp;
config.cacheVersion = JSON.stringify({ version, extra });

const WINDOW_SIZE = /react-native-web\/dist\/(exports|cjs\/exports)\/Dimensions\/index\.js$/;

const EDITOR_STYLES = 'node_modules/react-native-enriched-html/lib/module/web/EnrichedText.css';

/**
 * Turns the editor's style sheet into a module, which loads together with the editor. As a style sheet, the first page would
 * link it for every user.
 */
function styleModule(path) {
  const place = resolve(__dirname, '.cache/styles/editor.js');
  const text = JSON.stringify(readFileSync(path, 'utf8'));
  mkdirSync(dirname(place), { recursive: true });
  writeFileSync(place, `document.head.append(Object.assign(document.createElement('style'), { textContent: ${text} }));\n`);
  return place;
}

module.exports = (async () => {
  const { reduceIconFonts } = await import('./scripts/icons.ts');
  // During development the fonts stay complete, because the next change may use any icon.
  const replaced = process.env.NODE_ENV === 'production' ? await reduceIconFonts(__dirname) : new Map();
  const styles = realpathSync(resolve(__dirname, EDITOR_STYLES));
  replaced.set(styles, styleModule(styles));
  const replace = (path) =>
    WINDOW_SIZE.test(path) ? resolve(__dirname, 'src/platform/dimensions.web.ts') : (replaced.get(path) ?? path);

  config.resolver.resolveRequest = (context, name, platform) => {
    const found = context.resolveRequest(context, name, platform);
    if (found.type === 'sourceFile') return { ...found, filePath: replace(found.filePath) };
    if (found.type === 'assetFiles') return { ...found, filePaths: found.filePaths.map(replace) };
    return found;
  };
  return config;
})();
