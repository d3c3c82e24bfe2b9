/**
 * The four environments a build can be made for. This file must not import anything, because Metro and Expo
 * also read it during a build.
 */

const features = {
  'disable-asset-search': true,
  'disable-intercom': false,
  'disable-model-fuzzy-match': false,
  'disable-pro-portal': false,
  // The text of a question contains the e-mail address of the user who asks, and other owners can read the
  // text. Keep this off until the backend has a separate field for the address.
  'enable-ask-question': false,
  'enable-bar-code-reader': true,
  'enable-maintenance-tasks': true,
  'movable-cards': true,
};
const abodely = { app: 'abodely', name: 'Abodely', features };
const rendo = {
  app: 'abodely',
  name: 'Rendo',
  appName: 'The Rendo App',
  version: '1.36',
  features: { ...features, 'disable-intercom': true, 'disable-pro-portal': true },
};

export const environments = {
  'abodely-production': { ...abodely, appName: 'Abodely', version: '4.16.1', stage: 'production' },
  'abodely-staging': { ...abodely, appName: 'The Abodely App', version: '4.16', stage: 'staging' },
  'rendo-production': { ...rendo, stage: 'production' },
  'rendo-staging': { ...rendo, stage: 'staging' },
} as const;

export type EnvironmentId = keyof typeof environments;
type Environment = (typeof environments)[EnvironmentId];

/** Throws for an unknown environment. This stops the build, or the launch of the app. */
export function environmentOf(id: string): Environment {
  if (!Object.hasOwn(environments, id)) throw new Error(`Config not found: :${id}`);
  return environments[id as EnvironmentId];
}

/** The URL scheme of links to an item, in both editions. */
export const screenScheme = 'duvodadad';

export const isRendoEnvironment = (id: string): boolean => id.startsWith('rendo');
