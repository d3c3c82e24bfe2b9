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

/** Empty for a company without a person. */
export const personName = ({ firstName, lastName }: NamedProvider) =>
  [firstName, lastName].filter(isNamed).join(' ');

/** "Plumber • Clearpipe". */
export function tradeLine({ professionName, companyName }: NamedProvider): string {
  const trade = professionName ?? '';
  return [trade.charAt(0).toUpperCase() + trade.slice(1).toLowerCase(), companyName]
    .filter(isNamed)
    .join(' • ');
}

/** A person's name, or whatever tells the provider from others. */
export function serviceProviderName(provider: NamedProvider): string {
  const { companyName, professionName, website, email } = provider;
  return (
    personName(provider) || [companyName, professionName, website, email].find(isNamed) || 'Service Provider'
  );
}
