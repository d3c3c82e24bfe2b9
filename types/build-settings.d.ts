/** The settings this build was made with: Metro puts them in, see metro.config.js. */
declare module 'build-settings' {
  const settings: import('../src/config/settings').BuildSettings;
  export default settings;
}
