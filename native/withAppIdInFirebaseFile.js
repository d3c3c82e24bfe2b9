const { readFileSync, writeFileSync } = require('node:fs');
const { withDangerousMod } = require('expo/config-plugins');

/**
 * Our google-services.json is only a placeholder for Firebase's settings. This plugin writes the app's id
 * into the copy in the Android project, because the build fails without the id.
 */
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
