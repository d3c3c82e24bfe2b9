module.exports = api => {
  const isWeb = api.caller(caller => caller?.platform === 'web');
  return {
    // Without these two flags, the preset would add the worklets plugin itself, without the options below.
    presets: [['babel-preset-expo', { worklets: false, reanimated: false }]],
    // The plugin adds the code of each animation a second time, as text for the UI thread of phones. Browsers
    // have no such thread, so their build leaves this text out. Other builds must pass no options object: the
    // plugin changes the object with each file, so jest would never find its cached files again.
    plugins: [['react-native-worklets/plugin', isWeb ? { omitNativeOnlyData: true } : undefined]],
  };
};
