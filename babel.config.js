// Takes from the kit only what the app uses.
const ONLY_USED = 'react-native-paper/babel';

module.exports = (api) => {
  api.cache.using(() => process.env.NODE_ENV);
  return {
    // What the compiler can't take up would be drawn anew each time: better no bundle.
    presets: [['babel-preset-expo', { reanimated: false, worklets: false, 'react-compiler': { panicThreshold: 'all_errors' } }]],
    env: {
      // Jest loads no modules of its own accord.
      test: { plugins: ['@babel/plugin-transform-dynamic-import', ONLY_USED] },
      production: { plugins: [ONLY_USED] },
    },
  };
};
