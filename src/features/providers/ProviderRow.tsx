/*
 * Draws one service provider as a row of a list: names on the left, contact lines on the right,
 * and a delete button in front if the caller passes `onDelete`. The button and the pressable
 * content are siblings, so a tap on one does not trigger the other.
 */
import { StyleSheet, View } from 'react-native';
import type { ServiceProvider } from '@/backend';
import { fullName } from '@/lib/text';
import { borderBottomStyle, colors, IconButton, Picture, Text, Touchable } from '@/ui';
import { contactLines } from './contacts';
import { serviceProviderName } from './names';

interface ProviderRowProps {
  provider: ServiceProvider;
  onPress: () => void;
  /** If given, the row has a delete button. */
  onDelete?: () => void;
}

/**
 * The first name line that exists has the medium weight: the company if there is one, otherwise
 * the person, who is set in regular weight below a company. Empty parts give null and take no
 * space. Contact lines serve as their own React keys, so `contactLines` must not return the same
 * text twice for one provider.
 */
export function ProviderRow({ provider, onPress, onDelete }: ProviderRowProps) {
  const { companyName, professionName } = provider;
  const name = fullName(provider);
  return (
    <View style={styles.row}>
      {onDelete && (
        <IconButton
          icon="delete"
          padding={15}
          accessibilityLabel="service-providers-item-delete"
          spokenLabel={`Delete ${serviceProviderName(provider)}`}
          onPress={onDelete}
          style={styles.delete}
        />
      )}
      <Touchable accessibilityLabel="service-providers-item" onPress={onPress} style={styles.content}>
        <View style={styles.names}>
          {companyName ? (
            <Text kind="probaMediumText" size={17} numberOfLines={2}>
              {companyName}
            </Text>
          ) : null}
          {name ? (
            <Text kind={companyName ? 'probaRegularText' : 'probaMediumText'} size={17} numberOfLines={2}>
              {name}
            </Text>
          ) : null}
          {professionName ? (
            <Text size={16} color={colors.secondaryText} numberOfLines={2}>
              {professionName}
            </Text>
          ) : null}
        </View>
        <View style={styles.contacts}>
          {contactLines(provider).map(line => (
            <Text key={line} size={14} color={colors.secondaryText} align="right" numberOfLines={1}>
              {line}
            </Text>
          ))}
        </View>
        <Picture name="arrow-right" />
      </Touchable>
    </View>
  );
}

/**
 * The margin of -15 on the delete button cancels the left margin of 15 on the content, so the
 * names begin right at the button's edge and its padding of 15 forms the gap. The contacts take at
 * most 48% of the width and the names fill the rest, so a long e-mail address is cut to one line
 * instead of squeezing the names out.
 */
const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center' },
  delete: { marginRight: -15, zIndex: 1 },
  content: {
    ...borderBottomStyle,
    flex: 1,
    flexDirection: 'row',
    alignItems: 'center',
    gap: 10,
    marginLeft: 15,
    paddingVertical: 15,
    paddingRight: 15,
  },
  names: { flex: 1, gap: 4 },
  contacts: { maxWidth: '48%', gap: 4 },
});
