/*
 * Checks the recipient typed into the transfer form and requests the transfer. The form calls
 * checkRecipient first and passes only its cleaned result to requestTransfer, which records the
 * answer in the store.
 */
import { type ListedProperty, runMutation } from '@/backend';
import { trimmed } from '@/lib/text';
import { checkedEmail } from '@/lib/validation';
import { dispatch } from '@/store';

/** The person to whom a home is transferred. */
export type Recipient = Record<'firstName' | 'lastName' | 'email', string>;
export type RecipientErrors = Partial<Recipient>;

/** Checks the form. Returns the recipient, or an error message for each invalid field. */
export function checkRecipient(entered: Recipient): { recipient?: Recipient; errors: RecipientErrors } {
  const typed = trimmed(entered);
  const email = checkedEmail(typed.email);
  const errors: RecipientErrors = {};
  if (!typed.firstName) errors.firstName = 'First Name is required.';
  if (!typed.lastName) errors.lastName = 'Last Name is required.';
  if (!email) errors.email = typed.email ? 'Please enter a valid email address.' : 'Email is required.';
  // Returns the checked address in place of the typed one, so what is sent is what was checked. A
  // single error withholds the recipient.
  return email && Object.keys(errors).length === 0 ? { recipient: { ...typed, email }, errors } : { errors };
}

export async function requestTransfer({ id }: ListedProperty, recipient: Recipient): Promise<void> {
  const answer = await runMutation('mutation/property-transfer-request-mutation', { id, ...recipient });
  const request = answer.propertyTransferRequest_create?.propertyTransferRequest;
  // An answer without a request counts as a failure. Throwing here keeps the store unchanged and
  // stops the caller from showing success.
  if (!request) throw new Error('The answer lacks the transfer.');
  dispatch(['handle-property-transfer', { propertyId: id, propertyTransferRequestData: request }]);
}
