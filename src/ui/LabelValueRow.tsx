import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { openUrl } from '@/device/outsideApps';
import { ensureHttpsPrefix } from '@/lib/uri';
import { named } from './named';
import { Text } from './Text';
import { Touchable } from './Touchable';
import { borderBottomStyle, colors } from './theme';

export interface LabelValueRowProps {
  label: string;
  text?: string;
  /** In place of the text. */
  content?: ReactNode;
  accessibilityLabel?: string;
}

export const LabelValueRow = ({ label, text, content, accessibilityLabel }: LabelValueRowProps) => (
  <View style={styles.row} {...named(accessibilityLabel)}>
    <Text kind="bodyMediumText" style={styles.label}>
      {label}
    </Text>
    {content ?? (
      <Text kind="bodyRegularText" size={14} color={colors.secondaryText}>
        {text}
      </Text>
    )}
  </View>
);

export interface LinkRowProps {
  label: string;
  /** A web address, a mail address, or with neither kind a complete link. */
  text?: string | null;
  kind?: 'url' | 'email';
  accessibilityLabel?: string;
}

/** The same look; a tap opens what it names. */
export const LinkRow = ({ label, text, kind, accessibilityLabel }: LinkRowProps) => (
  <Touchable
    role="link"
    accessibilityLabel={accessibilityLabel}
    onPress={() => openUrl(linkOf(text ?? '', kind))}
  >
    <LabelValueRow label={label} text={text ?? ''} />
  </Touchable>
);

function linkOf(text: string, kind: LinkRowProps['kind']) {
  if (kind === 'url') return ensureHttpsPrefix(text);
  return kind === 'email' && !/^mailto:/i.test(text) ? `mailto:${text}` : text;
}

const styles = StyleSheet.create({
  row: { ...borderBottomStyle, paddingVertical: 15 },
  label: { paddingBottom: 6 },
});
