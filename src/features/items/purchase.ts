import { moneyInputFilter } from '@/lib/money';

type Amounts<Field extends string> = { [F in Field]?: string | null } | null;
interface PurchaseForm {
  purchase?: Amounts<'price' | 'salesTax' | 'shippingFee'>;
  extendedWarranty?: Amounts<'premium' | 'deductible'>;
}

/** The form as it is saved: amounts without signs and separators, null for a text without an amount. */
export function normalizePurchaseMoneyFields<Form extends PurchaseForm>(form: Form): Form {
  const clean = <Field extends string>(part: Amounts<Field> | undefined, fields: readonly Field[]) => {
    if (!part) return part;
    const amounts = { ...part };
    for (const field of fields) {
      if (part[field] != null) amounts[field] = moneyInputFilter(part[field]) || null;
    }
    return amounts;
  };
  return {
    ...form,
    purchase: clean(form.purchase, ['price', 'salesTax', 'shippingFee']),
    extendedWarranty: clean(form.extendedWarranty, ['premium', 'deductible']),
  };
}
