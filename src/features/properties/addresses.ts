/** Rules for the addresses of homes, which are in the United States or Canada. */

const states =
  'AK AL AR AZ CA CO CT DC DE FL GA HI IA ID IL IN KS KY LA MA MD ME MI MN MO MS MT NC ND NE NH NJ NM NV NY OH OK OR PA RI SC SD TN TX UT VA VT WA WI WV WY';
const provinces = 'AB BC MB NB NL NS ON PE QC SK NT NU YT'.split(' ');

/** The codes of the states, then those of the provinces. */
export const regionsByCountry: readonly string[] = [...states.split(' '), ...provinces];

/** The codes of all states and provinces in alphabetical order. */
export const regionCodes: readonly string[] = [...regionsByCountry].sort();

export const countryOfRegion = (region: string | null | undefined) =>
  provinces.includes(region ?? '') ? 'Canada' : 'USA';

const zipCode = /^[0-9]{5}(-[0-9]{4})?/;
const canadianCode = /^([ABCEGHJ-NPRSTVXY][0-9][ABCEGHJ-NPRSTV-Z])\s*([0-9][ABCEGHJ-NPRSTV-Z][0-9])$/i;

/**
 * Returns a postal code in the format that the backend expects, such as "V6B 1A1". Phone keyboards produce
 * "V6b 1a1", with a space at the end.
 */
export const normalizePostalCode = (text: string) =>
  text.trim().replace(canadianCode, (_, area, place) => `${area} ${place}`.toUpperCase());

/** Whether a code is complete, so that its cities can be looked up. */
export const isPostalCode = (text: string) => [zipCode, canadianCode].some(code => code.test(text.trim()));
