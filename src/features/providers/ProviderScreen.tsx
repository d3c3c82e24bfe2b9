/*
 * Loads one provider through `WithProvider` and shows only the details that are filled in. The
 * home comes from the route or, failing that, is the one the app shows. Where the provider's
 * e-mail address equals that of the user's professional profile, both edit buttons lead to the
 * profile form instead of the provider form.
 */
import { StyleSheet, View } from 'react-native';
import type { ServiceProvider } from '@/backend';
import type { Uuid } from '@/lib/ids';
import { fullName } from '@/lib/text';
import { navigateToRoute, useRouteParams } from '@/routes';
import { useSub } from '@/store';
import {
  borderBottomStyle,
  colors,
  IconButton,
  LabelValueRow,
  LinkRow,
  PhoneRow,
  PrimaryButton,
  ScreenHeader,
  ScrollPage,
  Text,
} from '@/ui';
import { ensureHttpPrefix, extractEmailAddress } from './contacts';
import { professionAndCompany } from './names';
import { phoneFields } from './rules';
import { WithProvider } from './WithProvider';

const title = 'SERVICE PROVIDER DETAILS';

/** The contact details of one service provider, with links to call, write an e-mail or open the website. */
export function ProviderScreen() {
  const shown = useSub('shown-property')?.uuid;
  // The default applies only if the route has no `home`. `ProvidersScreen` may pass an undefined
  // one, which then becomes the shown home too; if no home is shown either, `home` stays
  // undefined.
  const { home = shown, provider: id } = useRouteParams('service-provider');
  return (
    <View style={styles.screen}>
      <WithProvider home={home} id={id} title={title}>
        {provider => <Details home={home} provider={provider} />}
      </WithProvider>
    </View>
  );
}

function Details({ home, provider }: { home: Uuid | undefined; provider: ServiceProvider }) {
  const { id, email, website, note, readOnly } = provider;
  const ownEmail = useSub('pro-profile').email;
  // The check for an empty address comes first because two missing addresses would also be equal,
  // and a provider without e-mail would pass for the user's own profile. The comparison is exact,
  // so a difference in capitals is enough to make them differ.
  const isOwnProfile = !!email && email === ownEmail;
  // Shared by the pencil in the header and the button at the bottom. The profile form is opened
  // without parameters, whereas the provider form needs the home and the id.
  const edit = () =>
    isOwnProfile
      ? navigateToRoute('pro-portal-form')
      : navigateToRoute('service-provider-edit', { home, provider: id });

  // The two buttons test `readOnly` differently. The pencil needs exactly false, while the button
  // for the own profile also appears if the value is undefined.
  return (
    <>
      <ScreenHeader
        title={title}
        right={
          readOnly === false ? (
            <IconButton icon="nav-edit" accessibilityLabel="service-provider-button-edit" onPress={edit} />
          ) : null
        }
      />
      <ScrollPage>
        <Summary provider={provider} />
        {phoneFields.map(({ field, label }) =>
          provider[field] ? <PhoneRow key={field} label={label} number={provider[field]} canText /> : null,
        )}
        {email ? (
          <LinkRow label="Email" kind="email" text={email} address={extractEmailAddress(email)} />
        ) : null}
        {website ? <LinkRow label="Website" text={website} address={ensureHttpPrefix(website)} /> : null}
        {note ? <LabelValueRow label="Notes" text={note} /> : null}
        {isOwnProfile && !readOnly && (
          <PrimaryButton
            content="EDIT PROFESSIONAL PROFILE"
            accessibilityLabel="pro-portal-form-save-profile"
            onPress={edit}
            style={styles.button}
          />
        )}
      </ScrollPage>
    </>
  );
}

/**
 * The trade line moves up when there is no name: it then takes the name's size of 22 and the ink
 * colour. Below a name it has size 16 and the secondary colour. With neither, only the empty
 * padded block with its border remains.
 */
function Summary({ provider }: { provider: ServiceProvider }) {
  const [name, trade] = [fullName(provider), professionAndCompany(provider)];
  return (
    <View style={styles.summary}>
      {name ? (
        <Text kind="probaMediumText" size={22}>
          {name}
        </Text>
      ) : null}
      {trade ? (
        <Text size={name ? 16 : 22} color={name ? colors.secondaryText : colors.ink}>
          {trade}
        </Text>
      ) : null}
    </View>
  );
}

const styles = StyleSheet.create({
  screen: { flex: 1, backgroundColor: colors.ground },
  summary: { ...borderBottomStyle, paddingVertical: 25, gap: 6 },
  button: { marginTop: 25 },
});
