module.exports = (api) => {
  api.cache.using(() => process.env.NODE_ENV);
  return {
    presets: [['babel-preset-expo', { reanimated: false, worklets: false }]],
    env: {
      // Jest loads no modules of its own accord.
      test: { plugins: ['@babel/plugin-transform-dynamic-import'] },
      // Takes from the kit only what the app uses.
      production: { plugins: ['react-native-paper/babel'] },
    },
  };
};
