/** A length of time, as the backend sends it for warranties, repeating tasks and the work on a task. */
export interface Duration {
  value?: number | null;
  /** "years", "months", "weeks" or "days". */
  unit?: string | null;
}

const singularUnits: Record<string, string> = { years: 'year', months: 'month', weeks: 'week', days: 'day' };

/** The unit for this count: "year" or "years". Empty for an unknown unit. */
export const timeUnitLabel = (unit: string | null | undefined, count: number | null | undefined) => {
  const singular = singularUnits[unit ?? ''];
  return singular === undefined ? '' : count === 1 ? singular : `${singular}s`;
};

/** "1 year", "3 months". */
export const formatDurationValue = ({ value, unit }: Duration) =>
  `${value ?? ''} ${value === 1 ? (unit ?? '').slice(0, -1) : (unit ?? '')}`.trim();

/** "2 YEARS, 3 MONTHS OLD"; empty for an age below one month. */
export function formatAgeText(age: { years?: number | null; months?: number | null }): string {
  const parts = (['years', 'months'] as const)
    .filter(unit => (age[unit] ?? 0) > 0)
    .map(unit => `${age[unit]} ${timeUnitLabel(unit, age[unit]).toUpperCase()}`);
  return parts.length > 0 ? `${parts.join(', ')} OLD` : '';
}
