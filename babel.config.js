module.exports = api => {
  const isWeb = api.caller(caller => caller?.platform === 'web');
  return {
    // The preset would add the worklets' plugin itself, but takes no options for it.
    presets: [['babel-preset-expo', { worklets: false, reanimated: false }]],
    // Phones get each animation a second time, as text for their UI thread. A browser has no such thread.
    // Elsewhere no options: the plugin writes into them at each file, and jest would never find its cache again.
    plugins: [['react-native-worklets/plugin', isWeb ? { omitNativeOnlyData: true } : undefined]],
  };
};
