// The app's `build-settings` in tests: read when loaded, so that a test can load the app as another edition.
exports.__esModule = true;
exports.default = require('./src/config/settings').readSettings(process.env);
