module.exports = (api) => {
  api.cache.using(() => process.env.NODE_ENV);
  return {
    presets: [['babel-preset-expo', { reanimated: false, worklets: false }]],
    // Jest loads no modules of its own accord.
    env: { test: { plugins: ['@babel/plugin-transform-dynamic-import'] } },
  };
};
