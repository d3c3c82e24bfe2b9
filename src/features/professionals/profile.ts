/** The form of a professional's profile: what it begins with, when it is sound, and what it sends. */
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

/** null: it was removed. */
export type ProfilePicture = PickedFile | null;

/** What is absent is not sent, and stays as the backend has it. */
export interface ProfileForm extends Partial<Record<TextKey | 'country', string>> {
  email: string;
  photo?: ProfilePicture;
  logo?: ProfilePicture;
}

export const isProfessional = ({ proReferralLinkPath }: Pick<Profile, 'proReferralLinkPath'>) =>
  !!proReferralLinkPath;

/** All that clients see of the account. A new profile shows it too: whoever creates one publishes it. */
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

/** Whether there is anything in `form` that `shown` did not show. Of a picture that is its being there. */
export const hasUnseenValues = (form: ProfileForm, shown: ProfileForm): boolean =>
  (Object.keys(form) as (keyof ProfileForm)[]).some(
    field => asSeen(form[field]) && asSeen(form[field]) !== asSeen(shown[field]),
  );

/** In the order in which the user is led to them. */
export type ProfileErrors = [field: TextKey, message: string][];

/**
 * Numbers that stood there `before` count as they are: they may be foreign ones. A link that was filled in just now is
 * public, and nobody has seen it yet.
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

/** The one that an empty link becomes: the first, if it is complete. */
export function phoneToPrefillProLink(form: ProfileForm): PhoneKey | undefined {
  const phone = form.officePhone ? 'officePhone' : 'mobilePhone';
  return !form.proReferralLinkPath && hasTenDigits(form[phone]) ? phone : undefined;
}

const hasTenDigits = (text: string | undefined) => nationalPhoneDigits(text).length === 10;

function wrongLength(name: string, text: string | undefined): string | undefined {
  if (!text || hasTenDigits(text)) return undefined;
  return `Your ${name} is too ${nationalPhoneDigits(text).length > 10 ? 'long' : 'short'} (requires 10 digits)`;
}
