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

/** For example "Plumber • Clearpipe". A missing part is left out. */
export function professionAndCompany({ professionName, companyName }: NamedProvider): string {
  return [toSentenceCase(professionName ?? ''), companyName].filter(isNamed).join(' • ');
}

/** The person's name, or else the first other detail that identifies the provider, such as the company. */
export function serviceProviderName(provider: NamedProvider): string {
  const { companyName, professionName, website, email } = provider;
  return (
    fullName(provider) || [companyName, professionName, website, email].find(isNamed) || 'Service Provider'
  );
}
