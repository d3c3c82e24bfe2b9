import 'tsx/cjs'; // lets this file import the app's own TypeScript
import type { ExpoConfig } from 'expo/config';
import { environmentOf, isRendoEnvironment, screenScheme } from './src/config/environments';
import { readSettings } from './src/config/settings';

const env = process.env;
const settings = readSettings(env);
const { name, version, stage } = environmentOf(settings.environment);
const edition = isRendoEnvironment(settings.environment) ? 'rendo' : 'abodely';
const launcher = `./assets/launcher/${edition}`;
/** The app's symbol, white on a transparent background: Android colours it, or puts a colour behind it. */
const sign = `${launcher}/adaptive-icon.png`;
const launcherColor = edition === 'rendo' ? '#E6831F' : '#019EB7';
/**
 * Links to this domain open the app. For "example.app.link" the deep-link service also creates links to
 * "example-alternate.app.link".
 */
const linkDomain = env.BRANCH_DOMAIN;
const linkDomains = linkDomain
  ? [...new Set([linkDomain, linkDomain.replace(/\.(test-)?app\.link$/, '-alternate$&')])]
  : undefined;
const appId = env.APP_ID || `com.example.${edition}`;

// The texts that the user reads when the app asks for a permission.
const camera = `${name} uses the camera to photograph product labels, receipts and your things.`;
const microphone = `${name} records sound with the videos you take of your things.`;
const photos = `${name} lets you add photos from your library to your items.`;
const savePhotos = `${name} saves the photos and videos you take to your library.`;
const location = `${name} uses your location to fill in the address of your home.`;
const biometry = `${name} signs you in with your face.`;
const tracking = 'This helps us understand how people find the app.';

export default {
  name: stage === 'staging' ? `${name} Staging` : name,
  slug: edition,
  scheme: [edition, screenScheme],
  version,
  platforms: ['ios', 'android', 'web'],
  // The app itself locks phones to portrait, so that only tablets rotate.
  orientation: 'default',
  userInterfaceStyle: 'light',
  experiments: { reactCompiler: true },
  icon: `${launcher}/icon.png`,
  web: { bundler: 'metro', favicon: `${launcher}/favicon.png` },
  ios: {
    bundleIdentifier: appId,
    supportsTablet: true,
    appleTeamId: env.APPLE_TEAM_ID,
    googleServicesFile: env.GOOGLE_SERVICE_INFO_PLIST || './native/GoogleService-Info.plist',
    entitlements: { 'com.apple.security.application-groups': [settings.iosAppGroup] },
    config: { usesNonExemptEncryption: false },
    // Lets the app check whether the App Store is installed: a simulator does not have it.
    infoPlist: { LSApplicationQueriesSchemes: ['itms-apps'] },
    // Apple requires a reason for reading the free disk space. expo-file-system does this to check whether a
    // file fits, but its prebuilt version does not declare the reason.
    privacyManifests: {
      NSPrivacyAccessedAPITypes: [
        {
          NSPrivacyAccessedAPIType: 'NSPrivacyAccessedAPICategoryDiskSpace',
          NSPrivacyAccessedAPITypeReasons: ['E174.1'],
        },
      ],
    },
    associatedDomains: linkDomains?.map(domain => `applinks:${domain}`),
  },
  android: {
    package: appId,
    // Libraries add these permissions. The app does not need them, because it uses the system's pickers. The
    // store allows such permissions only for apps such as galleries.
    blockedPermissions: [
      'android.permission.READ_MEDIA_IMAGES',
      'android.permission.READ_MEDIA_VIDEO',
      'android.permission.READ_MEDIA_VISUAL_USER_SELECTED',
      // A library for sensors adds this permission for counting steps, which the app does not do.
      'android.permission.ACTIVITY_RECOGNITION',
    ],
    adaptiveIcon: { foregroundImage: sign, monochromeImage: sign, backgroundColor: launcherColor },
    googleServicesFile: env.GOOGLE_SERVICES_JSON || './native/google-services.json',
    intentFilters: linkDomains
      ? [
          {
            action: 'VIEW',
            autoVerify: true,
            data: linkDomains.map(host => ({ scheme: 'https', host })),
            category: ['BROWSABLE', 'DEFAULT'],
          },
        ]
      : undefined,
  },
  plugins: [
    // Firebase's pods must be static frameworks. Its React Native wrappers must be static libraries instead:
    // as frameworks they would not find React Native's headers.
    [
      'expo-build-properties',
      { ios: { useFrameworks: 'static', forceStaticLinking: ['RNFBApp', 'RNFBAnalytics'] } },
    ],
    // Expo runs these two plugins in reverse order. First `@react-native-firebase/app` copies Firebase's file
    // into the Android project, then our own plugin edits the copy.
    ...(env.GOOGLE_SERVICES_JSON ? [] : ['./native/withAppIdInFirebaseFile.js']),
    ['@react-native-firebase/app', { ios: { disableSPM: true } }],
    '@react-native-firebase/analytics',
    ['@intercom/intercom-react-native', { useManualInit: true }],
    [
      '@config-plugins/react-native-branch',
      { apiKey: env.BRANCH_KEY || 'key_live_placeholder', iosUniversalLinkDomains: linkDomains },
    ],
    // Without a key, the app does not use the deep-link library. But the library's native code would still
    // contact its service at every launch. `branch.json` prevents that.
    ['expo-asset', { assets: settings.hasBranchKey ? [] : ['./native/branch.json'] }],
    '@sentry/react-native',
    '@bacons/apple-targets',
    ['expo-camera', { cameraPermission: camera, microphonePermission: microphone }],
    [
      'expo-image-picker',
      { photosPermission: photos, cameraPermission: camera, microphonePermission: microphone },
    ],
    [
      'expo-media-library',
      { photosPermission: photos, savePhotosPermission: savePhotos, granularPermissions: [] },
    ],
    [
      'expo-location',
      {
        locationWhenInUsePermission: location,
        locationAlwaysPermission: false,
        locationAlwaysAndWhenInUsePermission: false,
        motionUsagePermission: false,
      },
    ],
    ['expo-local-authentication', { faceIDPermission: biometry }],
    ['expo-secure-store', { faceIDPermission: biometry }],
    ['expo-tracking-transparency', { userTrackingPermission: tracking }],
    ['expo-sensors', { motionPermission: false }],
    // Android cuts off what is outside a circle of 192 points. At a width of 150 points the whole image fits.
    [
      'expo-splash-screen',
      { image: `${launcher}/splash.png`, backgroundColor: launcherColor, imageWidth: 150 },
    ],
    ['expo-notifications', { icon: sign, color: launcherColor, defaultChannel: 'default' }],
    'expo-screen-orientation',
    'expo-font',
    'expo-video',
  ],
} satisfies ExpoConfig;
