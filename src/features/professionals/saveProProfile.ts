import { RequestFailure, runMutation, withUploadTimeout } from '@/backend';
import { addCrashBreadcrumb } from '@/device/crash';
import { uploadFullSizePhoto, uploadPhoto } from '@/features/files/uploadFile';
import { digitsOnly } from '@/lib/text';
import { dispatch } from '@/store';
import type { ProfileForm, ProfilePicture } from './profile';

/** Absent: the backend keeps the picture. null: the picture is removed. */
export interface PictureLinks {
  personImageLink?: string | null;
  companyImageLink?: string | null;
}

/** Rejects unless every new picture was uploaded. */
export async function uploadProfilePictures({ photo, logo }: Partial<ProfileForm>): Promise<PictureLinks> {
  const [personImageLink, companyImageLink] = await Promise.all([linkOf(photo), linkOf(logo)]);
  return { personImageLink, companyImageLink };
}

async function linkOf(picture: ProfilePicture | undefined): Promise<string | null | undefined> {
  if (!picture) return picture;
  // All of the professional's clients can open the file, and a photo may contain the location where it was
  // taken. `uploadPhoto` re-encodes the photo, which removes the location. A PNG is uploaded as it is:
  // browsers would turn it into a JPEG, and a logo would lose its transparent background.
  const send = picture.mediaType === 'image/png' ? uploadFullSizePhoto : uploadPhoto;
  return withUploadTimeout(send(picture));
}

/**
 * Resolves to 'link-taken' if another professional already has this link. Rejects after any other failure.
 * `ownLink` is the link that the user has now: if it stays the same, it cannot be the reason for a failure.
 */
export async function saveProProfile(
  { photo: _photo, logo: _logo, proReferralLinkPath, ...texts }: ProfileForm,
  links: PictureLinks,
  ownLink?: string | null,
): Promise<'saved' | 'link-taken'> {
  const { street1, street2, locality, region, postalCode, country, ...fields } = texts;
  const address = { street1, street2, locality, region, postalCode, country };
  const hasAddress = Object.values(address).some(text => text !== undefined);
  const variables = {
    ...fields,
    ...(hasAddress && { address }),
    ...links,
    proReferralLinkPath: digitsOnly(proReferralLinkPath ?? ''),
  };
  try {
    const { me_update } = await runMutation('mutation/profile-update', variables);
    if (me_update) dispatch(['user-saved', me_update]);
  } catch (error) {
    const isNewLink = digitsOnly(ownLink ?? '') !== variables.proReferralLinkPath;
    if (error instanceof RequestFailure && isNewLink && isAboutLink(error)) return 'link-taken';
    throw error;
  }
  addCrashBreadcrumb({ message: 'Updated pro profile', data: { profile: variables } });
  return 'saved';
}

/** If the link is taken, the backend refuses the profile with status 409 (conflict) or without any status. */
const isAboutLink = ({ kind, problems }: RequestFailure) =>
  kind === 'refused' && problems.every(({ status = 409 }) => status === 409);
