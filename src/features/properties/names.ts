interface NamedProperty {
  nickname?: string | null;
  address?: {
    street1?: string | null;
    street2?: string | null;
    locality?: string | null;
    region?: string | null;
    postalCode?: string | null;
  } | null;
}

/** The property's nickname, else its address in one line; empty when neither is known. */
export function propertyDisplayName(property: NamedProperty | null | undefined): string {
  if (property?.nickname) return property.nickname.trim();
  const { street1, street2, locality, region, postalCode } = property?.address ?? {};
  const line = `${street1 ?? ''} ${street2 ?? ''} ${locality ?? ''}, ${region ?? ''} ${postalCode ?? ''}`;
  return line.replace(/^[\s,]+|[\s,]+$/g, '');
}
