import { useRef, useState } from 'react';
import { Keyboard } from 'react-native';
import { trimmed } from '@/lib/text';
import { stripTextBeforeUrl } from '@/lib/uri';
import { replaceCurrentRoute, useIfOnTop } from '@/routes';
import { fetchLatestAnswer } from '@/state/invalidation';
import { checkOnlineOrWarn } from '@/state/showRequestFailure';
import { useRecordForm } from '@/state/useRecordForm';
import { useSave } from '@/state/useSave';
import { dispatch, readSub, useSub } from '@/store';
import type { FormFields } from '@/ui';
import {
  hasUnseenValues,
  isProfessional,
  type PhoneKey,
  type ProfileErrors,
  type ProfileForm,
  phoneToPrefillProLink,
  profileErrors,
  profileToForm,
  type TextKey,
} from './profile';
import { type PictureLinks, saveProProfile, uploadProfilePictures } from './saveProProfile';

/**
 * When the user leaves a phone field, its number is copied into the public link. In browsers, a tap on the
 * save button also leaves the field. So if the link was filled in less than this time before the save, the
 * user has not seen the link yet, and is asked to check it.
 */
const SAME_TAP_MS = 1000;

export function useProProfileForm(fields: Pick<FormFields<TextKey>, 'focus' | 'scrollTo'>) {
  const profile = useSub('pro-profile');
  const {
    formValues: form,
    originalValues,
    edit,
    isSaving,
    submit,
  } = useRecordForm('pro-profile', profileToForm(profile), 'Your profile was not saved.', 'account');
  const [isUpdate] = useState(() => isProfessional(profile));
  const [errors, setErrors] = useState<ProfileErrors>([]);
  const uploading = useSave('A picture could not be uploaded, so your profile was not saved.');
  const ifOnTop = useIfOnTop();
  /**
   * The public link ends with ten digits, which can be copied from a phone number. This is the field of that
   * phone number. While it is set, changes to the phone number also change the link. It is cleared when the
   * user edits the link itself.
   */
  const [linkPhone, setLinkPhone] = useState<PhoneKey>();
  const linkFilledAt = useRef(0);

  const change = (fields: Partial<ProfileForm>) => {
    if (fields.proReferralLinkPath !== undefined) {
      setLinkPhone(undefined);
      linkFilledAt.current = 0;
    }
    const link = linkPhone && fields[linkPhone];
    edit(link === undefined ? fields : { ...fields, proReferralLinkPath: link });
  };

  const fillLink = (phone: PhoneKey): ProfileForm => {
    const proReferralLinkPath = form[phone];
    edit({ proReferralLinkPath });
    setLinkPhone(phone);
    linkFilledAt.current = Date.now();
    return { ...form, proReferralLinkPath };
  };

  const check = (checked: ProfileForm): ProfileErrors => {
    const isLinkNew = Date.now() - linkFilledAt.current < SAME_TAP_MS;
    const newErrors = profileErrors(trimmed(checked), originalValues, isLinkNew);
    setErrors(newErrors);
    return newErrors;
  };

  const onPhoneBlur = (phone: PhoneKey) => {
    if (form.proReferralLinkPath || !form[phone]) return;
    const filled = fillLink(phone);
    // The form may show the error that the link is missing. The link is filled in now, so the form is checked
    // again.
    if (errors.length > 0) check(filled);
  };

  const openNextScreen = () => {
    if (isUpdate) replaceCurrentRoute('pro-portal-registration-success', { updating: true });
    else replaceCurrentRoute('pro-portal-post-registration');
  };

  const done = () => {
    Keyboard.dismiss();
    if (!checkOnlineOrWarn()) return;
    const phone = phoneToPrefillProLink(form);
    const [firstWrong] = check(phone ? fillLink(phone) : form);
    if (firstWrong) {
      fields.focus(firstWrong[0]);
      return fields.scrollTo(firstWrong[0]);
    }
    submit(save, () => ifOnTop(openNextScreen));
  };

  async function save(changes: Partial<ProfileForm>): Promise<false | undefined> {
    let links: PictureLinks = {};
    const isUploaded = await uploading.save(async () => {
      links = await uploadProfilePictures(changes);
    });
    if (!isUploaded) return false;
    await fetchLatestAnswer('initial-data');
    const latestProfile = readSub('pro-profile');
    const typed = trimmed(changes);
    const latestForm = { ...profileToForm(latestProfile), ...typed };
    if (!isUpdate && hasUnseenValues(latestForm, form)) {
      dispatch([
        'modal',
        'Your account has changed in the meantime. Please check your profile again before you create it.',
      ]);
      return false;
    }
    // Unchanged phone numbers are sent as they are stored, not as the form formats them.
    const saved = { ...profileToForm(latestProfile, number => number), ...typed };
    if (typed.website) saved.website = stripTextBeforeUrl(typed.website);
    if ((await saveProProfile(saved, links, latestProfile.proReferralLinkPath)) === 'link-taken') {
      setErrors([['proReferralLinkPath', 'Referral link already in use.']]);
      return false;
    }
  }

  return { form, change, onPhoneBlur, isUpdate, errors, isSaving, submit: done };
}
