const { execFileSync } = require('node:child_process');
const { createHash } = require('node:crypto');
const fs = require('node:fs');
const path = require('node:path');
const { getDefaultConfig } = require('expo/metro-config');
const { require: requireTs } = require('tsx/cjs/api');

const { readSettings } = requireTs('./src/config/settings.ts', __filename);
const { isRendoEnvironment } = requireTs('./src/config/environments.ts', __filename);

/**
 * The app imports its settings as `build-settings`. They lie in a file named after their content, so that
 * Metro's cache never serves the settings of another build, and all other modules stay cached.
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
  // A build holds the pictures of its own edition only.
  'edition-pictures': path.join(__dirname, 'src/ui/pictures/generated', edition, 'index.ts'),
};

/**
 * `src/device/native` learns that a native part is missing because loading its package throws. So these load
 * whole: put off, the error would come at the first use, where nothing catches it.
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

/** Metro takes no patterns here, only paths. */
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
// A module runs when something of it is first used, not at launch. docs/architecture.md tells the trap in that.
config.transformer.getTransformOptions = async () => ({
  transform: { experimentalImportSupport: true, inlineRequires: { blockList: filesOf(optionalPackages) } },
});

module.exports = config;
