import { useLoaded } from '@/state/useLoaded';
import { dispatch } from '@/store';

const load = () => dispatch(['get-account']);

/** The user's account, and the props of the `Pending` placeholder to show until the account is loaded. */
export function useAccount() {
  const { data, isLoading } = useLoaded('account', load);
  return { account: data?.me, pending: { what: 'account', isLoading, onRetry: load } };
}
