import { useEffect, useEffectEvent, useState } from 'react';
import type { Item } from '@/backend';
import { fullName } from '@/lib/text';
import { navigateToRoute, useCloseScreen, useIfOnTop, useRouteParams, useSetRouteParams } from '@/routes';
import { FocusHighlightTextField, PrimaryButton } from '@/ui';
import { AmountField, DateField, NavigationField } from './fields';
import { PurchasePage, WithItemOrLoadingHeader } from './PurchasePage';
import type { PurchaseData } from './purchaseData';
import { useInstaller } from './useInstaller';
import { usePurchaseForm } from './usePurchaseForm';
import { warrantyLengthText } from './warrantyRules';

const title = 'PURCHASE DETAILS';

/**
 * The form for an item's purchase: the store, the dates and the prices. It also leads to the screens for the
 * installer and the warranties.
 */
export function PurchaseEditScreen() {
  const { item } = useRouteParams('purchase-details-edit');
  return (
    <WithItemOrLoadingHeader title={title} uuid={item}>
      {item => <Editor item={item} />}
    </WithItemOrLoadingHeader>
  );
}

function Editor({ item }: { item: Item }) {
  const { form, change, isSaving, save } = usePurchaseForm(item);
  const { purchase, installation } = form;
  const { installer } = useInstaller(item.uuid, form);
  const requestedDate = useRequestedField();
  const [isInLocation, setInLocation] = useState(false);
  const closeScreen = useCloseScreen();
  const ifOnTop = useIfOnTop();

  // Close this form after the save, unless the user has already opened the screen for the installer or a
  // warranty. That screen needs this form, to save what is entered there.
  const submit = () => save(() => ifOnTop(closeScreen));
  const changePurchase = (fields: PurchaseData['purchase']) => change({ purchase: fields });
  const open = (field: keyof typeof screens) => () => navigateToRoute(screens[field], { item: item.uuid });

  return (
    <PurchasePage
      item={item}
      title={title}
      doneLabel="purchase-details-header-done-button"
      onDone={submit}
      isSaving={isSaving}
      buttons={
        <PrimaryButton
          content="DONE"
          accessibilityLabel="purchase-data-main-submit-btn"
          disabled={isSaving}
          onPress={submit}
        />
      }
    >
      <FocusHighlightTextField
        label="STORE NAME"
        accessibilityLabel="purchase-details-edit-store-name-input"
        value={purchase?.store?.name}
        onChangeText={name => changePurchase({ store: { name } })}
      />
      <FocusHighlightTextField
        label="STORE LOCATION"
        accessibilityLabel="purchase-details-edit-store-location-input"
        description={isInLocation ? 'Such as the town or chainstore number' : undefined}
        value={purchase?.store?.location}
        onChangeText={location => changePurchase({ store: { location } })}
        onFocus={() => setInLocation(true)}
        onBlur={() => setInLocation(false)}
      />
      <DateField
        label="PURCHASE DATE"
        accessibilityLabel="purchase-details-edit-purchase-date-input"
        optional
        opensPicker={requestedDate === 'purchaseDate'}
        date={purchase?.date}
        onChange={date => changePurchase({ date })}
      />
      <AmountField
        label="PURCHASE PRICE"
        accessibilityLabel="purchase-details-edit-purchase-price-input"
        value={purchase?.price}
        onChangeText={price => changePurchase({ price })}
      />
      <AmountField
        label="SALES TAX"
        accessibilityLabel="purchase-details-edit-sales-tax-input"
        value={purchase?.salesTax}
        onChangeText={salesTax => changePurchase({ salesTax })}
      />
      <AmountField
        label="SHIPPING"
        accessibilityLabel="purchase-details-edit-shipping-input"
        value={purchase?.shippingFee}
        onChangeText={shippingFee => changePurchase({ shippingFee })}
      />
      <DateField
        label="INSTALLATION DATE"
        accessibilityLabel="purchase-details-edit-installation-date-input"
        optional
        opensPicker={requestedDate === 'installationDate'}
        date={installation?.date}
        onChange={date => change({ installation: { date } })}
      />
      <NavigationField
        label="INSTALLER"
        accessibilityLabel="purchase-details-edit-installer-input"
        value={installer?.companyName || fullName(installer ?? {}) || installer?.website || ''}
        onPress={open('installer')}
      />
      <NavigationField
        label="MANUFACTURER WARRANTY"
        accessibilityLabel="purchase-details-edit-manufacturer-warranty-input"
        value={warrantyLengthText(form.manufacturerWarranty)}
        onPress={open('manufacturerWarranty')}
      />
      <NavigationField
        label="EXTENDED WARRANTY"
        accessibilityLabel="purchase-details-edit-extended-warranty-input"
        value={warrantyLengthText(form.extendedWarranty)}
        onPress={open('extendedWarranty')}
      />
      <FocusHighlightTextField
        label="NOTES"
        accessibilityLabel="purchase-details-edit-notes-input"
        optional
        multiline
        value={purchase?.notes}
        onChangeText={notes => changePurchase({ notes })}
      />
    </PurchasePage>
  );
}

/** The fields that have a screen of their own. */
const screens = {
  installer: 'pick-service-provider',
  manufacturerWarranty: 'manufacturer-warranty',
  extendedWarranty: 'extended-warranty',
} as const;

/**
 * If the user tapped a certain field on the item's screen, `fieldKey` names that field. For an installer or a
 * warranty, this hook opens the screen on which it is edited. For a date, the hook waits until the form has
 * slid in, and returns the field's name. The form then opens the date picker of that field.
 */
function useRequestedField() {
  const { item, fieldKey } = useRouteParams('purchase-details-edit');
  const setParams = useSetRouteParams<'purchase-details-edit'>();
  const [date, setDate] = useState<'purchaseDate' | 'installationDate'>();
  const openField = useEffectEvent(() => {
    if (!fieldKey) return;
    // Clear the parameter. Otherwise the field would open again if the user reloads the page in a browser.
    setParams({ fieldKey: undefined });
    if (fieldKey === 'purchaseDate' || fieldKey === 'installationDate')
      setTimeout(() => setDate(fieldKey), 500);
    else if (Object.hasOwn(screens, fieldKey)) navigateToRoute(screens[fieldKey], { item });
  });
  useEffect(() => openField(), []);
  return date;
}
