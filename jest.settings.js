// The module `build-settings` in tests. It reads the environment when it is loaded, so that a test can load
// the app as another edition.
exports.__esModule = true;
exports.default = require('./src/config/settings').readSettings(process.env);
