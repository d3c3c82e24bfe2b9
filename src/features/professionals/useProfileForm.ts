import { useState } from 'react';
import { Keyboard } from 'react-native';
import { trimmed } from '@/lib/text';
import { replaceCurrentRoute, useIfOnTop } from '@/routes';
import { latestAnswer } from '@/state/doubt';
import { checkOnline } from '@/state/tellFailure';
import { useRecordForm } from '@/state/useRecordForm';
import { useSave } from '@/state/useSave';
import { dispatch, readSub, useSub } from '@/store';
import type { FormFields } from '@/ui';
import {
  formOf,
  hasUnseen,
  isProfessional,
  type Mistakes,
  mistakesIn,
  type ProfileForm,
  type TextKey,
  withDefaultLink,
} from './profile';
import { type PictureLinks, saveProfile, uploadPictures } from './saveProfile';

/** What is typed into the profile's form, and how it is saved. */
export function useProfileForm(fields: Pick<FormFields<TextKey>, 'focus' | 'scrollTo'>) {
  const profile = useSub('pro-profile');
  const {
    shown: form,
    before,
    edit: change,
    isSaving,
    submit,
  } = useRecordForm('pro-profile', formOf(profile), 'Your profile was not saved.', 'account');
  const [isUpdate] = useState(() => isProfessional(profile));
  const [mistakes, setMistakes] = useState<Mistakes>([]);
  const uploading = useSave('A picture could not be uploaded, so your profile was not saved.');
  const ifOnTop = useIfOnTop();

  const leadOn = () => {
    if (isUpdate) replaceCurrentRoute('pro-portal-registration-success', { updating: true });
    else replaceCurrentRoute('pro-portal-post-registration');
  };

  const done = () => {
    Keyboard.dismiss();
    if (!checkOnline()) return;
    const found = mistakesIn(trimmed(form), before);
    setMistakes(found);
    const { proReferralLinkPath } = withDefaultLink(form);
    if (proReferralLinkPath !== form.proReferralLinkPath) change({ proReferralLinkPath });
    if (found[0]) {
      fields.focus(found[0][0]);
      return fields.scrollTo(found[0][0]);
    }
    submit(save, () => ifOnTop(leadOn));
  };

  async function save(changes: Partial<ProfileForm>): Promise<false | undefined> {
    let links: PictureLinks = {};
    const isUploaded = await uploading.save(async () => {
      links = await uploadPictures(changes);
    });
    if (!isUploaded) return false;
    await latestAnswer('initial-data');
    const held = readSub('pro-profile');
    const present = { ...formOf(held), ...trimmed(changes) };
    if (!isUpdate && hasUnseen(present, form)) {
      dispatch([
        'modal',
        'Your account was changed meanwhile. Please look through your profile again before you create it.',
      ]);
      return false;
    }
    // Numbers that nobody has changed stay as they are stored. Only now: the form shows them grouped.
    const saved = { ...formOf(held, number => number), ...trimmed(changes) };
    if ((await saveProfile(saved, links, held.proReferralLinkPath)) === 'link-taken') {
      setMistakes([['proReferralLinkPath', 'Referral link already in use.']]);
      return false;
    }
  }

  return { form, change, isUpdate, mistakes, isSaving, submit: done };
}
