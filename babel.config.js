/** Tests mock animations, so they skip the transforms for native animations, which would double the compile time. */
const FOR_TESTS = { worklets: false, reanimated: false, unstable_transformProfile: 'hermes-stable' };

module.exports = (api) => {
  const isTest = api.env('test');
  return {
    presets: [['babel-preset-expo', isTest ? FOR_TESTS : {}]],
    plugins: isTest ? ['@babel/plugin-transform-dynamic-import'] : [],
  };
};
