import { StyleSheet, View } from 'react-native';
import type { PurchaseData } from '@/features/purchase/purchaseData';
import { useInstaller } from '@/features/purchase/useInstaller';
import { type ExpiryTexts, expiryTexts } from '@/features/purchase/warrantyRules';
import { formatDateParts } from '@/lib/dates';
import type { Uuid } from '@/lib/ids';
import { formatPhoneNumber } from '@/lib/phone';
import { fullName } from '@/lib/text';
import { borderBottomStyle, colors, Text } from '@/ui';
import { ConditionCircle } from '../details/ConditionCircle';
import { ItemDetailRow } from '../details/ItemDetailRow';

interface PurchaseFactsProps {
  item: Uuid;
  data: PurchaseData;
}

/** What the user recorded about buying and installing an item, and when its warranties end. */
export const PurchaseFacts = ({ item, data }: PurchaseFactsProps) => (
  <View style={styles.facts}>
    <Store {...data} />
    {data.installation?.installer && <Installer item={item} data={data} />}
    <WarrantyEnd label="ORIGINAL WARRANTY EXP." {...expiryTexts(data, 'manufacturerWarranty')} />
    <WarrantyEnd label="EXTENDED WARRANTY EXP." {...expiryTexts(data, 'extendedWarranty')} />
    {data.purchase?.notes ? (
      <View style={styles.block}>
        <ItemDetailRow label="Notes" value={data.purchase.notes} />
      </View>
    ) : null}
  </View>
);

function Store({ purchase, installation }: PurchaseData) {
  const { store, price, salesTax, shippingFee } = purchase ?? {};
  const { name, location } = store ?? {};
  const purchased = formatDateParts(purchase?.date);
  const installed = formatDateParts(installation?.date);
  const hasAmount = Boolean(price || salesTax || shippingFee);
  const hasDate = Boolean(purchased || installed);
  if (!name && !location && !hasAmount && !hasDate) return null;
  return (
    <View style={styles.block}>
      {name ? (
        <Text kind="probaMediumText" size={20}>
          {name}
        </Text>
      ) : null}
      {location ? <Text color={colors.secondaryText}>{location}</Text> : null}
      <View style={styles.columns}>
        {hasAmount && (
          <View style={styles.column}>
            <Amount label="PRICE" amount={price} />
            <Amount label="TAX" amount={salesTax} />
            <Amount label="SHIPPING" amount={shippingFee} />
          </View>
        )}
        {hasDate && (
          <View style={styles.column}>
            {purchased && <ItemDetailRow label="PURCHASED ON" value={purchased} />}
            {installed && <ItemDetailRow label="INSTALLED ON" value={installed} />}
          </View>
        )}
      </View>
    </View>
  );
}

/** Shows the amount as it is stored, but adds a missing second decimal: "12.5" becomes $12.50. */
const Amount = ({ label, amount }: { label: string; amount: string | null | undefined }) =>
  amount ? <ItemDetailRow label={label} value={`$${amount.replace(/\.\d$/, '$&0')}`} /> : null;

function Installer({ item, data }: PurchaseFactsProps) {
  const { firstName, lastName, companyName, officePhone, mobilePhone, homePhone, otherPhone, iphonePhone } =
    useInstaller(item, data).installer ?? {};
  const name = fullName({ firstName, lastName });
  const phone = officePhone || mobilePhone || homePhone || otherPhone || iphonePhone;
  return (
    <View style={styles.block}>
      <ItemDetailRow
        label="INSTALLED BY"
        value={
          <View style={styles.lines}>
            {name ? <Value text={name} /> : null}
            <View style={styles.company}>
              {companyName ? <Text size={13}>{companyName}</Text> : null}
              {phone ? <Text size={13}>{formatPhoneNumber(phone)}</Text> : null}
            </View>
          </View>
        }
      />
    </View>
  );
}

function WarrantyEnd({ label, value, status }: ExpiryTexts & { label: string }) {
  if (!value && !status) return null;
  return (
    <View style={styles.block}>
      <ItemDetailRow
        label={label}
        value={
          <View style={styles.lines}>
            {value && <Value text={value} />}
            {status && (
              <View style={styles.status}>
                <ConditionCircle condition={status.condition} />
                <Text size={13}>{status.text}</Text>
              </View>
            )}
          </View>
        }
      />
    </View>
  );
}

const Value = ({ text }: { text: string }) => (
  <Text kind="probaMediumText" size={13}>
    {text}
  </Text>
);

const styles = StyleSheet.create({
  facts: { paddingHorizontal: 15 },
  block: { ...borderBottomStyle, paddingVertical: 6 },
  columns: { flexDirection: 'row' },
  column: { flex: 1 },
  lines: { flex: 1, gap: 4 },
  company: { flexDirection: 'row', flexWrap: 'wrap', columnGap: 15 },
  status: { flexDirection: 'row', alignItems: 'center', gap: 8 },
});
