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
  /** In place of the text. */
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
      {content ?? (
        <Text kind="bodyRegularText" size={14} color={colors.secondaryText}>
          {text}
        </Text>
      )}
    </View>
    {right}
  </View>
);

export interface LinkRowProps {
  label: string;
  /** A web address, a mail address, or with neither kind a complete link. */
  text?: string | null;
  /** What is opened, where that is not the text as it shows. */
  address?: string | null;
  kind?: 'url' | 'email';
  accessibilityLabel?: string;
}

/** The same look; a tap opens what it names. An empty one opens nothing. */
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
  /** As stored, and so it is dialled: the grouped digits that show have lost the "+" of a foreign number. */
  number?: string | null;
  canText?: boolean;
  accessibilityLabel?: string;
}

/** A phone number with the buttons to call it and to write to it. An empty one has none. */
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
