const { readFileSync, writeFileSync } = require('node:fs');
const { withDangerousMod } = require('expo/config-plugins');

/** Android's build stops when Firebase's file does not name the app. The one in this folder is of no project anyway. */
module.exports = config =>
  withDangerousMod(config, [
    'android',
    mod => {
      const file = `${mod.modRequest.platformProjectRoot}/app/google-services.json`;
      const text = readFileSync(file, 'utf8').replace('com.example.placeholder', config.android.package);
      writeFileSync(file, text);
      return mod;
    },
  ]);
