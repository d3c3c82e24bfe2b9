/*
 * Loads `@/config` afresh for a named environment and compares the values it derives on loading,
 * such as release names, offers and links. An unknown id makes the loading itself throw.
 */
import { inEnvironment } from '../inEnvironment';

/**
 * The `require` has to run inside the callback: the config computes its values once, when it
 * loads, so a normal import at the top would fix them before the environment is chosen.
 */
const configOf = (id: string) => inEnvironment(id, () => require('@/config') as typeof import('@/config'));

test('the environment id decides the edition and stage of a build', () => {
  const rendo = configOf('rendo-production');
  expect(rendo).toMatchObject({
    isRendoEdition: true,
    editionName: 'Rendo',
    buildRelease: '1.36-production',
  });
  expect(rendo.offers).toMatchObject({ supportChat: false, proPortal: false, promos: true });
  expect(rendo.editionGradient[0]).toBe('#FFEB74');
  expect(rendo.editionLink('nameplate-help')).toBeUndefined();

  const staging = configOf('abodely-staging');
  expect(staging).toMatchObject({
    isRendoEdition: false,
    buildAppName: 'The Abodely App',
    buildVersion: '4.16',
  });
  expect(staging.buildReleaseShort).toMatch(/^4\.16-staging-[0-9a-f]{6}$/);
  expect(staging.configValue('name')).toBe('staging');
  expect(staging.configValue('graphql-endpoint')).toBe(
    `${staging.configValue('api-url')}/graphql/2022-06-06`,
  );
});

test('a build for an unknown environment fails', () => {
  expect(() => configOf('abodely-moon')).toThrow('Config not found: :abodely-moon');
});
