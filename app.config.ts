import 'tsx/cjs'; // lets this file import the app's own TypeScript
import type { ExpoConfig } from 'expo/config';
import { environmentOf, isRendoEnvironment, screenScheme } from './src/config/environments';
import { readSettings } from './src/config/settings';

const env = process.env;
const settings = readSettings(env);
const { name, version, stage } = environmentOf(settings.environment);
const edition = isRendoEnvironment(settings.environment) ? 'rendo' : 'abodely';
const launcher = `./assets/launcher/${edition}`;
/** White on nothing, for the systems to colour. */
const sign = `${launcher}/adaptive-icon.png`;
const launcherColor = edition === 'rendo' ? '#E6831F' : '#019EB7';
/** Whose links open the app, such as "example.app.link". The deep-link service keeps a second one beside it. */
const linkDomain = env.BRANCH_DOMAIN;
const linkDomains = linkDomain
  ? [...new Set([linkDomain, linkDomain.replace(/\.(test-)?app\.link$/, '-alternate$&')])]
  : undefined;
const appId = env.APP_ID || `com.example.${edition}`;

// What people read when the app asks for a permission.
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
  // Phones are locked to portrait by the app itself; tablets turn.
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
    // Lets the app find out whether there is an App Store.
    infoPlist: { LSApplicationQueriesSchemes: ['itms-apps'] },
    // The files' library reads it to see whether a file fits, and its prebuilt form brings no manifest along.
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
    // Libraries bring them. The system's pickers need none, and the store allows them only to galleries and the like.
    blockedPermissions: [
      'android.permission.READ_MEDIA_IMAGES',
      'android.permission.READ_MEDIA_VIDEO',
      'android.permission.READ_MEDIA_VISUAL_USER_SELECTED',
      // Nothing counts steps.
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
    // Firebase's pods need static frameworks; its wrappers find React Native's headers only as plain libraries.
    [
      'expo-build-properties',
      { ios: { useFrameworks: 'static', forceStaticLinking: ['RNFBApp', 'RNFBAnalytics'] } },
    ],
    // Runs after the plugin below it, which copies the file.
    ...(env.GOOGLE_SERVICES_JSON ? [] : ['./native/withAppIdInFirebaseFile.js']),
    ['@react-native-firebase/app', { ios: { disableSPM: true } }],
    '@react-native-firebase/analytics',
    ['@intercom/intercom-react-native', { useManualInit: true }],
    [
      '@config-plugins/react-native-branch',
      { apiKey: env.BRANCH_KEY || 'key_live_placeholder', iosUniversalLinkDomains: linkDomains },
    ],
    // Its native part calls the service at launch. This file has it wait for the app, which never asks without a key.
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
    // Android shows the picture in a circle of 192 points: its corners have to lie inside.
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
