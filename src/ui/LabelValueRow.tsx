import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { composeTextMessage, openUrl, startPhoneCall } from '@/device/outsideApps';
import { formatPhoneNumber } from '@/lib/phone';
import { ensureHttpsPrefix } from '@/lib/uri';
import { IconButton } from './IconButton';
import { labelProps } from './labelProps';
import { Text } from './Text';
import { Touchable } from './Touchable';
import { borderBottomStyle, colors } from './theme';

export interface LabelValueRowProps {
  label: string;
  text?: string;
  /** Shown in place of `text`. */
  content?: ReactNode;
  /** Buttons at the end of the row. */
  right?: ReactNode;
  accessibilityLabel?: string;
}

export const LabelValueRow = ({ label, text, content, right, accessibilityLabel }: LabelValueRowProps) => (
  <View style={styles.row} {...labelProps(accessibilityLabel)}>
    <View style={styles.texts}>
      <Text kind="bodyMediumText" style={styles.label}>
        {label}
      </Text>
      {content ??
        (text ? (
          <Text kind="bodyRegularText" size={14} color={colors.secondaryText}>
            {text}
          </Text>
        ) : null)}
    </View>
    {right}
  </View>
);

export interface LinkRowProps {
  label: string;
  text?: string | null;
  /** The web address or e-mail address that a tap opens. By default, it is `text`. */
  address?: string | null;
  /** Completes the address: `url` adds a missing "https://", `email` a missing "mailto:". */
  kind?: 'url' | 'email';
  accessibilityLabel?: string;
}

/**
 * Looks like a `LabelValueRow`. A tap opens the website, or a new e-mail. Without an address, nothing can be
 * tapped.
 */
export function LinkRow({ label, text, address = text, kind, accessibilityLabel }: LinkRowProps) {
  const target = address?.trim();
  if (!target)
    return <LabelValueRow label={label} text={text ?? ''} accessibilityLabel={accessibilityLabel} />;
  return (
    <Touchable
      role="link"
      accessibilityLabel={accessibilityLabel}
      onPress={() => openUrl(linkOf(target, kind))}
    >
      <LabelValueRow label={label} text={text ?? ''} />
    </Touchable>
  );
}

function linkOf(text: string, kind: LinkRowProps['kind']) {
  if (kind === 'url') return ensureHttpsPrefix(text);
  return kind === 'email' && !/^mailto:/i.test(text) ? `mailto:${text}` : text;
}

export interface PhoneRowProps {
  label: string;
  /** The number as stored. The buttons use it unchanged, but the row shows only its digits, in groups. */
  number?: string | null;
  canText?: boolean;
  accessibilityLabel?: string;
}

/**
 * A phone number with buttons to call it and, with `canText`, to send a text message. Without a number, there
 * are no buttons.
 */
export const PhoneRow = ({ label, number, canText, accessibilityLabel }: PhoneRowProps) => (
  <LabelValueRow
    label={label}
    text={formatPhoneNumber(number)}
    accessibilityLabel={accessibilityLabel}
    right={
      number ? (
        <>
          <IconButton
            icon="call"
            padding={10}
            accessibilityLabel={`Call ${label}`}
            onPress={() => startPhoneCall({ number })}
          />
          {canText && (
            <IconButton
              icon="sms"
              padding={10}
              accessibilityLabel={`Text ${label}`}
              onPress={() => composeTextMessage({ number })}
            />
          )}
        </>
      ) : null
    }
  />
);

const styles = StyleSheet.create({
  row: { ...borderBottomStyle, paddingVertical: 15, flexDirection: 'row', alignItems: 'center', gap: 4 },
  texts: { flex: 1 },
  label: { paddingBottom: 6 },
});
