import { fullName, toSentenceCase } from '@/lib/text';

type MaybeText = string | null | undefined;

interface NamedProvider {
  firstName?: MaybeText;
  lastName?: MaybeText;
  companyName?: MaybeText;
  professionName?: MaybeText;
  website?: MaybeText;
  email?: MaybeText;
}

const isNamed = (text: MaybeText): text is string => Boolean(text?.trim());

/** "Plumber • Clearpipe". */
export function professionAndCompany({ professionName, companyName }: NamedProvider): string {
  return [toSentenceCase(professionName ?? ''), companyName].filter(isNamed).join(' • ');
}

/** A person's name, or whatever tells the provider from others. */
export function serviceProviderName(provider: NamedProvider): string {
  const { companyName, professionName, website, email } = provider;
  return (
    fullName(provider) || [companyName, professionName, website, email].find(isNamed) || 'Service Provider'
  );
}
