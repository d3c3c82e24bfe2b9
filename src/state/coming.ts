/**
 * What the features `session` and `properties` bring, word for word as they declare it. Delete this file
 * with their landing.
 */
import type { Property } from '@/backend';
import type { AnyId, Id, Uuid } from '@/lib/ids';

interface AuthUser {
  id: Id;
  email: string;
  firstName?: string;
  lastName?: string;
  trackingId?: string;
  anonymous?: boolean;
}
interface Auth {
  authToken?: string;
  refreshToken?: string;
  user?: AuthUser;
}

declare module './index' {
  interface StoredState {
    selectedProperty: Property | null;
    auth: Auth | null;
  }
}
declare module '@/store' {
  interface Events {
    'select-property': [
      property: Property | { id?: AnyId | null; uuid?: Uuid | null } | null,
      force?: boolean,
    ];
    'refetch-selected-property-data': [];
  }
  interface Effects {
    'store-to-async-storage': Partial<{
      [F in keyof import('./index').StoredState]: import('./index').StoredState[F] | null;
    }>;
    'store-to-keystore': Record<string, string | null>;
  }
}
