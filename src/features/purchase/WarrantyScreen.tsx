/*
 * Edits one warranty of an item, the manufacturer's or the extended one, with the same form. Edits
 * go through `change` into the form data, from which the fields are then drawn again. DONE checks
 * that the start date needed by the chosen basis is known, and only then saves and closes. If the
 * date is missing, the screen stays open and either marks the date field or asks for the
 * manufacturer warranty.
 */
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import type { Item } from '@/backend';
import { replaceSteps, useCloseScreen, useRouteParams } from '@/routes';
import {
  FocusHighlightTextField,
  PrimaryButton,
  PromptModal,
  RadioCircle,
  SecondaryButton,
  Text,
  useFormFields,
} from '@/ui';
import { DurationField } from './DurationField';
import { AmountField, DateField, ReadOnlyField } from './fields';
import { PurchasePage, WithItemOrLoadingHeader } from './PurchasePage';
import { defaultDuration, type WarrantyName } from './purchaseData';
import { usePurchaseForm } from './usePurchaseForm';
import {
  basisDate,
  basisDateChange,
  basisLabels,
  cannotFollowLifetimeText,
  type EnteredWarranty,
  lacksStartDate,
  type WarrantyBasis,
  warrantyBasisOf,
  warrantyLengthText,
} from './warrantyRules';

export const ManufacturerWarrantyScreen = () => <WarrantyScreen name="manufacturerWarranty" />;
export const ExtendedWarrantyScreen = () => <WarrantyScreen name="extendedWarranty" />;

function WarrantyScreen({ name }: { name: WarrantyName }) {
  // Both routes have an `item` parameter, so one call serves whichever of them is open.
  const { item } = useRouteParams('manufacturer-warranty', 'extended-warranty');
  return (
    <WithItemOrLoadingHeader title={kinds[name].title} uuid={item}>
      {item => <WarrantyForm item={item} name={name} />}
    </WithItemOrLoadingHeader>
  );
}

/**
 * A component of its own, because `usePurchaseForm` needs the loaded item and a hook can't be
 * called inside the render function above.
 */
