import { RequestFailure, runMutation } from '@/backend';
import { addCrashBreadcrumb } from '@/device/crash';
import { uploadFullPhoto } from '@/features/files/uploadFile';
import { digitsOnly } from '@/lib/text';
import { dispatch } from '@/store';
import type { ProfileChanges, ProfileForm, ProfilePicture } from './profile';

/** Absent: the picture stays. null: it is removed. */
interface PictureLinks {
  personImageLink?: string | null;
  companyImageLink?: string | null;
}

/** Fails unless every new picture has arrived. */
export async function uploadPictures({ photo, logo }: ProfileChanges): Promise<PictureLinks> {
  const [personImageLink, companyImageLink] = await Promise.all([linkOf(photo), linkOf(logo)]);
  return { personImageLink, companyImageLink };
}

async function linkOf(picture: ProfilePicture | undefined): Promise<string | null | undefined> {
  if (!picture) return picture;
  // Made smaller it would be a JPEG in browsers, and a logo would lose its clear ground.
  const link = await uploadFullPhoto(picture);
  if (!link) throw new RequestFailure('unanswered', 'The picture was not uploaded.');
  return link;
}

/** Any other failure than a link that is taken rejects. */
export async function saveProfile(
  { photo: _photo, logo: _logo, proReferralLinkPath, ...fields }: ProfileForm,
  links: PictureLinks,
): Promise<'saved' | 'link-taken'> {
  const variables = { ...fields, ...links, proReferralLinkPath: digitsOnly(proReferralLinkPath ?? '') };
  try {
    const { me_update } = await runMutation('mutation/profile-update', variables);
    if (me_update) dispatch(['user-saved', me_update]);
  } catch (error) {
    if (error instanceof RequestFailure && isAboutLink(error)) return 'link-taken';
    throw error;
  }
  addCrashBreadcrumb({ message: 'Updated pro profile', data: { profile: variables } });
  return 'saved';
}

/** The backend answers without a profile then, and gives no other reason than a conflict. */
const isAboutLink = ({ kind, problems }: RequestFailure) =>
  kind === 'refused' && problems.every(({ status = 409 }) => status === 409);
