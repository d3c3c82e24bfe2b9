module.exports = api => {
  const isWeb = api.caller(caller => caller?.platform === 'web');
  return {
    // Without these two flags, the preset would add the worklets plugin itself, without the options below.
    presets: [['babel-preset-expo', { worklets: false, reanimated: false }]],
    // The plugin adds the code of each animation a second time, as text for the UI thread of phones. Browsers
    // have no such thread, so the web build omits this text. Other builds must pass `undefined`, not `{}`:
    // the plugin would change this object with each file, and jest would never find its cached files again.
    plugins: [['react-native-worklets/plugin', isWeb ? { omitNativeOnlyData: true } : undefined]],
  };
};
