// Bundles only those components of react-native-paper that the app imports.
const ONLY_USED = 'react-native-paper/babel';

module.exports = (api) => {
  api.cache.using(() => process.env.NODE_ENV);
  return {
    // Fail on components that the React Compiler can't compile: without it they would render far too often.
    presets: [['babel-preset-expo', { reanimated: false, worklets: false, 'react-compiler': { panicThreshold: 'all_errors' } }]],
    env: {
      // Jest can't run `import()` as it is.
      test: { plugins: ['@babel/plugin-transform-dynamic-import', ONLY_USED] },
      production: { plugins: [ONLY_USED] },
    },
  };
};
