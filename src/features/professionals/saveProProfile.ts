import { RequestFailure, runMutation, withUploadTimeout } from '@/backend';
import { addCrashBreadcrumb } from '@/device/crash';
import { uploadFullSizePhoto, uploadPhoto } from '@/features/files/uploadFile';
import { digitsOnly } from '@/lib/text';
import { dispatch } from '@/store';
import type { ProfileForm, ProfilePicture } from './profile';

/** Absent: the picture stays. null: it is removed. */
export interface PictureLinks {
  personImageLink?: string | null;
  companyImageLink?: string | null;
}

/** Fails unless every new picture has arrived. */
export async function uploadProfilePictures({ photo, logo }: Partial<ProfileForm>): Promise<PictureLinks> {
  const [personImageLink, companyImageLink] = await Promise.all([linkOf(photo), linkOf(logo)]);
  return { personImageLink, companyImageLink };
}

async function linkOf(picture: ProfilePicture | undefined): Promise<string | null | undefined> {
  if (!picture) return picture;
  // All clients can read the file, and a JPEG tells where it was taken until it is written anew. In browsers that makes
  // a JPEG of a PNG too, and a logo would lose its clear ground.
  const send = picture.mediaType === 'image/png' ? uploadFullSizePhoto : uploadPhoto;
  return withUploadTimeout(send(picture));
}

/** Any other failure than a link that is taken rejects. `ownLink` is the user's already. */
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

/** The backend answers without a profile then, and gives no other reason than a conflict, or none. */
const isAboutLink = ({ kind, problems }: RequestFailure) =>
  kind === 'refused' && problems.every(({ status = 409 }) => status === 409);
