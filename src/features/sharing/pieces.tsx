/** Components that the screens for sharing and transferring a home have in common. */
import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import type { ListedProperty, PropertyAccess } from '@/backend';
import { addressLines } from '@/features/properties/names';
import { colors, FormScrollView, RadioCircle, ShadowCard, Text } from '@/ui';
import { type AccessType, accessTypeNames, memberName } from './accessTypes';

/** The layout of the screens for sharing and transferring a home: sections, and buttons at the bottom. */
export function SharingPage({ children, buttons }: { children: ReactNode; buttons: ReactNode }) {
  // The bottom inset is added to the usual 15, so an inset of 34 gives a padding of 49, and the
  // last button stays clear of the system's area at the screen edge.
  const { bottom } = useSafeAreaInsets();
  return (
    <FormScrollView
      style={styles.page}
      contentContainerStyle={[styles.content, { paddingBottom: 15 + bottom }]}
    >
      {children}
      <View style={styles.buttons}>{buttons}</View>
    </FormScrollView>
  );
}

export const Section = ({ label, children }: { label: string; children: ReactNode }) => (
  <View>
    <Text kind="sectionLabelText" role="heading">
      {label}
    </Text>
    {children}
  </View>
);

/** A card with a name in capitals above some lines of text. Empty texts are left out. */
export const NameCard = ({ name, lines }: { name?: string | null; lines: (string | null | undefined)[] }) => (
  <ShadowCard style={styles.card}>
    {name ? (
      <Text kind="displaySemiboldText" style={styles.name}>
        {name.toUpperCase()}
      </Text>
    ) : null}
    <Text kind="displayLightText" style={styles.lines}>
      {lines.filter(Boolean).join('\n')}
    </Text>
  </ShadowCard>
);

/**
 * Either line may be missing from the address; NameCard filters it out, so no blank row appears.
 */
export function HomeSection({ home }: { home: ListedProperty }) {
  const { street, town } = addressLines(home.address);
  return (
    <Section label="PROPERTY">
      <NameCard name={home.nickname} lines={[street, town]} />
    </Section>
  );
}

/**
 * The cast only satisfies the type checker. For an owner, or a type the app doesn't know, the
 * lookup gives undefined and NameCard drops the line, which leaves just the e-mail address.
 */
export const MemberSection = ({ label, member }: { label: string; member: PropertyAccess }) => (
  <Section label={label}>
    <NameCard
      name={memberName(member)}
      lines={[member.recipientEmail, accessTypeNames[member.shareType as AccessType]]}
    />
  </Section>
);

/**
 * Keeps no state of its own: a press only reports the choice, and the circle moves once the parent
 * passes the new value back.
 */
export const AccessTypeChoice = ({
  value,
  onChange,
}: {
  value: AccessType;
  onChange: (share: AccessType) => void;
}) => (
  <View role="radiogroup" style={styles.choice}>
    {(['full_access', 'read_only'] as const).map(share => (
      <RadioCircle
        key={share}
        label={accessTypeNames[share]}
        isActive={share === value}
        onPress={() => onChange(share)}
      />
    ))}
  </View>
);

/**
 * Starts the sentence with the given name, so callers must supply a fallback for an empty one.
 */
export const invitationNotice = (firstName: string) =>
  `${firstName} will receive an email with an invitation to add the property to an existing or new account.`;

/**
 * `flexGrow: 1` stretches short content to the full height, and the automatic top margin of
 * `buttons` takes up the spare room. Together they hold the buttons at the bottom of a short page,
 * while on a long page they scroll after the sections.
 */
const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: colors.ground },
  content: { flexGrow: 1, padding: 15, paddingTop: 20, gap: 25 },
  buttons: { marginTop: 'auto', gap: 10 },
  card: { marginTop: 15 },
  name: { marginBottom: 6 },
  lines: { lineHeight: 21 },
  choice: { gap: 20 },
});
