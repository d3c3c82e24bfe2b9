import { setTimeout as wait } from 'node:timers/promises';

// Tests can change how the backend behaves, for example make requests fail. This file holds the state that
// they change, and switchboard.ts handles their requests.

const firstVersions: Record<string, string> = {
  'x-abodely-min-required-client-version-android': '1.0',
  'x-abodely-min-required-client-version-ios': '1.0',
  'x-abodely-latest-client-version-android': '1.0',
  'x-abodely-latest-client-version-ios': '1.0',
};

/** Headers of every answer. After signing in, the app compares these versions with its own. */
export const clientVersions = { ...firstVersions };

export function setClientVersions({ required, latest }: { required?: string; latest?: string }) {
  for (const name of Object.keys(clientVersions)) {
    const version = name.includes('-min-required-') ? required : latest;
    if (version) clientVersions[name] = version;
  }
}

/**
 * What a test can make happen to a request:
 * - `delay`: the request is carried out late, so the answer is late, too.
 * - `lost`: the request is carried out, but the connection breaks before the answer is complete.
 * - `graphql-error`, `server-error`: the request is not carried out, and the answer is an error.
 * - `dropped`: the request is not carried out, and the connection breaks.
 * - `silent`: the request is not carried out, and no answer ever comes.
 */
export const troubleKinds = ['delay', 'graphql-error', 'server-error', 'dropped', 'lost', 'silent'] as const;

export interface Trouble {
  kind: (typeof troubleKinds)[number];
  /** The number of requests that are affected. */
  times: number;
  milliseconds: number;
  /**
   * If set, only requests that contain this text are affected: GraphQL requests that contain it in the body,
   * and other requests that contain it in the path.
   */
  matching?: string;
  /** For the kind `graphql-error`: the code in `data.status` of the error. The HTTP status is always 200. */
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

/**
 * Checks whether a test has set up a delay or failure for this request. If so, this waits for the time that
 * the test has chosen, then returns the delay or failure.
 */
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
