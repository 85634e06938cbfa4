/** Tests mock animations, so they skip Babel's transforms for animations. These would double the compile time. */
const FOR_TESTS = { worklets: false, reanimated: false, unstable_transformProfile: 'hermes-stable' };

module.exports = (api) => {
  const isTest = api.env('test');
  return {
    presets: [['babel-preset-expo', isTest ? FOR_TESTS : {}]],
    plugins: isTest ? ['@babel/plugin-transform-dynamic-import'] : [],
  };
};
