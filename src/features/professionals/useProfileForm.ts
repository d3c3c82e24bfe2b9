/*
 * Keeps the text of a professional's profile form, fills the referral link from a phone number,
 * and saves it all. `change` and `leavePhone` feed edits into the record form. The returned
 * `submit` checks the texts first and jumps to the first mistake, or else hands over to `save`.
 * That one uploads the pictures, waits for the latest account data and lays the typed fields over
 * it before writing.
 */
import { useRef, useState } from 'react';
import { Keyboard } from 'react-native';
import { trimmed } from '@/lib/text';
import { withoutWordsBefore } from '@/lib/uri';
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
  type PhoneKey,
  type ProfileForm,
  phoneForLink,
  type TextKey,
} from './profile';
import { type PictureLinks, saveProfile, uploadPictures } from './saveProfile';

/** In browsers a tap on the button leaves the field first. A slow one takes its time between the two. */
const SAME_TAP_MS = 1000;

/** What is typed into the profile's form, and how it is saved. */
export function useProfileForm(fields: Pick<FormFields<TextKey>, 'focus' | 'scrollTo'>) {
  const profile = useSub('pro-profile');
  const {
    shown: form,
    before,
    edit,
    isSaving,
    submit,
  } = useRecordForm('pro-profile', formOf(profile), 'Your profile was not saved.', 'account');
  // Fixed at the first render. A profile that becomes professional through this very save still
  // leads on as a new one.
  const [isUpdate] = useState(() => isProfessional(profile));
  const [mistakes, setMistakes] = useState<Mistakes>([]);
  const uploading = useSave('A picture could not be uploaded, so your profile was not saved.');
  const ifOnTop = useIfOnTop();
  /** The phone number that became the link on this visit. The link follows it until it is changed by hand. */
  const [linkPhone, setLinkPhone] = useState<PhoneKey>();
  // Milliseconds of the last automatic fill. At 0 the link counts as old, because the distance to
  // the present is far above the limit.
  const linkFilledAt = useRef(0);

  const change = (fields: Partial<ProfileForm>) => {
    if (fields.proReferralLinkPath !== undefined) {
      setLinkPhone(undefined);
      linkFilledAt.current = 0;
    }
    // An emptied phone number is '' and not undefined, so it empties the link as well. Edits of
    // other fields leave the link alone.
    const link = linkPhone && fields[linkPhone];
    edit(link === undefined ? fields : { ...fields, proReferralLinkPath: link });
  };

  const fillLink = (phone: PhoneKey): ProfileForm => {
    const proReferralLinkPath = form[phone];
    edit({ proReferralLinkPath });
    setLinkPhone(phone);
    linkFilledAt.current = Date.now();
    // `form` still holds the values of this render, so a check right after the fill needs this
    // merged copy.
    return { ...form, proReferralLinkPath };
  };

  const check = (checked: ProfileForm): Mistakes => {
    // A link filled at 5000 and checked at 5600 is new (600 < 1000). Checked at 6000 it is not.
    const isLinkNew = Date.now() - linkFilledAt.current < SAME_TAP_MS;
    const found = mistakesIn(trimmed(checked), before, isLinkNew);
    setMistakes(found);
    return found;
  };

  const leavePhone = (phone: PhoneKey) => {
    if (form.proReferralLinkPath || !form[phone]) return;
    const filled = fillLink(phone);
    // The link may be called missing.
    if (mistakes.length > 0) check(filled);
  };

  const leadOn = () => {
    if (isUpdate) replaceCurrentRoute('pro-portal-registration-success', { updating: true });
    else replaceCurrentRoute('pro-portal-post-registration');
  };

  const done = () => {
    Keyboard.dismiss();
    if (!checkOnline()) return;
    const phone = phoneForLink(form);
    const [firstWrong] = check(phone ? fillLink(phone) : form);
    if (firstWrong) {
      fields.focus(firstWrong[0]);
      return fields.scrollTo(firstWrong[0]);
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
    // Read again after the waiting, since `profile` from the render may be outdated by now.
    const held = readSub('pro-profile');
    const typed = trimmed(changes);
    // The typed fields come last, so they win over the stored ones.
    const present = { ...formOf(held), ...typed };
    if (!isUpdate && hasUnseen(present, form)) {
      dispatch([
        'modal',
        'Your account has changed in the meantime. Please check your profile again before you create it.',
      ]);
      return false;
    }
    // Numbers that nobody has changed stay as they are stored. Only now: the form shows them grouped.
    const saved = { ...formOf(held, number => number), ...typed };
    if (typed.website) saved.website = withoutWordsBefore(typed.website);
    // A taken link becomes a mistake at its own field, and `false` reports that the save did not
    // succeed.
    if ((await saveProfile(saved, links, held.proReferralLinkPath)) === 'link-taken') {
      setMistakes([['proReferralLinkPath', 'Referral link already in use.']]);
      return false;
    }
  }

  return { form, change, leavePhone, isUpdate, mistakes, isSaving, submit: done };
}
