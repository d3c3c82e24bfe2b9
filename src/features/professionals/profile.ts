/** The form of a professional's profile: what it begins with, when it is sound, and what it sends. */
import type { Address } from '@/backend';
import type { PickedFile } from '@/device/pictures';
import type { Profile } from '@/features/session/subs';
import { formatPhoneNumber } from '@/lib/phone';
import { stripTypenameKeys } from '@/lib/stripTypenameKeys';
import { digitsOnly, trimmed } from '@/lib/text';

export type TextKey =
  | 'firstName'
  | 'lastName'
  | 'companyName'
  | 'tagLine'
  | 'professionName'
  | 'website'
  | 'officePhone'
  | 'mobilePhone'
  | 'proReferralLinkPath';
export type AddressKey = 'street1' | 'street2' | 'locality' | 'region' | 'postalCode';

/** null: it was removed. */
export type ProfilePicture = PickedFile | null;

/** What is absent is not sent, and stays as the backend has it. */
export interface ProfileForm extends Partial<Record<TextKey, string>> {
  email: string;
  address?: Partial<Address>;
  photo?: ProfilePicture;
  logo?: ProfilePicture;
}
/** What the user has entered in the form. */
export type ProfileChanges = Partial<Omit<ProfileForm, 'email'>>;

export const isProfessional = (profile: Profile) => !!profile.proReferralLinkPath;

/** A new profile begins with less than one that is edited. */
export function formOf(profile: Profile): ProfileForm {
  const texts = (keys: TextKey[], format = (text: string) => text) =>
    Object.fromEntries(keys.flatMap(key => (profile[key] ? [[key, format(profile[key])]] : [])));
  const person = {
    ...texts(['firstName', 'lastName', 'tagLine']),
    email: profile.email ?? '',
    address: profile.address ? stripTypenameKeys(profile.address) : undefined,
  };
  if (!isProfessional(profile)) return person;
  return {
    ...person,
    ...texts(['companyName', 'professionName', 'website']),
    ...texts(['officePhone', 'mobilePhone', 'proReferralLinkPath'], formatPhoneNumber),
    photo: savedPicture(profile.personImage),
    logo: savedPicture(profile.companyImage),
  };
}

function savedPicture(picture: Profile['personImage']): PickedFile | undefined {
  const uri = picture?.link || picture?.imageLink;
  return uri ? { uri } : undefined;
}

export function withChanges<F extends ProfileChanges>(form: F, { address, ...changes }: ProfileChanges): F {
  return { ...form, ...changes, ...(address && { address: { ...form.address, ...address } }) };
}

/** The changes as they are sent. */
export const finished = ({ address, ...changes }: ProfileChanges): ProfileChanges => ({
  ...trimmed(changes),
  ...(address && { address: trimmed(address) }),
});

/** In the order in which the user is led to them. */
export type Mistakes = [field: TextKey, message: string][];

export function mistakesIn(form: ProfileForm): Mistakes {
  const hasName = form.firstName || form.lastName || form.companyName;
  const link = form.proReferralLinkPath;
  const messages: [TextKey, string | undefined][] = [
    ['firstName', hasName ? undefined : 'First name or last name or company name is required'],
    ['proReferralLinkPath', link ? wrongLength('Pro Link', link) : 'Pro Link is required'],
    ['officePhone', wrongLength('Office Phone', form.officePhone)],
    ['mobilePhone', wrongLength('Mobile Phone', form.mobilePhone)],
  ];
  return messages.filter((entry): entry is Mistakes[number] => entry[1] !== undefined);
}

const hasTenDigits = (text: string) => digitsOnly(text).length === 10;

function wrongLength(name: string, text: string | undefined): string | undefined {
  if (!text || hasTenDigits(text)) return undefined;
  return `Your ${name} is too ${digitsOnly(text).length > 10 ? 'long' : 'short'} (requires 10 digits)`;
}

/** An empty link becomes the first phone number, if that is complete. */
export function withDefaultLink(form: ProfileForm): ProfileForm {
  const phone = form.officePhone || form.mobilePhone || '';
  if (form.proReferralLinkPath || !hasTenDigits(phone)) return form;
  return { ...form, proReferralLinkPath: formatPhoneNumber(phone) };
}
