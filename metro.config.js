const { execFileSync } = require('node:child_process');
const { createHash } = require('node:crypto');
const fs = require('node:fs');
const path = require('node:path');
const { getDefaultConfig } = require('expo/metro-config');
const { require: requireTs } = require('tsx/cjs/api');

const { readSettings } = requireTs('./src/config/settings.ts', __filename);
const { isRendoEnvironment } = requireTs('./src/config/environments.ts', __filename);

/**
 * Writes the file that the app imports as `build-settings`. The file is named after a hash of its content, so
 * that Metro's cache never returns the settings of another build.
 */
function writeSettings() {
  const code = `export default ${JSON.stringify(readSettings(process.env, sourceRevision()))};\n`;
  const name = `${createHash('sha1').update(code).digest('hex').slice(0, 12)}.js`;
  const file = path.join(__dirname, '.expo', 'build-settings', name);
  fs.mkdirSync(path.dirname(file), { recursive: true });
  fs.writeFileSync(file, code);
  return file;
}

function sourceRevision() {
  try {
    return execFileSync('git', ['rev-parse', 'HEAD'], {
      cwd: __dirname,
      encoding: 'utf8',
      stdio: 'pipe',
    }).trim();
  } catch {
    return undefined; // not a git checkout
  }
}

const edition = isRendoEnvironment(readSettings(process.env).environment) ? 'rendo' : 'abodely';
const modulesOfBuild = {
  'build-settings': writeSettings(),
  // A build contains only the pictures of its own edition, Abodely or Rendo.
  'edition-pictures': path.join(__dirname, 'src/ui/pictures/generated', edition, 'index.ts'),
};

/**
 * Some builds lack the native code of these packages. Importing such a package then throws an error, which
 * `src/device/native` catches. This works only if all modules of the package run at the import. So the option
 * `inlineRequires` below, which delays modules until their first use, must not apply to these packages.
 */
const optionalPackages = [
  '@bacons/apple-targets',
  '@intercom/intercom-react-native',
  '@react-native-firebase/analytics',
  '@react-native-firebase/app',
  'expo-notifications',
  'expo-tracking-transparency',
  'react-native-branch',
  'react-native-nitro-image',
  'react-native-nitro-modules',
  'react-native-share',
  'react-native-vision-camera',
  'react-native-volume-manager',
];

/** Lists every file of these packages, because Metro's `blockList` accepts only paths, not patterns. */
function filesOf(packages) {
  const files = packages.flatMap(name => {
    const folder = path.join(__dirname, 'node_modules', name);
    return fs.readdirSync(folder, { recursive: true }).map(file => path.join(folder, file));
  });
  return Object.fromEntries(files.map(file => [file, true]));
}

const config = getDefaultConfig(__dirname);
config.resolver.resolveRequest = (context, name, platform) =>
  Object.hasOwn(modulesOfBuild, name)
    ? { type: 'sourceFile', filePath: modulesOfBuild[name] }
    : context.resolveRequest(context, name, platform);
// A module runs when one of its exports is first used, not at launch. For traps see docs/architecture.md.
config.transformer.getTransformOptions = async () => ({
  transform: { experimentalImportSupport: true, inlineRequires: { blockList: filesOf(optionalPackages) } },
});

module.exports = config;
