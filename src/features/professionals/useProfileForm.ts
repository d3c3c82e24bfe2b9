import { useState } from 'react';
import { Keyboard } from 'react-native';
import { trimmed } from '@/lib/text';
import { replaceCurrentRoute, useIfOnTop } from '@/routes';
import { certain } from '@/state/doubt';
import { checkOnline } from '@/state/tellFailure';
import { useEdits } from '@/state/useEdits';
import { useSave } from '@/state/useSave';
import { dispatch, readSub, useSub } from '@/store';
import type { FormFields } from '@/ui';
import {
  formOf,
  hasUnseen,
  isProfessional,
  type Mistakes,
  mistakesIn,
  type TextKey,
  withDefaultLink,
} from './profile';
import { saveProfile, uploadPictures } from './saveProfile';

/** What is typed into the profile's form, and how it is saved. */
export function useProfileForm(fields: Pick<FormFields<TextKey>, 'focus' | 'scrollTo'>) {
  const profile = useSub('pro-profile');
  const { shown: form, edit: change, changesToSend } = useEdits(formOf(profile));
  const [isUpdate] = useState(() => isProfessional(profile));
  const [mistakes, setMistakes] = useState<Mistakes>([]);
  const uploading = useSave('A picture could not be uploaded, so your profile was not saved.', 'account');
  const saving = useSave('Your profile was not saved.');
  const ifOnTop = useIfOnTop();

  const leadOn = () => {
    if (isUpdate) replaceCurrentRoute('pro-portal-registration-success', { updating: true });
    else replaceCurrentRoute('pro-portal-post-registration');
  };

  const submit = () => {
    Keyboard.dismiss();
    if (!checkOnline()) return;
    const found = mistakesIn(trimmed(form));
    setMistakes(found);
    const { proReferralLinkPath } = withDefaultLink(form);
    if (proReferralLinkPath !== form.proReferralLinkPath) change({ proReferralLinkPath });
    if (found[0]) {
      fields.focus(found[0][0]);
      return fields.scrollTo(found[0][0]);
    }
    const changes = changesToSend();
    uploading.save(async () => {
      const links = await uploadPictures(changes);
      await saving.save(async () => {
        await certain('initial-data');
        const held = readSub('pro-profile');
        const present = { ...formOf(held), ...trimmed(changes) };
        if (!isUpdate && hasUnseen(present, form))
          return dispatch([
            'modal',
            'Your account was changed meanwhile. Please look through your profile again before you create it.',
          ]);
        if ((await saveProfile(present, links, held.proReferralLinkPath)) === 'link-taken')
          return setMistakes([['proReferralLinkPath', 'Referral link already in use.']]);
        ifOnTop(leadOn);
      });
    });
  };

  return { form, change, isUpdate, mistakes, isSaving: uploading.isSaving, submit };
}
