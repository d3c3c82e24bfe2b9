import { setTimeout as wait } from 'node:timers/promises';

/** What the app compares with its own version after signing in. */
export const clientVersions: Record<string, string> = {
  'x-abodely-min-required-client-version-android': '1.0',
  'x-abodely-min-required-client-version-ios': '1.0',
  'x-abodely-latest-client-version-android': '1.0',
  'x-abodely-latest-client-version-ios': '1.0',
};

export interface Trouble {
  /** `delay` answers late; the others do not answer properly at all. */
  kind: 'graphql-error' | 'server-error' | 'dropped' | 'delay';
  /** How many requests have it. */
  times: number;
  milliseconds: number;
  /** Only requests whose address or GraphQL text contains this. */
  matching?: string;
}

let troubles: Trouble[] = [];
let refusingRefresh = false;

export const refreshIsRefused = () => refusingRefresh;
export const refuseRefresh = (refuse: boolean) => {
  refusingRefresh = refuse;
};
export const makeTrouble = (trouble: Trouble) => {
  troubles.push(trouble);
};

/** Takes one request's worth of the first trouble that is meant for it. */
export async function nextTrouble(request: string): Promise<Trouble['kind'] | undefined> {
  const trouble = troubles.find(({ matching }) => !matching || request.includes(matching));
  if (!trouble) return undefined;
  trouble.times -= 1;
  troubles = troubles.filter(({ times }) => times > 0);
  await wait(trouble.milliseconds);
  return trouble.kind === 'delay' ? undefined : trouble.kind;
}

export const hasTrouble = () => troubles.length > 0;

export function calmDown() {
  troubles = [];
  refusingRefresh = false;
}
