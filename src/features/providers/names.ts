type MaybeText = string | null | undefined;

interface NamedProvider {
  firstName?: MaybeText;
  lastName?: MaybeText;
  companyName?: MaybeText;
  professionName?: MaybeText;
  website?: MaybeText;
  email?: MaybeText;
}

/** A person's name, or whatever tells the provider from others. */
export function serviceProviderName(provider: NamedProvider): string {
  const { firstName, lastName, companyName, professionName, website, email } = provider;
  const isNamed = (text: MaybeText): text is string => Boolean(text?.trim());
  return (
    [firstName, lastName].filter(isNamed).join(' ') ||
    [companyName, professionName, website, email].find(isNamed) ||
    'Service Provider'
  );
}
