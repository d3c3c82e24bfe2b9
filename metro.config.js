const { execFileSync } = require('node:child_process');
const { createHash } = require('node:crypto');
const fs = require('node:fs');
const path = require('node:path');
const { getDefaultConfig } = require('expo/metro-config');
const { require: requireTs } = require('tsx/cjs/api');

const { readSettings } = requireTs('./src/config/settings.ts', __filename);
const { isRendo } = requireTs('./src/config/environments.ts', __filename);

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

const edition = isRendo(readSettings(process.env).environment) ? 'rendo' : 'abodely';
const modulesOfBuild = {
  'build-settings': writeSettings(),
  // A build holds the pictures of its own edition only.
  'edition-pictures': path.join(__dirname, 'src/ui/pictures/generated', edition, 'index.ts'),
};

const config = getDefaultConfig(__dirname);
config.resolver.resolveRequest = (context, name, platform) =>
  Object.hasOwn(modulesOfBuild, name)
    ? { type: 'sourceFile', filePath: modulesOfBuild[name] }
    : context.resolveRequest(context, name, platform);

module.exports = config;
