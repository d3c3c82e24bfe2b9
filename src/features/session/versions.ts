/** Ranks of the words in versions, such as "beta" in "4.16.1-beta". All other words rank below these. */
const qualifierRanks: Record<string, number> = {
  alpha: 1,
  a: 1,
  beta: 2,
  b: 2,
  milestone: 3,
  m: 3,
  rc: 4,
  cr: 4,
  snapshot: 5,
  '': 6,
  final: 6,
  stable: 6,
};

type Piece = number | string;
const pieces = (version: string): Piece[] =>
  (version.toLowerCase().match(/\d+|[a-z]+/g) ?? []).map(p => (/^\d/.test(p) ? Number(p) : p));

const rank = (word: string) => qualifierRanks[word] ?? 0;

/**
 * Compares one piece of two versions, such as the 16 in "4.16.1". A number ranks above a word. If one version
 * is shorter, its missing piece counts as 0 beside a number, and as "final" beside a word. So "4.16" equals
 * "4.16.0", and is newer than "4.16-beta".
 */
function comparePieces(a: Piece | undefined, b: Piece | undefined): number {
  if (typeof a === 'string' || typeof b === 'string') {
    if (typeof a === 'number') return 1;
    if (typeof b === 'number') return -1;
    const [x, y] = [a ?? '', b ?? ''];
    return rank(x) - rank(y) || (rank(x) === 0 ? x.localeCompare(y) : 0);
  }
  return (a ?? 0) - (b ?? 0);
}

/** Whether `version` is newer than `than`. A missing version is never newer. */
export function isNewerVersion(version: string | null | undefined, than: string): boolean {
  if (!version) return false;
  const [a, b] = [pieces(version), pieces(than)];
  for (let i = 0; i < Math.max(a.length, b.length); i += 1) {
    const order = comparePieces(a[i], b[i]);
    if (order !== 0) return order > 0;
  }
  return false;
}