function WarrantyForm({ item, name }: { item: Item; name: WarrantyName }) {
  const { form, change, save } = usePurchaseForm(item);
  const warranty: EnteredWarranty | null | undefined = form[name];
  const basis = warrantyBasisOf(warranty);
  const kind = kinds[name];
  const isExtended = name === 'extendedWarranty';
  /** Which start date was missing when the user tapped DONE: `fromPurchase` means the purchase date. */
  const [missingBasis, setMissingBasis] = useState<WarrantyBasis>();
  const closeQuestion = () => setMissingBasis(undefined);
  // A lifetime warranty has no end that another could follow. The prompt then only explains this
  // and closes, and the user has to choose another basis.
  const isOtherForLife = form.manufacturerWarranty?.isForLife;
  // `scrollTo` in `submit` relies on both refs: `pageRef` on the scroll view and the `holderRef`
  // of `date` on the date field.
  const { pageRef, fields } = useFormFields<'date'>();
  const closeScreen = useCloseScreen();

  // Hands over just the changed fields, not the whole warranty. Each field is merged separately,
  // so the values that another member enters in the other fields survive.
  const changeWarranty = (changed: EnteredWarranty) => change({ [name]: changed });

  // Serves the DONE button in the header as well as the one below the fields.
  function submit() {
    if (lacksStartDate(form, name)) {
      fields.scrollTo('date');
      // Ends before the save. With `fromExpiration` this opens the prompt, with another basis it
      // marks the date field. As the basis itself is kept and not just a flag, an error for
      // `fromPurchase` disappears when the user switches to `fromInstallation`, whose date was not
      // asked for.
      return setMissingBasis(basis);
    }
    // Closes without waiting for the save. If the save fails, the purchase form below still has the changes.
    save(() => {}, name);
    closeScreen();
  }
  function turnToManufacturer() {
    // If no duration was chosen, the field suggests one. By tapping DONE, the user has accepted that
    // duration.
    if (warranty?.duration?.value == null) changeWarranty({ duration: defaultDuration, isForLife: false });
    // Nothing is saved on this path, as the extended warranty still has no start. What was entered
    // stays in the form while the user fills in the other warranty.
    replaceSteps(['extended-warranty'], 'manufacturer-warranty', { item: item.uuid });
  }
  function clear() {
    // Both fields go together because they are stored as one change, `length`. A null duration
    // without a lifetime makes that change null. The provider, the notes and the prices are left
    // as they are.
    changeWarranty({ duration: null, isForLife: false });
    closeScreen();
  }

  return (
    <PurchasePage
      item={item}
      ref={pageRef}
      title={kind.title}
      doneLabel={kind.tickLabel}
      onDone={submit}
      buttons={
        <>
          <SecondaryButton content="CLEAR" isWhite onPress={clear} />
          <PrimaryButton content="DONE" accessibilityLabel={kind.doneLabel} onPress={submit} />
        </>
      }
    >
      <Text style={styles.intro}>
        {kind.intro}, add the details below. We’ll keep track of when it expires and warn you before it does.
      </Text>
      {isExtended && (
        <FocusHighlightTextField
          label="WARRANTY PROVIDER"
          accessibilityLabel="purchase-details-edit-warranty-provider-input"
          value={warranty?.provider}
          onChangeText={provider => changeWarranty({ provider })}
        />
      )}
      <DurationField warranty={warranty} onChange={changeWarranty} />
      <View role="radiogroup" style={styles.bases}>
        {kind.bases.map(choice => (
          <RadioCircle
            key={choice}
            label={choices[choice]}
            isActive={choice === basis}
            onPress={() => changeWarranty({ durationBasis: choice })}
          />
        ))}
      </View>
      {basis === 'fromExpiration' ? (
        <ReadOnlyField label={basisLabels[basis]} value={warrantyLengthText(form.manufacturerWarranty)} />
      ) : (
        <DateField
          label={basisLabels[basis]}
          accessibilityLabel="warranty-basis-date-input"
          holderRef={fields.propsOf('date').holderRef}
          date={basisDate(form, name)}
          error={missingBasis === basis && !warranty?.isForLife ? 'Required field' : undefined}
          onChange={date => {
            // Uses `change` and not `changeWarranty`, because the date may belong to another part:
            // with `fromPurchase` it is the purchase date of the item itself.
            change(basisDateChange(basis, name, date));
            // Even clearing the date removes the error. It comes back only when DONE is tapped
            // again.
            setMissingBasis(undefined);
          }}
        />
      )}
      {isExtended && (
        <>
          <AmountField
            label="WARRANTY PREMIUM"
            accessibilityLabel="purchase-details-edit-warranty-premium-input"
            value={warranty?.premium}
            onChangeText={premium => changeWarranty({ premium })}
          />
          <AmountField
            label="DEDUCTIBLE"
            accessibilityLabel="purchase-details-edit-deductible-input"
            value={warranty?.deductible}
            onChangeText={deductible => changeWarranty({ deductible })}
          />
        </>
      )}
      <FocusHighlightTextField
        label="NOTES"
        accessibilityLabel={kind.notesLabel}
        optional
        multiline
        value={warranty?.notes}
        onChangeText={notes => changeWarranty({ notes })}
      />
      {missingBasis === 'fromExpiration' && (
        <PromptModal
          title={isOtherForLife ? cannotFollowLifetimeText : 'Please enter the manufacturer warranty date.'}
          submitText="OK"
          onClose={closeQuestion}
          onSubmit={isOtherForLife ? closeQuestion : turnToManufacturer}
        />
      )}
    </PurchasePage>
  );
}

/**
 * What differs between the two warranties. `bases` lists the radio buttons in the order shown.
 * Only the extended warranty offers `fromExpiration`, since the manufacturer's can't start at its
 * own end.
 */
const kinds = {
  manufacturerWarranty: {
    title: 'MANUFACTURER WARRANTY',
    intro: 'If you know the manufacturer’s warranty information',
    bases: ['fromPurchase', 'fromInstallation', 'fromStartDate'],
    tickLabel: 'manufacturer-warranty-header-done-button',
    doneLabel: 'manufacturer-warranty-done-button',
    notesLabel: 'purchase-details-edit-manufacturer-warranty-note-input',
  },
  extendedWarranty: {
    title: 'EXTENDED WARRANTY',
    intro: 'If you purchased an extended warranty for this product',
    bases: ['fromPurchase', 'fromInstallation', 'fromExpiration', 'fromStartDate'],
    tickLabel: 'extended-warranty-header-done-button',
    doneLabel: 'purchase-details-extended-warranty-done-btn',
    notesLabel: 'purchase-details-edit-extended-wrranty-notes-input',
  },
} as const;

/**
 * The texts of the radio buttons; the field below them takes its label from `basisLabels`. Because
 * of the `Record` type, a new basis without a text here does not compile.
 */
const choices: Record<WarrantyBasis, string> = {
  fromPurchase: 'From the time of purchase',
  fromInstallation: 'From the time of installation',
  fromExpiration: 'From the original manufacturer warranty expiration',
  fromStartDate: 'Enter a warranty start date',
};

const styles = StyleSheet.create({
  intro: { padding: 15, paddingTop: 20 },
  bases: { padding: 15, gap: 20 },
});
