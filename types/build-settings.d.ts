/** The settings of this build. Metro adds this module to the bundle, see metro.config.js. */
declare module 'build-settings' {
  const settings: import('../src/config/settings').BuildSettings;
  export default settings;
}
