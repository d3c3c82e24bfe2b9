const { readFileSync, writeFileSync } = require('node:fs');
const { withDangerousMod } = require('expo/config-plugins');

/**
 * Writes the app's id into the copy of google-services.json, our placeholder for Firebase's settings. The
 * Android build fails if this file does not contain the id of the app.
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
