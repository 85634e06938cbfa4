/** Tests play animations and run on Node itself: half of the work on each file is for phones only. */
const FOR_TESTS = { worklets: false, reanimated: false, unstable_transformProfile: 'hermes-stable' };

module.exports = (api) => {
  const isTest = api.env('test');
  return {
    presets: [['babel-preset-expo', isTest ? FOR_TESTS : {}]],
    plugins: isTest ? ['@babel/plugin-transform-dynamic-import'] : [],
  };
};
