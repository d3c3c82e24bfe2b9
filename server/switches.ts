import { setTimeout as wait } from 'node:timers/promises';

// What tests and developers can set; switchboard.ts has the addresses.

const firstVersions: Record<string, string> = {
  'x-abodely-min-required-client-version-android': '1.0',
  'x-abodely-min-required-client-version-ios': '1.0',
  'x-abodely-latest-client-version-android': '1.0',
  'x-abodely-latest-client-version-ios': '1.0',
};

/** What the app compares with its own version after signing in. */
export const clientVersions = { ...firstVersions };

export function setClientVersions({ required, latest }: { required?: string; latest?: string }) {
  for (const name of Object.keys(clientVersions)) {
    const version = name.includes('-min-required-') ? required : latest;
    if (version) clientVersions[name] = version;
  }
}

/** `delay` answers late; the others do not answer properly at all. Only `delay` and `lost` do the work. */
export const troubleKinds = ['delay', 'graphql-error', 'server-error', 'dropped', 'lost', 'silent'] as const;

export interface Trouble {
  kind: (typeof troubleKinds)[number];
  /** How many requests have it. */
  times: number;
  milliseconds: number;
  /** Only requests that contain this: in GraphQL in their text, else in their address. */
  matching?: string;
  /** Of a GraphQL error, where the app reads it. */
  status: number;
}

let troubles: Trouble[] = [];
let refusingRefresh = false;

export const refreshIsRefused = () => refusingRefresh;
export const refuseRefresh = (refuse: boolean) => {
  refusingRefresh = refuse;
};
export const addTrouble = (trouble: Trouble) => {
  troubles.push(trouble);
};

/** Takes one request's worth of the first trouble that is meant for it. */
export async function nextTrouble(request: string): Promise<Trouble | undefined> {
  const trouble = troubles.find(({ matching }) => !matching || request.includes(matching));
  if (!trouble) return undefined;
  trouble.times -= 1;
  troubles = troubles.filter(({ times }) => times > 0);
  await wait(trouble.milliseconds);
  return trouble;
}

export function resetSwitches() {
  troubles = [];
  refusingRefresh = false;
  Object.assign(clientVersions, firstVersions);
}
