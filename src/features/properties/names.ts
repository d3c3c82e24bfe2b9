import type { Uuid } from '@/lib/ids';
import type { Place } from '@/state/places';

interface Address {
  street1?: string | null;
  street2?: string | null;
  locality?: string | null;
  region?: string | null;
  postalCode?: string | null;
}
interface NamedProperty {
  nickname?: string | null;
  address?: Address | null;
}

const joined = (parts: (string | null | undefined)[], by: string) => parts.filter(Boolean).join(by);

/** The two lines of an address. A line is empty if the address has nothing for it. */
export function addressLines(address: Address | null | undefined) {
  const { street1, street2, locality, region, postalCode } = address ?? {};
  return {
    street: joined([street1, street2], ' '),
    town: joined([locality, joined([region, postalCode], ' ')], ', '),
  };
}

/** The property's nickname, else its address in one line; empty when neither is known. */
export function propertyDisplayName(property: NamedProperty | null | undefined): string {
  const nickname = property?.nickname?.trim();
  if (nickname) return nickname;
  const { street1, street2, locality, region, postalCode } = property?.address ?? {};
  const line = `${street1 ?? ''} ${street2 ?? ''} ${locality ?? ''}, ${region ?? ''} ${postalCode ?? ''}`;
  return line.replace(/^[\s,]+|[\s,]+$/g, '');
}

export const placeOfHome = (home: NamedProperty & { uuid: Uuid }): Place => ({
  kind: 'property',
  uuid: home.uuid,
  name: propertyDisplayName(home),
});
