/** The form of a professional's profile: its initial values, and the checks before it is saved. */
import type { PickedFile } from '@/device/pictures';
import { addressFields } from '@/features/properties/saveHome';
import type { Profile } from '@/features/session/subs';
import { formatPhoneNumber, nationalPhoneDigits } from '@/lib/phone';

export type PhoneKey = 'officePhone' | 'mobilePhone';
export type TextKey =
  | 'firstName'
  | 'lastName'
  | 'companyName'
  | 'tagLine'
  | 'professionName'
  | 'website'
  | PhoneKey
  | 'proReferralLinkPath'
  | (typeof addressFields)[number];

/** null: the user has removed the picture. */
export type ProfilePicture = PickedFile | null;

/** Absent fields are not sent, so the backend keeps their values. */
export interface ProfileForm extends Partial<Record<TextKey | 'country', string>> {
  email: string;
  photo?: ProfilePicture;
  logo?: ProfilePicture;
}

export const isProfessional = ({ proReferralLinkPath }: Pick<Profile, 'proReferralLinkPath'>) =>
  !!proReferralLinkPath;

/**
 * The values that the form shows at first: everything in the account that clients can see. The form of a new
 * profile also shows them: creating the profile makes these values public, so the user must see them first.
 */
export function profileToForm(
  profile: Profile,
  formatNumber: (number: string) => string = formatPhoneNumber,
): ProfileForm {
  const texts = (keys: (TextKey & keyof Profile)[], format = (text: string) => text) =>
    Object.fromEntries(keys.flatMap(key => (profile[key] ? [[key, format(profile[key])]] : [])));
  return {
    ...texts(['firstName', 'lastName', 'tagLine', 'companyName', 'professionName', 'website']),
    ...texts(['officePhone', 'mobilePhone', 'proReferralLinkPath'], formatNumber),
    email: profile.email ?? '',
    ...Object.fromEntries(
      [...addressFields, 'country' as const].flatMap(field =>
        profile.address?.[field] ? [[field, profile.address[field]]] : [],
      ),
    ),
    photo: savedPicture(profile.personImage),
    logo: savedPicture(profile.companyImage),
  };
}

function savedPicture(picture: Profile['personImage']): PickedFile | undefined {
  const uri = picture?.link || picture?.imageLink;
  return uri ? { uri } : undefined;
}

const asSeen = (value: string | ProfilePicture | undefined) =>
  typeof value === 'string' ? value.trim() : Boolean(value);

/**
 * Whether `form` has a value that the user has not seen yet. `shown` is the form as the user saw it. A
 * picture counts as seen if `shown` has any picture in that field.
 */
export const hasUnseenValues = (form: ProfileForm, shown: ProfileForm): boolean =>
  (Object.keys(form) as (keyof ProfileForm)[]).some(
    field => asSeen(form[field]) && asSeen(form[field]) !== asSeen(shown[field]),
  );

/** In the order in which the form asks the user to correct the fields. */
export type ProfileErrors = [field: TextKey, message: string][];

/**
 * `before` contains the saved values. A phone number that has not changed is not checked: it may come from
 * another country, and need not have ten digits.
 *
 * `isLinkNew` means that the public link was filled in automatically a moment ago. The user is then asked to
 * check the link.
 */
export function profileErrors(
  form: ProfileForm,
  before: Partial<ProfileForm>,
  isLinkNew = false,
): ProfileErrors {
  const hasName = form.firstName || form.lastName || form.companyName;
  const wrongNumber = (name: string, field: PhoneKey | 'proReferralLinkPath') =>
    form[field] === before[field] ? undefined : wrongLength(name, form[field]);
  const unseen = isLinkNew ? 'Please check your Pro Link: everyone can see it.' : undefined;
  const wrongLink = wrongNumber('Pro Link', 'proReferralLinkPath') ?? unseen;
  const messages: [TextKey, string | undefined][] = [
    ['firstName', hasName ? undefined : 'First name or last name or company name is required'],
    ['proReferralLinkPath', form.proReferralLinkPath ? wrongLink : 'Pro Link is required'],
    ['officePhone', wrongNumber('Office Phone', 'officePhone')],
    ['mobilePhone', wrongNumber('Mobile Phone', 'mobilePhone')],
  ];
  return messages.filter((entry): entry is ProfileErrors[number] => entry[1] !== undefined);
}

/**
 * Which phone number to fill in as the ten digits of the public link: the office phone, or the mobile phone
 * if there is no office phone. Undefined if the link is filled in already, or if that phone number is
 * incomplete.
 */
export function phoneToPrefillProLink(form: ProfileForm): PhoneKey | undefined {
  const phone = form.officePhone ? 'officePhone' : 'mobilePhone';
  return !form.proReferralLinkPath && hasTenDigits(form[phone]) ? phone : undefined;
}

const hasTenDigits = (text: string | undefined) => nationalPhoneDigits(text).length === 10;

function wrongLength(name: string, text: string | undefined): string | undefined {
  if (!text || hasTenDigits(text)) return undefined;
  return `Your ${name} is too ${nationalPhoneDigits(text).length > 10 ? 'long' : 'short'} (requires 10 digits)`;
}
